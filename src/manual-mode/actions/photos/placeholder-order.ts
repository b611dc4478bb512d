import type { PhotoNode, UserEditableAreaNode } from '@/canvas/document/manual-mode-node';
import { regionForPosition } from '@/canvas/document/page-nodes';
import { centerRectToCornerRect } from '@/core/geometry/rectangles';

/** In millimetres; frames that begin so close to each other stand in one row. */
const SAME_ROW = 0.5;

/** Where the left and the right page of a spread meet. */
export function middleOfSpread(area: UserEditableAreaNode): number | undefined {
  const [left, right] = [regionForPosition('Left', area), regionForPosition('Right', area)];
  return left && right && (left.x + left.width + right.x) / 2;
}

/**
 * As one reads: row by row, on a spread the left page before the right one, and the front of a cover
 * before its back.
 */
export function sortPlaceholdersForFilling(
  placeholders: readonly PhotoNode[],
  middle?: number,
  isCover = false,
): PhotoNode[] {
  return placeholders.toSorted((a, b) => {
    const fromLeft = middle === undefined ? 0 : sideOf(a, middle) - sideOf(b, middle);
    const sides = isCover ? -fromLeft : fromLeft;
    const [first, second] = [topLeftOf(a), topLeftOf(b)];
    const rows = first.y - second.y;
    return sides || (Math.abs(rows) < SAME_ROW ? first.x - second.x : rows);
  });
}

/** What reaches over the middle comes between the pages. */
function sideOf({ common: { position } }: PhotoNode, middle: number): number {
  const { topLeft, bottomRight } = centerRectToCornerRect(position);
  if (bottomRight.x < middle) return 0;
  if (position.centerX <= middle) return 1;
  return topLeft.x < middle ? 2 : 3;
}

function topLeftOf({ common: { position } }: PhotoNode) {
  return centerRectToCornerRect(position).topLeft;
}
