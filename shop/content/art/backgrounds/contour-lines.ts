import { n } from '../svg.ts';
import { height, width } from './sheet.ts';

const cell = 40;
const columns = width / cell;
const rows = Math.ceil(height / cell);
const levels = Array.from({ length: 17 }, (_, index) => (index - 8) * 0.115 + 0.03);

type Spot = readonly [x: number, y: number];

interface Corner {
  readonly spot: Spot;
  readonly height: number;
}

/** Hills and hollows, from -1 to 1. */
function heightAt([x, y]: Spot): number {
  const [east, south] = [x / 1000, y / 1000];
  const wide = Math.sin(5.1 * east + 2.2 * south) + Math.cos(6.3 * south - 2.9 * east + 0.8);
  const near = Math.sin(11 * east - 4 * south + 1.7) * Math.cos(9 * south + 3 * east);
  return (wide + 0.7 * near) / 2.7;
}

const slopeAt = ([x, y]: Spot): Spot => [
  heightAt([x + 1, y]) - heightAt([x - 1, y]),
  heightAt([x, y + 1]) - heightAt([x, y - 1]),
];

/** Where the line of a height crosses the way between two corners of a cell. */
function crossing(from: Corner, to: Corner, level: number): readonly Spot[] {
  const isBelow = from.height < level;
  if (isBelow === to.height < level) return [];
  let [near, far] = [from.spot, to.spot];
  for (let step = 0; step < 7; step++) {
    const middle: Spot = [(near[0] + far[0]) / 2, (near[1] + far[1]) / 2];
    if (heightAt(middle) < level === isBelow) near = middle;
    else far = middle;
  }
  return [near];
}

/** Leaves both ends along the slope, so that it goes on smoothly in the next cells. */
function curve(from: Spot, to: Spot): string {
  const [[a, b], [c, d]] = [slopeAt(from), slopeAt(to)];
  const [atFrom, atTo] = [a * from[0] + b * from[1], c * to[0] + d * to[1]];
  const turn = a * d - b * c;
  const bend: Spot = [(atFrom * d - atTo * b) / turn, (a * atTo - c * atFrom) / turn];
  const isNear = Math.hypot(bend[0] - from[0], bend[1] - from[1]) < cell * 1.5;
  const way = isNear ? `Q${n(bend[0])} ${n(bend[1])} ` : 'L';
  return `M${n(from[0])} ${n(from[1])}${way}${n(to[0])} ${n(to[1])}`;
}

function curvesIn(cell: readonly Corner[]): readonly string[] {
  return levels.flatMap((level) => {
    const [from, to] = cell.flatMap((corner, side) =>
      crossing(corner, cell[(side + 1) % 4] ?? corner, level),
    );
    return from && to ? [curve(from, to)] : [];
  });
}

export function contourLines(): string {
  const corner = (x: number, y: number): Corner => ({ spot: [x, y], height: heightAt([x, y]) });
  const cells = Array.from({ length: columns * rows }, (_, index) => {
    const [x, y] = [(index % columns) * cell, Math.floor(index / columns) * cell];
    return [corner(x, y), corner(x + cell, y), corner(x + cell, y + cell), corner(x, y + cell)];
  });
  return cells.flatMap(curvesIn).join('');
}
