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
 * to the nearest place that is empty. Without any it lies on a photo, but never half on it.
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
  const photos = boxesOf(isFramePhotoNode);
  const isClear = coveredBy(boxAt(wanted, box), [...photos, ...boxesOf(isRichTextNode)]) === 0;
  if (isClear && rooms.some((room) => contains(room, boxAt(wanted, box)))) return wanted;
  const taken = boxesOf(isPlacementCheckedNode);
  const places = rooms
    .flatMap((room) => placesIn(room, { wanted, box, taken }))
    .map((place) => ({ place, hidden: hiddenAt(boxAt(place, box), taken, photos) }));
  const least = Math.min(...places.map(({ hidden }) => hidden));
  const best = places.filter(({ hidden }) => hidden === least);
  return minBy(best, ({ place }) => distance(place, wanted))?.place ?? wanted;
}

/** Letters are read well on a single photo, but not across its edge. */
function hiddenAt(box: Rect, taken: readonly Rect[], photos: readonly Rect[]): number {
  const covered = coveredBy(box, taken);
  if (covered === 0) return 0;
  const isOnPhoto = photos.some((photo) => contains(photo, box)) && covered === areaOf(box);
  return isOnPhoto ? 1 : 1 + covered;
}

function boxAt({ x, y }: Point<MM>, { width, height }: Size<MM>): Rect {
  return centerRectToCornerRect({ centerX: x, centerY: y, width, height });
}

/** In whole square millimetres; what lies over each other counts for itself. */
function coveredBy(box: Rect, others: readonly Rect[]): number {
  const covered = others.map((other) => rectIntersection(box, other)).filter(isDefined);
  return covered.reduce((sum, rect) => sum + areaOf(rect), 0);
}

function areaOf(rect: Rect): number {
  const { width, height } = cornerRectToXywhRect(rect);
  return Math.round(width * height);
}

interface Search {
  readonly wanted: Point<MM>;
  readonly box: Size<MM>;
  readonly taken: readonly Rect[];
}

/** On both sides of each edge that there is. Whatever lies between these places is no nearer, or covers more. */
function placesIn(room: Rect, { wanted, box, taken }: Search): Point<MM>[] {
  const along = (axis: 'x' | 'y', length: MM) => {
    const start = room.topLeft[axis] + length / 2;
    const end = Math.max(start, room.bottomRight[axis] - length / 2);
    const reach = GAP + length / 2;
    const beside = taken.flatMap(({ topLeft, bottomRight }) =>
      [topLeft[axis], bottomRight[axis]].flatMap((edge) => [edge - reach, edge + reach]),
    );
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
