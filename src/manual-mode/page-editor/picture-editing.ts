import { computed, inject, resource, type Signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { isBackgroundImageNode, isPhotoNode } from '@/canvas/document/node-kinds';
import { pictureOfBackground, pictureOfPhoto } from '@/canvas/document/movable-picture';
import type { SceneTool } from '@/canvas/scene/scene';
import { doubleTapTool } from '@/canvas/tools/double-tap-tool';
import { pictureTool } from '@/canvas/tools/picture-tool';
import type { PictureEditOptions } from '@/canvas/tools/picture/picture-edit';
import { AnalyticsEvent, AnalyticsEventSource } from '@/core/analytics-events';
import type { Size } from '@/core/geometry/geometry';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { BackgroundResourceImageService } from '@/photos/design-pictures/background-resource-image-service';
import { UpdateBackgroundAction } from '../actions/backgrounds/edit-background-actions';
import { EditImageAction } from '../actions/photos/edit-image-action';
import { SelectedPhotoQuery } from '../actions/photos/selected-photo-query';
import { UpdateImageTransformAction } from '../actions/photos/update-image-transform-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { photosOfProject } from '../document/photos-of-project';
import { ManualModeSelectionQuery } from '../view/selection';
import { ManualModeZoomQuery } from '../view/zoom';

const EVENT = { source: AnalyticsEventSource.IMAGE_EDIT_PLUGIN };

/** Moves and zooms the pictures of the open project in their frames, and opens photos to edit them. */
export function pictureEditing(): readonly SceneTool[] {
  const runner = inject(UserActionRunner);
  const editImageAction = inject(EditImageAction);
  const analyticsService = inject(AnalyticsService);
  const { node: selectedPhoto } = inject(SelectedPhotoQuery);
  const { zoom } = inject(ManualModeZoomQuery);
  return [
    pictureTool({
      selectedNodeIds: inject(ManualModeSelectionQuery).selectedNodeIds,
      hint: String(inject(TranslateService).instant('MANUAL_MODE.TOOLTIP.MOVE_PICTURE')),
      isPageZoomed: computed(() => zoom() > 1),
      pictureOf: picturesOfProject(),
      onChange: keepingPictures(),
      onPinch: () =>
        analyticsService.trackAndLogEvent('pictureEditing', AnalyticsEvent.PHOTO_ZOOM, EVENT),
    }),
    doubleTapTool({
      kinds: ['photo-resource'],
      // The first tap may have done something else than select it.
      onDoubleTap({ id }) {
        if (selectedPhoto()?.id === id) void runner.run(editImageAction, EVENT);
      },
    }),
  ];
}

function picturesOfProject(): PictureEditOptions['pictureOf'] {
  const photoOf = photosOfProject();
  const backgroundSize = sizeOfSelectedBackground();
  return (node) => {
    if (isBackgroundImageNode(node)) {
      const size = backgroundSize();
      return size && pictureOfBackground(node, size);
    }
    if (!isPhotoNode(node)) return undefined;
    const photo = photoOf(node.custom.projectPageResource.resourceId);
    return photo && pictureOfPhoto(node, photo);
  };
}

/** Nothing until its design bundle has been read. */
function sizeOfSelectedBackground(): Signal<Size | undefined> {
  const { selectedNodes } = inject(ManualModeSelectionQuery);
  const images = inject(BackgroundResourceImageService);
  const size = resource({
    params: () => selectedNodes().find(isBackgroundImageNode)?.custom.bundleId,
    loader: ({ params }) => images.getOriginalSize(params),
  });
  return computed(() => (size.hasValue() ? size.value() : undefined));
}

function keepingPictures(): PictureEditOptions['onChange'] {
  const runner = inject(UserActionRunner);
  const updateImageTransformAction = inject(UpdateImageTransformAction);
  const updateBackgroundAction = inject(UpdateBackgroundAction);
  return async (node) => {
    if (isBackgroundImageNode(node)) await runner.run(updateBackgroundAction, EVENT, node);
    if (!isPhotoNode(node)) return;
    const newTransform = node.custom.projectPageResource.imageTransform;
    await runner.run(updateImageTransformAction, EVENT, { nodeId: node.id, newTransform });
  };
}
