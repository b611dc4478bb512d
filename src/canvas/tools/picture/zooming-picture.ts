import type { KonvaEventObject } from 'konva/lib/Node';
import { debounce } from '@/core/async/timing';
import { clamp } from '@/core/geometry/geometry';
import { followGestures } from '@/ui/gestures/gestures';
import { type MovablePicture, zoomedInFrame } from '../../document/movable-picture';
import { gestureBegins, gestureEnds, isOpenGesture } from '../open-gestures';
import type { PictureEdit } from './picture-edit';

const WHEEL_PACE = 0.001;
const WHEEL_RESTS_AFTER = 500;

/** Lets customers zoom a picture in its frame with two fingers. */
export function zoomByPinch(edit: PictureEdit): () => void {
  let start: MovablePicture | undefined;
  return followGestures(edit.sceneNode.scene.stage.container(), {
    pinchStart: () => (start = edit.picture()),
    pinch: ({ scale }) => start && edit.show(zoomedInFrame(start, scale)),
    pinchEnd: () => {
      if (start) edit.options.onPinch?.();
      void edit.keep();
    },
  });
}

/** And with the wheel, while the page itself is not enlarged. */
export function zoomByWheel(edit: PictureEdit, isPageZoomed: () => boolean): () => void {
  const { group } = edit.sceneNode;
  const keep = () => {
    gestureEnds(keep);
    void edit.keep();
  };
  const keepSoon = debounce(() => isOpenGesture(keep) && keep(), WHEEL_RESTS_AFTER);
  group.on('wheel.picture', ({ evt }: KonvaEventObject<WheelEvent>) => {
    const picture = edit.picture();
    if (!picture || isPageZoomed()) return;
    evt.preventDefault();
    // Else the page would be zoomed as well.
    evt.stopPropagation();
    edit.show(zoomedInFrame(picture, clamp(1 - WHEEL_PACE * evt.deltaY, 0.1, 10)));
    gestureBegins(keep);
    keepSoon();
  });
  return () => group.off('wheel.picture');
}
