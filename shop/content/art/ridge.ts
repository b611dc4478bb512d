import { seededRandom } from './random.ts';
import type { Point } from './svg.ts';

interface Ridge {
  readonly seed: number;
  readonly width: number;
  /** Height of the line where nothing lifts it. */
  readonly base: number;
  readonly rise: number;
  /** 0 is as smooth as dunes, 1 as torn as rock. */
  readonly roughness: number;
  /** Where the highest point lies, from 0 at the left to 1. */
  readonly peak?: number;
}

/** A line of hills or mountains, made by halving it again and again and moving each middle a little. */
export function ridgeLine({
  seed,
  width,
  base,
  rise,
  roughness,
  peak = 0.5,
}: Ridge): readonly Point[] {
  const random = seededRandom(seed);
  let line: readonly Point[] = [
    { x: 0, y: base - rise * random() * 0.5 },
    { x: width * peak, y: base - rise },
    { x: width, y: base - rise * random() * 0.5 },
  ];
  let sway = rise * 0.45;
  for (let round = 0; round < 5; round++) {
    line = line.flatMap((point, index) => {
      const next = line[index + 1];
      if (!next) return [point];
      const y = (point.y + next.y) / 2 + (random() - 0.5) * sway;
      return [point, { x: (point.x + next.x) / 2, y }];
    });
    sway *= 0.35 + roughness * 0.3;
  }
  return line;
}

/** The land below a line, down to the given depth. */
export function below(line: readonly Point[], depth: number): readonly Point[] {
  const first = line.at(0);
  const last = line.at(-1);
  if (!first || !last) return [];
  return [...line, { x: last.x, y: depth }, { x: first.x, y: depth }];
}
