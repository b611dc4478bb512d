import type {
  ManualModeNode,
  TextNode,
  UserEditableAreaNode,
} from '@/canvas/document/manual-mode-node';
import { areaWithoutWarning } from '@/canvas/document/node-placement';
import {
  frontCoverOf,
  isAddressedPage,
  type PageAndArea,
  regionForPosition,
} from '@/canvas/document/page-nodes';
import {
  boxAround,
  cornersAround,
  movedBy,
  type Placement,
} from '@/canvas/tools/transform/placement';
import { clamp, type CornerRect, type Size, type XywhRect } from '@/core/geometry/geometry';
import {
  cornerRectToXywhRect,
  insetRect,
  rectContains,
  rectIntersection,
  rectUnion,
  xywhRectToCornerRect,
} from '@/core/geometry/rectangles';
import { MM, Radian } from '@/core/geometry/units';
import { isDefined } from '@/core/values';

type Rect = CornerRect<MM>;

/** From the edges of a page, and from its fold. */
const MARGIN = MM(6);
/** Between a text and what it goes out of the way of. */
export const GAP = MM(3);
/** Boxes become a little larger than they are made, for print needs whole pixels. */
const ROUNDING = MM(0.1);
/** What overlaps by less only lies close together. */
const TOUCHING = MM(1);
/** A cosine of 90° is not quite zero. */
const UPRIGHT = 1e-9;

/** Where a new text can be read in the bound book: on the front, or on either half of a page. */
export function roomsForNewText(text: TextNode, shown: PageAndArea): readonly Rect[] {
  const { userEditableArea: area } = shown;
  const first = partForNewText(shown);
  const parts = first ? [xywhRectToCornerRect(first)] : halvesOf(shown);
  return (parts.length > 0 ? parts : [wholeOf(area)]).map((part) => roomIn(part, text, area));
}

/** The front of a cover, or the half of a postcard that belongs to the greeting. */
export function partForNewText(shown: PageAndArea): XywhRect<MM> | undefined {
  const [greeting] = isAddressedPage(shown.page) ? halvesOf(shown) : [];
  return greeting ? cornerRectToXywhRect(greeting) : frontCoverOf(shown);
}

/** Where a text or a sticker on the page is not cut off. */
export function roomOnPage(text: ManualModeNode, area: UserEditableAreaNode): Rect {
  return roomIn(wholeOf(area), text, area);
}

/** Whether the cut of the page, or its warning, takes a part of a text or a sticker. */
export function isCutOff(node: ManualModeNode, area: UserEditableAreaNode): boolean {
  const printed = areaWithoutWarning(node, area.custom.designRegion.resourcePlacementAreas);
  const whole = printed ? xywhRectToCornerRect(printed) : wholeOf(area);
  return !rectContains(whole, cornersAround(node.common));
}

/**
 * Where a text may grow. It comes over no fold that it doesn't cross already, and over nothing that
 * lies beside it.
 */
export function roomAround(
  text: TextNode,
  shown: PageAndArea,
  others: readonly ManualModeNode[],
): Rect {
  const { userEditableArea: area } = shown;
  const box = cornersAround(text.common);
  const halves = halvesOf(shown).filter((half) => rectIntersection(half, box));
  const [half = wholeOf(area)] = halves.length === 1 ? halves : [];
  return rectUnion(box, others.reduce(withoutPlaceOf(box), roomIn(half, text, area)));
}

/** What already lies over the box, or under it, takes no room from it. */
const withoutPlaceOf =
  (box: Rect) =>
  (room: Rect, { common }: ManualModeNode): Rect => {
    const other = cornersAround(common);
    const isInColumn = overlaps(other, box, 'x');
    const isInRow = overlaps(other, box, 'y');
    if (isInColumn === isInRow) return room;
    const axis = isInColumn ? 'y' : 'x';
    const isBefore = other.topLeft[axis] < box.topLeft[axis];
    const { topLeft, bottomRight } = room;
    const start = isBefore ? Math.max(topLeft[axis], other.bottomRight[axis] + GAP) : topLeft[axis];
    const end = isBefore
      ? bottomRight[axis]
      : Math.min(bottomRight[axis], other.topLeft[axis] - GAP);
    return {
      topLeft: { ...topLeft, [axis]: start },
      bottomRight: { ...bottomRight, [axis]: end },
    };
  };

/** Whether more than the edges do. */
function overlaps(one: Rect, other: Rect, axis: 'x' | 'y'): boolean {
  const start = Math.max(one.topLeft[axis], other.topLeft[axis]);
  const end = Math.min(one.bottomRight[axis], other.bottomRight[axis]);
  return end - start > TOUCHING;
}

/** How wide a box can become that doesn't become higher, and the other way round. */
export function largestIn(room: Rect, { position, rotation }: Placement): Size<MM> {
  const { width, height } = cornerRectToXywhRect(room);
  const angle = Radian.fromDegree(rotation);
  const [cos, sin] = [Math.abs(Math.cos(angle)), Math.abs(Math.sin(angle))];
  return {
    width: MM(
      Math.min(
        longestSide(width - position.height * sin, cos),
        longestSide(height - position.height * cos, sin),
      ),
    ),
    height: MM(
      Math.min(
        longestSide(height - position.width * sin, cos),
        longestSide(width - position.width * cos, sin),
      ),
    ),
  };
}

/** A side that stands upright to a direction takes no room there, however long it is. */
const longestSide = (free: number, share: number): number =>
  share < UPRIGHT ? Infinity : free / share;

/** Moves no more than it has to. What is too large begins where the room does. */
export function movedInto({ topLeft, bottomRight }: Rect, placement: Placement): Placement {
  const box = boxAround(placement);
  const way = (centre: number, length: number, start: number, end: number) =>
    clamp(centre, start + length / 2, Math.max(start, end - length) + length / 2) - centre;
  return movedBy(placement, {
    x: way(box.centerX, box.width, topLeft.x, bottomRight.x),
    y: way(box.centerY, box.height, topLeft.y, bottomRight.y),
  });
}

function halvesOf({ page, userEditableArea: area }: PageAndArea): readonly Rect[] {
  if (isAddressedPage(page)) {
    const { width, height } = area.common.position;
    const half = { y: MM(0), width: MM(width / 2), height };
    return [MM(0), half.width].map((x) => xywhRectToCornerRect({ ...half, x }));
  }
  const halves = [regionForPosition('Left', area), regionForPosition('Right', area)];
  return halves.filter(isDefined).map(xywhRectToCornerRect);
}

function wholeOf({ common: { position } }: UserEditableAreaNode): Rect {
  return xywhRectToCornerRect({ ...position, x: MM(0), y: MM(0) });
}

function roomIn(part: Rect, text: ManualModeNode, { custom }: UserEditableAreaNode): Rect {
  const inner = inset(part, MARGIN);
  const printed = areaWithoutWarning(text, custom.designRegion.resourcePlacementAreas);
  const common = printed && rectIntersection(inner, xywhRectToCornerRect(printed));
  return common ? inset(common, ROUNDING) : inner;
}

function inset(rect: Rect, margin: MM): Rect {
  return xywhRectToCornerRect(insetRect(cornerRectToXywhRect(rect), margin));
}
