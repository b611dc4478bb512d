import { computed, inject, Injectable } from '@angular/core';
import { photoInFrame, withPhoto } from '@/canvas/document/photo-fit';
import { AnalyticsEvent } from '@/core/analytics-events';
import { matricesApproxEqual } from '@/core/geometry/matrix';
import { NamedLogger } from '@/core/logger/logger';
import { imageTransformMapper } from '@/projects/mapping/resources/image-placement-mapper';
import { EditingAction } from '../editing-action';
import { SelectedPhotoQuery } from './selected-photo-query';

export interface PhotoZoomArgs {
  /** Above 1 the photo becomes larger. */
  readonly zoomChange: number;
}

/** Zooms the selected photo within its frame. */
@Injectable({ providedIn: 'root' })
@NamedLogger('PhotoZoomAction')
export class PhotoZoomAction extends EditingAction<PhotoZoomArgs> {
  private readonly selectedPhotoQuery = inject(SelectedPhotoQuery);

  readonly activeNode = this.selectedPhotoQuery.node;
  private readonly photoInFrame = computed(() => {
    const [node, stored] = [this.activeNode(), this.selectedPhotoQuery.storedPhoto()];
    return node && stored && { node, ...photoInFrame(node, stored) };
  });
  readonly zoomState = computed(() => {
    const shown = this.photoInFrame();
    return {
      canZoomIn: shown?.editor.canZoomIn(shown.window) ?? false,
      canZoomOut: shown?.editor.canZoomOut(shown.window) ?? false,
    };
  });

  protected readonly analyticsEvent = AnalyticsEvent.PHOTO_ZOOM;
  readonly canExecute = computed(() => this.zoomState().canZoomIn || this.zoomState().canZoomOut);

  protected override edit({ zoomChange }: PhotoZoomArgs): void {
    const shown = this.photoInFrame();
    if (!shown) return;
    const { node, photo, editor, window } = shown;
    const { matrix } = editor.scale(zoomChange, window);
    if (matricesApproxEqual(matrix, editor.matrix)) return;
    const zoomed = withPhoto(node, {
      imageTransform: imageTransformMapper.toBackend(photo, matrix),
    });
    this.history.step(() => this.persistor.updateNodes([zoomed]));
  }
}
