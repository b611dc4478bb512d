import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isFramePhotoNode } from '@/canvas/document/node-kinds';
import { isPlacementCheckedNode } from '@/canvas/document/node-placement';
import { frontCoverOf, type PageAndArea, regionForPosition } from '@/canvas/document/page-nodes';
import { boxAround, type Placement } from '@/canvas/tools/transform/placement';
import { type CenterRect, distance, type Point, type XywhRect } from '@/core/geometry/geometry';
import {
  centerRectToCornerRect,
  cornerRectToXywhRect,
  insetRect,
  rectIntersection,
} from '@/core/geometry/rectangles';
import { MM } from '@/core/geometry/units';
import { minBy } from '@/core/util/collections';
import { isDefined } from '@/core/values';

/** From the edges of a page, and from its fold. */
const MARGIN = MM(6);
const LONGEST_STEP = MM(5);

/**
 * Where a new text can be read: a dark photo would hide it. One that would lie on a photo comes to
 * the nearest place that is empty, or to where it covers least.
 */
export function clearPlaceFor(
  text: Placement,
  shown: PageAndArea,
  others: readonly ManualModeNode[],
): Point<MM> {
  const box = boxAround(text);
  const wanted = { x: box.centerX, y: box.centerY };
  if (coveredBy(box, others.filter(isFramePhotoNode).map(boxOf)) === 0) return wanted;
  const taken = others.filter(isPlacementCheckedNode).map(boxOf);
  const places = roomsOf(shown)
    .flatMap((room) => placesIn(room, box))
    .map((place) => ({
      place,
      covered: coveredBy({ ...box, centerX: place.x, centerY: place.y }, taken),
    }));
  const least = Math.min(...places.map(({ covered }) => covered));
  const best = places.filter(({ covered }) => covered === least);
  return minBy(best, ({ place }) => distance(place, wanted))?.place ?? wanted;
}

const boxOf = ({ common }: ManualModeNode) => boxAround(common);

/** In whole square millimetres; what lies over each other counts for itself. */
function coveredBy(box: CenterRect<MM>, others: readonly CenterRect<MM>[]): number {
  const corners = centerRectToCornerRect(box);
  const covered = others
    .map((other) => rectIntersection(corners, centerRectToCornerRect(other)))
    .filter(isDefined)
    .map(cornerRectToXywhRect)
    .reduce((sum, { width, height }) => sum + width * height, 0);
  return Math.round(covered);
}

function roomsOf(shown: PageAndArea): readonly XywhRect<MM>[] {
  const { userEditableArea: area } = shown;
  const front = frontCoverOf(shown);
  if (front) return [front];
  const halves = [regionForPosition('Left', area), regionForPosition('Right', area)];
  const rooms = halves.filter(isDefined);
  const { width, height } = area.common.position;
  return rooms.length > 0 ? rooms : [{ x: MM(0), y: MM(0), width, height }];
}

function placesIn(room: XywhRect<MM>, { width, height }: CenterRect<MM>): Point<MM>[] {
  const inner = insetRect(room, MARGIN);
  const columns = stepsIn(inner.x + width / 2, inner.width - width);
  const rows = stepsIn(inner.y + height / 2, inner.height - height);
  return rows.flatMap((y) => columns.map((x) => ({ x, y })));
}

/** Both ends among them. */
function stepsIn(start: number, length: number): MM[] {
  if (length < 0) return [];
  const count = Math.max(1, Math.ceil(length / LONGEST_STEP));
  return Array.from({ length: count + 1 }, (_, index) => MM(start + (index * length) / count));
}
