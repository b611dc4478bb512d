import { n } from './svg.ts';

export type Point = readonly [x: number, y: number];

const samplesPerPart = 6;

/** A soft curve through all points. */
function curveThrough(points: readonly Point[]): readonly Point[] {
  const at = (index: number): Point =>
    points[Math.min(points.length - 1, Math.max(0, index))] ?? [0, 0];
  const parts = points.slice(1).flatMap((_, part) => {
    const [before, from, to, after] = [at(part - 1), at(part), at(part + 1), at(part + 2)];
    return Array.from({ length: samplesPerPart }, (__, sample): Point => {
      const t = sample / samplesPerPart;
      const along = (axis: 0 | 1) =>
        from[axis] +
        0.5 *
          t *
          (to[axis] -
            before[axis] +
            t * (2 * before[axis] - 5 * from[axis] + 4 * to[axis] - after[axis]) +
            t * t * (3 * (from[axis] - to[axis]) + after[axis] - before[axis]));
      return [along(0), along(1)];
    });
  });
  return [...parts, at(points.length - 1)];
}

/** The closed outline that runs softly past its points. */
export function softOutline(points: readonly Point[]): string {
  const middles = points.map(([x, y], index) => {
    const [nextX, nextY] = points[(index + 1) % points.length] ?? [x, y];
    return `${n((x + nextX) / 2)} ${n((y + nextY) / 2)}`;
  });
  const curves = points.map(([x, y], index) => `Q${n(x)} ${n(y)} ${middles[index]}`);
  return `M${middles.at(-1)}${curves.join('')}Z`;
}

/**
 * A stroke with a round brush, thinner where it begins and ends. It is drawn as an outline, because
 * customers give new colours to what is filled and not to lines.
 */
export function brush(through: readonly Point[], width: number, ends = 0.45): string {
  const curve = curveThrough(through);
  const sides = curve.map(([x, y], index) => {
    const [fromX, fromY] = curve[index - 1] ?? [x, y];
    const [toX, toY] = curve[index + 1] ?? [x, y];
    const length = Math.hypot(toX - fromX, toY - fromY) || 1;
    const pressure = ends + (1 - ends) * Math.sin((Math.PI * index) / (curve.length - 1));
    const reach = (width / 2) * pressure;
    const [dx, dy] = [((toX - fromX) / length) * reach, ((toY - fromY) / length) * reach];
    const tip = (direction: number): Point => [x + 1.7 * direction * dx, y + 1.7 * direction * dy];
    return { left: [x + dy, y - dx], right: [x - dy, y + dx], tip } as const;
  });
  const [first, last] = [sides[0], sides.at(-1)];
  if (!first || !last) return '';
  return softOutline([
    ...sides.map(({ left }) => left),
    last.tip(1),
    ...sides.map(({ right }) => right).reverse(),
    first.tip(-1),
  ]);
}
