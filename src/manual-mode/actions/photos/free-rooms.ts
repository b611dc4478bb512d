import { range } from 'es-toolkit';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { cornersAround } from '@/canvas/tools/transform/placement';
import type { CornerRect, Size, XywhRect } from '@/core/geometry/geometry';
import { rectIntersection, xywhRectToCornerRect } from '@/core/geometry/rectangles';
import { MM } from '@/core/geometry/units';

type Rect = XywhRect<MM>;

/** A page is searched by so many cells in each direction. */
const CELLS = 40;
/** A room of fewer cells in one direction is a gap between things. */
const LEAST_CELLS = 10;

/** On each page the largest rectangle on which none of these lies. */
export function freeRooms(
  pages: readonly Rect[],
  contents: readonly ManualModeNode[],
): readonly Rect[] {
  const boxes = contents.map(({ common }) => cornersAround(common));
  return pages.flatMap((page) => {
    const room = largestFreeRoom(page, boxes);
    return areaOf(room) > 0 ? room : [];
  });
}

function largestFreeRoom({ x, y, width, height }: Rect, boxes: readonly CornerRect<MM>[]): Rect {
  const cell = { width: width / CELLS, height: height / CELLS };
  const rectOf = (column: number, row: number, columns: number, rows: number): Rect => ({
    x: MM(x + column * cell.width),
    y: MM(y + row * cell.height),
    width: MM(columns * cell.width),
    height: MM(rows * cell.height),
  });
  let largest = rectOf(0, 0, 0, 0);
  /** How many cells are free above the row that was looked at last, and in it. */
  const free = range(CELLS).map(() => 0);
  for (const row of range(CELLS)) {
    for (const column of range(CELLS)) {
      const area = xywhRectToCornerRect(rectOf(column, row, 1, 1));
      const isFree = !boxes.some((box) => rectIntersection(box, area));
      free[column] = isFree ? (free[column] ?? 0) + 1 : 0;
    }
    for (const first of range(CELLS)) {
      let rows = Infinity;
      for (const last of range(first, CELLS)) {
        rows = Math.min(rows, free[last] ?? 0);
        if (rows < LEAST_CELLS) break;
        if (last - first + 1 < LEAST_CELLS) continue;
        const found = rectOf(first, row - rows + 1, last - first + 1, rows);
        if (areaOf(found) > areaOf(largest)) largest = found;
      }
    }
  }
  return largest;
}

function areaOf({ width, height }: Size): number {
  return width * height;
}
