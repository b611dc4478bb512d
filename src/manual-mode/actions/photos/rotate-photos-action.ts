import { computed, Injectable } from '@angular/core';
import type { PhotoNode } from '@/canvas/document/manual-mode-node';
import { isFilledPhotoNode } from '@/canvas/document/node-kinds';
import { withPhoto } from '@/canvas/document/photo-fit';
import { AnalyticsEvent } from '@/core/analytics-events';
import type { Degree } from '@/core/geometry/units';
import { NamedLogger } from '@/core/logger/logger';
import { EditingAction } from '../editing-action';

/** Turns photos within their frames. */
@Injectable({ providedIn: 'root' })
@NamedLogger('RotatePhotosAction')
export class RotatePhotosAction extends EditingAction<Degree> {
  protected readonly analyticsEvent = AnalyticsEvent.ROTATE_PHOTOS;
  readonly canExecute = computed(() => {
    const nodes = this.selectionQuery.selectedNodes();
    return nodes.length > 0 && nodes.every(isFilledPhotoNode);
  });

  protected override edit(angle: Degree): void {
    const turned = this.selectionQuery.selectedPhotos().map((node) => turnedBy(node, angle));
    this.history.step(() => this.persistor.updateNodes(turned));
  }
}

function turnedBy(node: PhotoNode, angle: Degree): PhotoNode {
  const { imageTransform } = node.custom.projectPageResource;
  const rotation = imageTransform.rotation + angle;
  return withPhoto(node, { imageTransform: { ...imageTransform, rotation } });
}
