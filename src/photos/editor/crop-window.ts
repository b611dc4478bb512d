import { clamp, type Point, type Size, type XywhRect } from '@/core/geometry/geometry';
import { MAX_ZOOM } from './transformation-editor';

/** What of the window is held: an edge or corner by its direction, or with 0 and 0 all of it. */
export interface CropHandle {
  readonly x: -1 | 0 | 1;
  readonly y: -1 | 0 | 1;
}

interface Bounds {
  readonly min: Point;
  readonly max: Point;
}

/**
 * The window in a frame whose handle was dragged by so much. It stays within the photo, corners
 * keep its shape. All is measured from the centre of the frame.
 */
export function dragCropWindow(
  frame: Size,
  handle: CropHandle,
  way: Point,
  photo: Bounds,
): XywhRect {
  const { width, height } = frame;
  if (handle.x === 0 && handle.y === 0) {
    const x = clamp(way.x - width / 2, photo.min.x, photo.max.x - width);
    const y = clamp(way.y - height / 2, photo.min.y, photo.max.y - height);
    return { x, y, width, height };
  }
  const growth = growthOf(frame, handle, way, photo);
  return {
    x: -width / 2 - (handle.x < 0 ? growth.width : 0),
    y: -height / 2 - (handle.y < 0 ? growth.height : 0),
    width: width + growth.width,
    height: height + growth.height,
  };
}

function growthOf(frame: Size, handle: CropHandle, way: Point, { min, max }: Bounds): Size {
  const leastSide = Math.min(max.x - min.x, max.y - min.y) / MAX_ZOOM;
  const [leastX, leastY] = [leastSide - frame.width, leastSide - frame.height];
  const roomX = (handle.x < 0 ? -min.x : max.x) - frame.width / 2;
  const roomY = (handle.y < 0 ? -min.y : max.y) - frame.height / 2;
  const [outX, outY] = [way.x * handle.x, way.y * handle.y];
  if (handle.y === 0) return { width: clamp(outX, leastX, roomX), height: 0 };
  if (handle.x === 0) return { width: 0, height: clamp(outY, leastY, roomY) };
  const ratio = frame.width / frame.height;
  // The corner slides along the diagonal, as near to the finger as it gets.
  const along = ((outX * ratio + outY) * ratio) / (ratio * ratio + 1);
  const least = Math.max(leastX, leastY * ratio);
  const width = clamp(along, least, Math.min(roomX, roomY * ratio));
  return { width, height: width / ratio };
}
