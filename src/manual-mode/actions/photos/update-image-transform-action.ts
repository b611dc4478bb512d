import { Injectable, signal } from '@angular/core';
import { isPhotoNode } from '@/canvas/document/node-kinds';
import { withPhoto } from '@/canvas/document/photo-fit';
import { deepEqual } from '@/core/util/equality';
import type { StoredImageTransform } from '@/model/project/stored-project';
import { EditingAction } from '../editing-action';

export interface UpdateImageTransformArgs {
  readonly nodeId: string;
  readonly newTransform: StoredImageTransform;
}

/** Keeps how the customer has moved or zoomed a photo within its frame. */
@Injectable({ providedIn: 'root' })
export class UpdateImageTransformAction extends EditingAction<UpdateImageTransformArgs> {
  protected readonly analyticsEvent = undefined;
  readonly canExecute = signal(true).asReadonly();

  protected override edit({ nodeId, newTransform }: UpdateImageTransformArgs): void {
    const node = this.query.nodes().get(nodeId);
    if (!node || !isPhotoNode(node)) return;
    if (deepEqual(node.custom.projectPageResource.imageTransform, newTransform)) return;
    const changed = withPhoto(node, { imageTransform: newTransform });
    this.history.step(() => this.persistor.updateNodes([changed]));
  }
}
