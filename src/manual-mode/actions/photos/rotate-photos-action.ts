import { computed, inject, Injectable } from '@angular/core';
import type { PhotoNode } from '@/canvas/document/manual-mode-node';
import { isFilledPhotoNode } from '@/canvas/document/node-kinds';
import { photoInFrame, withPhoto } from '@/canvas/document/photo-fit';
import { AnalyticsEvent } from '@/core/analytics-events';
import type { Degree } from '@/core/geometry/units';
import { NamedLogger } from '@/core/logger/logger';
import type { StoredPhoto } from '@/model/project/stored-resources';
import { imageTransformMapper } from '@/projects/mapping/resources/image-placement-mapper';
import { ProjectPhotosQuery } from '../../document/project-photos';
import { EditingAction } from '../editing-action';

/** Turns photos within their frames. */
@Injectable({ providedIn: 'root' })
@NamedLogger('RotatePhotosAction')
export class RotatePhotosAction extends EditingAction<Degree> {
  private readonly photosQuery = inject(ProjectPhotosQuery);

  protected readonly analyticsEvent = AnalyticsEvent.ROTATE_PHOTOS;
  readonly canExecute = computed(() => {
    const nodes = this.selectionQuery.selectedNodes();
    return nodes.length > 0 && nodes.every(isFilledPhotoNode);
  });

  protected override edit(angle: Degree): void {
    const photos = this.photosQuery.allResourcesMap();
    const turned = this.selectionQuery.selectedPhotos().flatMap((node) => {
      const stored = photos.get(node.custom.projectPageResource.resourceId ?? '');
      return stored ? [turnedBy(node, stored, angle)] : [];
    });
    this.history.step(() => this.persistor.updateNodes(turned));
  }
}

function turnedBy(node: PhotoNode, stored: StoredPhoto, angle: Degree): PhotoNode {
  const { photo, editor, window } = photoInFrame(node, stored);
  const { matrix } = editor.rotate(angle, window, true);
  return withPhoto(node, { imageTransform: imageTransformMapper.toBackend(photo, matrix) });
}
