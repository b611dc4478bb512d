import { uniq, uniqBy } from 'es-toolkit';
import type { ManualModeNode, RichTextNode } from '@/canvas/document/manual-mode-node';
import { isFramePhotoNode, isRichTextNode } from '@/canvas/document/node-kinds';
import { isPlacementCheckedNode } from '@/canvas/document/node-placement';
import type { PageAndArea } from '@/canvas/document/page-nodes';
import { boxAround, cornersAround, overlap } from '@/canvas/tools/transform/placement';
import {
  type CenterRect,
  clamp,
  type CornerRect,
  distance,
  type Point,
} from '@/core/geometry/geometry';
import { rectContains } from '@/core/geometry/rectangles';
import { MM } from '@/core/geometry/units';
import { minBy } from '@/core/util/collections';
import { GAP, roomOnPage, roomsForNewText } from '../../texts/text-room';

type Rect = CornerRect<MM>;

/** In square millimetres. */
const ROUNDING = 0.5;
/** Texts over each other can't be read, while one on the edge of a photo only looks odd. */
const WORSE_THAN_EDGE = 100;
/** Along each side of a full page. Those that lie closer to each other count as one. */
const MOST_PLACES = 100;

/**
 * Where a new text can be read. One that would be cut off, or lie on something else,
 * comes to the nearest place that is empty. Without any it lies on a photo, but never half on it.
 */
export function clearPlaceFor(
  text: RichTextNode,
  shown: PageAndArea,
  others: readonly ManualModeNode[],
): Point<MM> {
  const wanted = boxAround(text.common);
  const rooms = roomsForNewText(text, shown);
  const contents = others.filter(isPlacementCheckedNode);
  const isCovered = contents.some(({ common }) => overlap(text.common, common));
  const isFine = !isCovered && rooms.some((room) => rectContains(room, cornersAround(text.common)));
  if (isFine) return { x: wanted.centerX, y: wanted.centerY };
  return nearestPlace({
    wanted,
    rooms,
    others: contents,
    hidden: ({ photos, area }) => (area === 0 && photos <= 1 ? photos : 1 + photos + area),
  });
}

/** Where the customer wants it, but neither cut off nor half on a photo. */
export function placeNear(
  text: RichTextNode,
  { userEditableArea }: PageAndArea,
  others: readonly ManualModeNode[],
): Point<MM> {
  return nearestPlace({
    wanted: boxAround(text.common),
    rooms: [roomOnPage(text, userEditableArea)],
    others: others.filter(isFramePhotoNode),
    hidden: ({ area }) => area,
  });
}

/** Where a new sticker hides no text. */
export function placeBesideTexts(
  sticker: ManualModeNode,
  { userEditableArea }: PageAndArea,
  others: readonly ManualModeNode[],
): Point<MM> {
  return nearestPlace({
    wanted: boxAround(sticker.common),
    rooms: [roomOnPage(sticker, userEditableArea)],
    others: others.filter(isRichTextNode),
    hidden: ({ area }) => area,
  });
}

/** What lies under a text. */
interface Covered {
  /** Photos that reach beyond the text on all sides. */
  readonly photos: number;
  /** How much of all else the text covers. What could not be read under it counts many times. */
  readonly area: number;
}

interface Search {
  readonly wanted: CenterRect<MM>;
  readonly rooms: readonly Rect[];
  readonly others: readonly ManualModeNode[];
  /** The less, the better can a text be read there. */
  readonly hidden: (covered: Covered) => number;
}

/** Lengths are compared once for each row and column, as a full page has thousands of places. */
function nearestPlace({ wanted, rooms, others, hidden }: Search): Point<MM> {
  const { centerX: x, centerY: y, width, height } = wanted;
  const boxes = others.map(({ common }) => cornersAround(common));
  const arePhotos = others.map(isFramePhotoNode);
  const places = wantedIn(rooms, x).flatMap(({ room, wantedX, way }) => {
    const columns = placesAlong('x', { room, wanted: wantedX, length: width, boxes });
    return placesAlong('y', { room, wanted: y, length: height, boxes }).flatMap((row) =>
      columns.map((column) => ({
        x: column.place,
        y: row.place,
        way: way + distance({ x: column.place, y: row.place }, { x: wantedX, y }),
        hidden: hidden(coveredBy(column.shared, row.shared, arePhotos, width * height)),
      })),
    );
  });
  const least = minBy(places, (place) => place.hidden)?.hidden;
  const best = places.filter((place) => place.hidden === least);
  return minBy(best, (place) => place.way) ?? { x, y };
}

/** On the other half of a page the same place is wanted as on this one, not the one at the fold. */
function wantedIn(rooms: readonly Rect[], x: MM) {
  const middleOf = ({ topLeft, bottomRight }: Rect) => (topLeft.x + bottomRight.x) / 2;
  const own = minBy(rooms, (room) => Math.abs(middleOf(room) - x));
  return rooms.map((room) => {
    const offset = own ? middleOf(room) - middleOf(own) : 0;
    return { room, wantedX: MM(x + offset), way: Math.abs(offset) };
  });
}

function coveredBy(
  widths: Float64Array,
  heights: Float64Array,
  arePhotos: readonly boolean[],
  whole: number,
): Covered {
  let photos = 0;
  let area = 0;
  for (let index = 0; index < widths.length; index++) {
    const covered = (widths[index] ?? 0) * (heights[index] ?? 0);
    if (covered >= whole - ROUNDING && arePhotos[index]) photos++;
    else if (arePhotos[index]) area += Math.min(covered, whole - covered);
    else area += WORSE_THAN_EDGE * covered;
  }
  return { photos, area: Math.round(area) };
}

interface Line {
  readonly room: Rect;
  readonly wanted: MM;
  readonly length: MM;
  readonly boxes: readonly Rect[];
}

/**
 * On both sides of each edge. What lies between these places is farther, or covers more. With each
 * comes the length that it shares with every box.
 */
function placesAlong(axis: 'x' | 'y', { room, wanted, length, boxes }: Line) {
  const start = room.topLeft[axis] + length / 2;
  const end = Math.max(start, room.bottomRight[axis] - length / 2);
  const reach = GAP + length / 2;
  const beside = boxes.flatMap(({ topLeft, bottomRight }) =>
    [topLeft[axis], bottomRight[axis]].flatMap((edge) => [edge - reach, edge + reach]),
  );
  const places = uniq([wanted, start, end, ...beside].map((place) => MM(clamp(place, start, end))));
  const step = (end - start) / MOST_PLACES;
  const isFull = places.length > MOST_PLACES;
  return (isFull ? uniqBy(places, (place) => Math.round(place / step)) : places).map((place) => ({
    place,
    shared: Float64Array.from(boxes, ({ topLeft, bottomRight }) =>
      Math.max(
        0,
        Math.min(bottomRight[axis], place + length / 2) -
          Math.max(topLeft[axis], place - length / 2),
      ),
    ),
  }));
}
