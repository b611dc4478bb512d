import type { PhotoNode, UserEditableAreaNode } from '@/canvas/document/manual-mode-node';
import { regionForPosition } from '@/canvas/document/page-nodes';
import { centerRectToCornerRect } from '@/core/geometry/rectangles';
import { groupByToList } from '@/core/util/arrays';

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
  const direction = isCover ? -1 : 1;
  return groupByToList(placeholders, (frame) => (middle === undefined ? 0 : sideOf(frame, middle)))
    .sort((a, b) => direction * (a.key - b.key))
    .flatMap(({ elements }) => rowByRow(elements));
}

function rowByRow(frames: readonly PhotoNode[]): PhotoNode[] {
  const rows: [PhotoNode, ...PhotoNode[]][] = [];
  for (const frame of frames.toSorted((a, b) => topLeftOf(a).y - topLeftOf(b).y)) {
    const row = rows.at(-1);
    if (row && topLeftOf(frame).y - topLeftOf(row[0]).y < SAME_ROW) row.push(frame);
    else rows.push([frame]);
  }
  return rows.flatMap((row) => row.toSorted((a, b) => topLeftOf(a).x - topLeftOf(b).x));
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
