import type { ManualModeNode, RichTextNode } from '@/canvas/document/manual-mode-node';
import { isFramePhotoNode, isRichTextNode } from '@/canvas/document/node-kinds';
import { isPlacementCheckedNode } from '@/canvas/document/node-placement';
import type { PageAndArea } from '@/canvas/document/page-nodes';
import { boxAround } from '@/canvas/tools/transform/placement';
import {
  type CenterRect,
  clamp,
  type CornerRect,
  distance,
  type Point,
  type Size,
} from '@/core/geometry/geometry';
import {
  centerRectToCornerRect,
  cornerRectToXywhRect,
  rectIntersection,
} from '@/core/geometry/rectangles';
import { MM } from '@/core/geometry/units';
import { minBy } from '@/core/util/collections';
import { isDefined } from '@/core/values';
import { roomOnPage, roomsForNewText } from '../../texts/text-room';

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
  const wanted = boxAround(text.common);
  const rooms = roomsForNewText(text, shown);
  const photos = boxesOf(others.filter(isFramePhotoNode));
  const readable = [...photos, ...boxesOf(others.filter(isRichTextNode))];
  const place = centerRectToCornerRect(wanted);
  const isFine = coveredBy(place, readable) === 0 && rooms.some((room) => contains(room, place));
  if (isFine) return { x: wanted.centerX, y: wanted.centerY };
  const taken = boxesOf(others.filter(isPlacementCheckedNode));
  const hiddenAt = (box: Rect) => {
    const covered = coveredBy(box, taken);
    const isOnPhoto = photos.some((photo) => contains(photo, box)) && covered === areaOf(box);
    return isOnPhoto ? 1 : covered && 1 + covered;
  };
  return nearestPlace({ wanted, rooms, others: taken, hiddenAt });
}

/** Where the customer wants it, but neither cut off nor half on a photo. */
export function placeNear(
  text: RichTextNode,
  { userEditableArea }: PageAndArea,
  others: readonly ManualModeNode[],
): Point<MM> {
  const photos = boxesOf(others.filter(isFramePhotoNode));
  return nearestPlace({
    wanted: boxAround(text.common),
    rooms: [roomOnPage(text, userEditableArea)],
    others: photos,
    hiddenAt: (box) =>
      coveredBy(
        box,
        photos.filter((photo) => !contains(photo, box)),
      ),
  });
}

interface Search {
  readonly wanted: CenterRect<MM>;
  readonly rooms: readonly Rect[];
  readonly others: readonly Rect[];
  /** The less, the better can a text be read there. */
  readonly hiddenAt: (box: Rect) => number;
}

function nearestPlace({ wanted, rooms, others, hiddenAt }: Search): Point<MM> {
  const { centerX: x, centerY: y } = wanted;
  const places = rooms
    .flatMap((room) => placesIn(room, wanted, others))
    .map((place) => ({ place, hidden: hiddenAt(boxAt(place, wanted)) }));
  const least = Math.min(...places.map(({ hidden }) => hidden));
  const best = places.filter(({ hidden }) => hidden === least);
  return minBy(best, ({ place }) => distance(place, { x, y }))?.place ?? { x, y };
}

function boxesOf(nodes: readonly ManualModeNode[]): readonly Rect[] {
  return nodes.map(({ common }) => centerRectToCornerRect(boxAround(common)));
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

/** On both sides of each edge. What lies between these places is farther, or covers more. */
function placesIn(room: Rect, box: CenterRect<MM>, others: readonly Rect[]): Point<MM>[] {
  const along = (axis: 'x' | 'y', wanted: MM, length: MM) => {
    const start = room.topLeft[axis] + length / 2;
    const end = Math.max(start, room.bottomRight[axis] - length / 2);
    const reach = GAP + length / 2;
    const beside = others.flatMap(({ topLeft, bottomRight }) =>
      [topLeft[axis], bottomRight[axis]].flatMap((edge) => [edge - reach, edge + reach]),
    );
    return [wanted, start, end, ...beside].map((place) => MM(clamp(place, start, end)));
  };
  const columns = along('x', box.centerX, box.width);
  return along('y', box.centerY, box.height).flatMap((y) => columns.map((x) => ({ x, y })));
}

function contains(room: Rect, { topLeft, bottomRight }: Rect): boolean {
  return (
    topLeft.x >= room.topLeft.x &&
    topLeft.y >= room.topLeft.y &&
    bottomRight.x <= room.bottomRight.x &&
    bottomRight.y <= room.bottomRight.y
  );
}
