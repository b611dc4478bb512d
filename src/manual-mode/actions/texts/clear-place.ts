import type { ManualModeNode, RichTextNode } from '@/canvas/document/manual-mode-node';
import { isFramePhotoNode, isRichTextNode } from '@/canvas/document/node-kinds';
import { isPlacementCheckedNode } from '@/canvas/document/node-placement';
import type { PageAndArea } from '@/canvas/document/page-nodes';
import { boxAround } from '@/canvas/tools/transform/placement';
import { clamp, type CornerRect, distance, type Point, type Size } from '@/core/geometry/geometry';
import {
  centerRectToCornerRect,
  cornerRectToXywhRect,
  rectIntersection,
} from '@/core/geometry/rectangles';
import { MM } from '@/core/geometry/units';
import { minBy } from '@/core/util/collections';
import { isDefined } from '@/core/values';
import { roomsForNewText } from '../../texts/text-room';

type Rect = CornerRect<MM>;

/** Between a text and what it goes out of the way of. */
const GAP = MM(3);

/**
 * Where a new text can be read. One that would be cut off, or lie on a photo or another text, comes
 * to the nearest place that is empty, or to where it covers least.
 */
export function clearPlaceFor(
  text: RichTextNode,
  shown: PageAndArea,
  others: readonly ManualModeNode[],
): Point<MM> {
  const box = boxAround(text.common);
  const wanted = { x: box.centerX, y: box.centerY };
  const rooms = roomsForNewText(text, shown);
  const boxesOf = (isMeant: (node: ManualModeNode) => boolean) =>
    others.filter(isMeant).map(({ common }) => centerRectToCornerRect(boxAround(common)));
  const readable = boxesOf((node) => isFramePhotoNode(node) || isRichTextNode(node));
  const isClear = coveredBy(boxAt(wanted, box), readable) === 0;
  if (isClear && rooms.some((room) => contains(room, boxAt(wanted, box)))) return wanted;
  const taken = boxesOf(isPlacementCheckedNode);
  const places = rooms
    .flatMap((room) => placesIn(room, { wanted, box, taken }))
    .map((place) => ({ place, covered: coveredBy(boxAt(place, box), taken) }));
  const least = Math.min(...places.map(({ covered }) => covered));
  const best = places.filter(({ covered }) => covered === least);
  return minBy(best, ({ place }) => distance(place, wanted))?.place ?? wanted;
}

function boxAt({ x, y }: Point<MM>, { width, height }: Size<MM>): Rect {
  return centerRectToCornerRect({ centerX: x, centerY: y, width, height });
}

/** In whole square millimetres; what lies over each other counts for itself. */
function coveredBy(box: Rect, others: readonly Rect[]): number {
  const covered = others
    .map((other) => rectIntersection(box, other))
    .filter(isDefined)
    .map(cornerRectToXywhRect)
    .reduce((sum, { width, height }) => sum + width * height, 0);
  return Math.round(covered);
}

interface Search {
  readonly wanted: Point<MM>;
  readonly box: Size<MM>;
  readonly taken: readonly Rect[];
}

/** Beside each edge that there is. Whatever lies between these places is no nearer, or covers more. */
function placesIn(room: Rect, { wanted, box, taken }: Search): Point<MM>[] {
  const along = (axis: 'x' | 'y', length: MM) => {
    const start = room.topLeft[axis] + length / 2;
    const end = Math.max(start, room.bottomRight[axis] - length / 2);
    const beside = taken.flatMap(({ topLeft, bottomRight }) => [
      topLeft[axis] - GAP - length / 2,
      bottomRight[axis] + GAP + length / 2,
    ]);
    return [wanted[axis], start, end, ...beside].map((place) => MM(clamp(place, start, end)));
  };
  const columns = along('x', box.width);
  return along('y', box.height).flatMap((y) => columns.map((x) => ({ x, y })));
}

function contains(room: Rect, { topLeft, bottomRight }: Rect): boolean {
  return (
    topLeft.x >= room.topLeft.x &&
    topLeft.y >= room.topLeft.y &&
    bottomRight.x <= room.bottomRight.x &&
    bottomRight.y <= room.bottomRight.y
  );
}
