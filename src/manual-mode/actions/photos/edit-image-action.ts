import { computed, inject, Injectable } from '@angular/core';
import type { PhotoNode } from '@/canvas/document/manual-mode-node';
import { frameAspectRatio, photoInFrame, withPhoto } from '@/canvas/document/photo-fit';
import { AnalyticsEvent } from '@/core/analytics-events';
import type { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { CenterRect } from '@/core/geometry/geometry';
import { MM } from '@/core/geometry/units';
import { NamedLogger } from '@/core/logger/logger';
import { borderWidthOf, ImagePlacement } from '@/model/image-placement';
import type { StoredPhoto } from '@/model/project/stored-resources';
import type { ImageEditorResult } from '@/photos/editor/image-editor';
import { imageTransformMapper } from '@/projects/mapping/resources/image-placement-mapper';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { ManualModeFeatureAvailableQuery } from '../../document/features';
import { SmartLayoutAction } from '../../smart-layout/smart-layout-user-actions';
import { EditingAction } from '../editing-action';
import { UserActionRunner } from '../user-action-runner';
import { SelectedPhotoQuery } from './selected-photo-query';

/** Lets the customer crop, turn and colour the selected photo. */
@Injectable({ providedIn: 'root' })
@NamedLogger('EditImageAction')
export class EditImageAction extends EditingAction {
  private readonly selectedPhotoQuery = inject(SelectedPhotoQuery);
  private readonly runner = inject(UserActionRunner);
  private readonly portalService = inject(PortalService);
  private readonly pngCorrectionAllowed = inject(ManualModeFeatureAvailableQuery)
    .isPngImageCorrectionFeatureActive;

  protected readonly analyticsEvent = AnalyticsEvent.EDIT_IMAGE;
  readonly canExecute = computed(() => this.selectedPhotoQuery.node() !== undefined);
  readonly followupActions = [inject(SmartLayoutAction)];

  protected override async edit(): Promise<void> {
    const [node, stored] = [this.selectedPhotoQuery.node(), this.selectedPhotoQuery.storedPhoto()];
    if (!node || !stored) return;
    const result = await this.runner.withoutLoadingSpinner(() => this.askCustomer(node, stored));
    if (!result) return;
    this.history.step(() => this.persistor.updateNodes([edited(node, stored, result)]));
  }

  private async askCustomer(
    node: PhotoNode,
    stored: StoredPhoto,
  ): Promise<ImageEditorResult | undefined> {
    const { ImageEditorComponent, ImageEditorMode } = await waitCovered(
      this.portalService,
      () => import('@/photos/editor/image-editor'),
      { canBeLeft: true },
    );
    const { common, custom } = node;
    const { scalable } = common.modificationFlags;
    return this.portalService.openDialog(ImageEditorComponent, {
      resource: photoResourceMapper.backendToAutomaticMode(stored, this.query.projectId()),
      placement: new ImagePlacement({
        imageTransformation: photoInFrame(node, stored).editor.matrix,
        frameAspectRatio: frameAspectRatio(common.position, custom.borderStyle),
        frameRotation: common.rotation,
        border: custom.borderStyle,
      }),
      filters: custom.projectPageResource.imageStyle.filters,
      mode: scalable ? ImageEditorMode.ALL_CROPS : ImageEditorMode.FIXED_FRAME,
      pngCorrectionAllowed: this.pngCorrectionAllowed(),
    });
  }
}

function edited(
  node: PhotoNode,
  stored: StoredPhoto,
  { imagePlacement, filters }: ImageEditorResult,
): PhotoNode {
  const { photo } = photoInFrame(node, stored);
  const { common, custom } = withPhoto(node, {
    imageTransform: imageTransformMapper.toBackend(photo, imagePlacement.imageTransformation),
    imageStyle: { ...node.custom.projectPageResource.imageStyle, filters },
  });
  if (!common.modificationFlags.scalable) return { ...node, custom };
  const border = borderWidthOf(custom.borderStyle);
  const position = shrunkTo(common.position, imagePlacement.frameAspectRatio, border);
  return { ...node, custom, common: { ...common, position } };
}

/** As large as the new crop can be in the place of the old one, around the same middle. */
function shrunkTo(position: CenterRect<MM>, crop: AspectRatio, border: number): CenterRect<MM> {
  const inner = crop.objectFitContain({
    width: position.width - 2 * border,
    height: position.height - 2 * border,
  });
  const [width, height] = [inner.width + 2 * border, inner.height + 2 * border];
  return { ...position, width: MM(width), height: MM(height) };
}
