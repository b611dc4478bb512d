import { inject, Injectable, signal } from '@angular/core';
import type { PhotoNode } from '@/canvas/document/manual-mode-node';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { type Point, size } from '@/core/geometry/geometry';
import type { MM } from '@/core/geometry/units';
import type { Border } from '@/model/image-placement';
import { borderVariantForAspectRatio } from '@/photos/design-pictures/designed-border-service';
import { newNodeAt } from '../../document/new-nodes';
import { SmartLayoutAction } from '../../smart-layout/smart-layout-user-actions';
import { EditingAction } from '../editing-action';
import { DesignedBorderQuery } from './designed-border-query';
import { ManualModeAddPhotosActions } from './manual-mode-add-photos-actions';
import { NewPhotoPositionsQuery } from './new-photo-positions';
import { newPhotoData, reshaped } from './photo-nodes';

export interface AddPlaceholderArgs {
  readonly position?: Point<MM> | undefined;
  readonly borderStyle?: Border | undefined;
}

const SHAPE = size(4, 3);

/** Adds an empty frame that waits for a photo. */
@Injectable({ providedIn: 'root' })
export class AddPlaceholderAction extends EditingAction<AddPlaceholderArgs> {
  private readonly positionsQuery = inject(NewPhotoPositionsQuery);
  private readonly borderQuery = inject(DesignedBorderQuery);
  private readonly addPhotosActions = inject(ManualModeAddPhotosActions);

  protected readonly analyticsEvent = undefined;
  readonly canExecute = signal(true).asReadonly();
  readonly followupActions = [inject(SmartLayoutAction)];

  protected override async edit({ position, borderStyle }: AddPlaceholderArgs): Promise<void> {
    const { positions, rotation } = this.positionsQuery.positionsFor([SHAPE], position);
    const frames = positions.map((each) => newNodeAt(newPhotoData(), each, rotation));
    const added = frames.map((frame) => (borderStyle ? this.bordered(frame, borderStyle) : frame));
    this.addPhotosActions.addPhotoComponentsToProject(await Promise.all(added), []);
  }

  /** In the shape for which the border was drawn that comes nearest to the usual one. */
  private async bordered(frame: PhotoNode, borderStyle: Border): Promise<PhotoNode> {
    const metadata = await this.borderQuery.metadataOf(borderStyle);
    const bordered = { ...frame, custom: { ...frame.custom, borderStyle } };
    if (!metadata) return bordered;
    return reshaped(bordered, new AspectRatio(borderVariantForAspectRatio(metadata, SHAPE)));
  }
}
