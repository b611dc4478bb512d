import { clamp, type Point, type XywhRect } from '@/core/geometry/geometry';
import { PRINT_PREVIEW_MAX_ZOOM } from '@/core/limits';

/** What is seen of a page. Lengths are those of the page, ways on the screen those at zoom 1. */
export interface PageView {
  readonly zoom: number;
  /** The place of the page in the middle of the screen. */
  readonly center: Point;
}

/** What lay under `from` lies under `to`, both seen from the middle of the screen. */
export function zoomView(
  { zoom: oldZoom, center }: PageView,
  wantedZoom: number,
  page: XywhRect,
  from: Point = { x: 0, y: 0 },
  to = from,
): PageView {
  const zoom = clamp(wantedZoom, 1, PRINT_PREVIEW_MAX_ZOOM);
  const x = center.x + from.x / oldZoom - to.x / zoom;
  const y = center.y + from.y / oldZoom - to.y / zoom;
  return { zoom, center: keepOnPage({ x, y }, page) };
}

export function moveView({ zoom, center }: PageView, way: Point, page: XywhRect): PageView {
  return {
    zoom,
    center: keepOnPage({ x: center.x - way.x / zoom, y: center.y - way.y / zoom }, page),
  };
}

/** Nobody has to search for a page that was pushed out of the screen. */
function keepOnPage(center: Point, { x, y, width, height }: XywhRect): Point {
  return { x: clamp(center.x, x, x + width), y: clamp(center.y, y, y + height) };
}
