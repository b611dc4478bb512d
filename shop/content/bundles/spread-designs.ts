import type { Rect } from '../geometry/model.ts';
import type { LayoutSlot } from '../geometry/predefined-layout.ts';
import { photoSlots, textSlot } from './slots.ts';

/** One side of a spread: the whole page, and what its margins leave. */
interface Side {
  readonly page: Rect;
  readonly area: Rect;
}

interface Composition {
  readonly name: string;
  /** The main photo comes first. Only a panorama crosses the fold, for it could be a face. */
  readonly photos: (left: Side, right: Side) => readonly Rect[];
  readonly text?: (left: Side, right: Side) => Rect;
}

/** How much of the side a row takes, and how many photos stand in it. */
type Row = readonly [share: number, count: number];

const gap = 5;
const mainOverTwo: readonly Row[] = [
  [1.6, 1],
  [1, 2],
];
const mainOverThree: readonly Row[] = [
  [2, 1],
  [1, 3],
];
const mainOverFour: readonly Row[] = [
  [1.4, 1],
  [1, 2],
  [1, 2],
];
const grid = (rows: number, columns: number): readonly Row[] =>
  Array.from({ length: rows }, () => [1, columns]);

const turned = ({ x, y, width, height }: Rect): Rect => ({
  x: y,
  y: x,
  width: height,
  height: width,
});

/** Wide pages have columns in place of rows, so that photos keep good proportions. */
function inRows(area: Rect, rows: readonly Row[]): readonly Rect[] {
  if (area.width > area.height) return rowsOf(turned(area), rows).map(turned);
  return rowsOf(area, rows);
}

function rowsOf({ x, y, width, height }: Rect, rows: readonly Row[]): readonly Rect[] {
  const shares = rows.reduce((sum, [share]) => sum + share, 0);
  const unit = (height - gap * (rows.length - 1)) / shares;
  let top = y;
  return rows.flatMap(([share, count]) => {
    const row = { y: top, width: (width - gap * (count - 1)) / count, height: unit * share };
    top += row.height + gap;
    return Array.from({ length: count }, (_, index) => ({
      ...row,
      x: x + index * (row.width + gap),
    }));
  });
}

const top = (area: Rect, share: number): Rect => ({ ...area, height: area.height * share });
const bottom = (area: Rect, share: number): Rect => ({
  ...area,
  y: area.y + area.height * (1 - share),
  height: area.height * share,
});

const joined = (left: Rect, right: Rect): Rect => ({ ...left, width: left.width + right.width });

const compositions: readonly Composition[] = [
  { name: 'panorama', photos: (left, right) => [joined(left.page, right.page)] },
  {
    name: 'spread-1-text',
    photos: (_, right) => [right.page],
    text: (left) => bottom(left.area, 0.25),
  },
  { name: 'spread-2', photos: (left, right) => [left.area, right.area] },
  {
    name: 'spread-2-text',
    photos: (left, right) => [left.page, top(right.area, 0.6)],
    text: (_, right) => bottom(right.area, 0.35),
  },
  {
    name: 'spread-3',
    photos: (left, right) => [left.page, ...inRows(right.area, grid(2, 1))],
  },
  { name: 'story', photos: (left, right) => [left.page, ...inRows(right.area, mainOverTwo)] },
  { name: 'spread-5', photos: (left, right) => [left.page, ...inRows(right.area, grid(2, 2))] },
  {
    name: 'spread-6-text',
    photos: (left, right) => [top(left.area, 0.78), ...inRows(right.area, mainOverFour)],
    text: (left) => bottom(left.area, 0.18),
  },
  {
    name: 'spread-7',
    photos: (left, right) => [...inRows(right.area, mainOverTwo), ...inRows(left.area, grid(2, 2))],
  },
  {
    name: 'spread-8',
    photos: (left, right) => [
      ...inRows(left.area, mainOverThree),
      ...inRows(right.area, grid(2, 2)),
    ],
  },
  {
    name: 'spread-9-text',
    photos: (left, right) => [top(left.area, 0.78), ...inRows(right.area, grid(4, 2))],
    text: (left) => bottom(left.area, 0.18),
  },
  {
    name: 'spread-10',
    photos: (left, right) => [
      ...inRows(left.area, mainOverThree),
      ...inRows(right.area, grid(3, 2)),
    ],
  },
  {
    name: 'spread-12',
    photos: (left, right) => [
      ...inRows(left.area, mainOverThree),
      ...inRows(right.area, grid(4, 2)),
    ],
  },
];

/** Designs in which both pages of a spread belong together. */
export function composedSpreads(prefix: string, left: Side, right: Side) {
  return compositions.map(({ name, photos, text }) => {
    const id = `${prefix}-${name}`;
    const texts: readonly LayoutSlot[] = text ? [textSlot(`${id}-words`, text(left, right))] : [];
    return { name: id, slots: [...photoSlots(id, photos(left, right)), ...texts] };
  });
}
