import type { Size } from '@/core/geometry/geometry';
import type { DesignRegion, RegionDistinction } from '@/products/catalogue/page-geometry';

/** The paper on one side of a fold, from there to where it lies flat. */
export interface FoldShade {
  readonly start: number;
  readonly end: number;
}

/** The way from a fold to flat paper, in millimetres. */
const BEND = 14;
/** Parts of that way, and what is left of the shade there. */
const FADING = [
  [0, 1],
  [0.12, 0.55],
  [0.4, 0.2],
  [1, 0],
] as const;
/** Seen on light pages. */
const SHADOW = { color: '30 22 12', opacity: 0.24 };
/** Seen on dark pages. */
const GLOSS = { color: '184 174 160', opacity: 0.36 };

/** Where the pages of a book bend: between the two, and on both sides of a spine. */
export function foldShadesOf({
  region: { width },
  regionDistinctions = [],
}: Pick<DesignRegion, 'region' | 'regionDistinctions'>): FoldShade[] {
  const folds = foldsIn(regionDistinctions);
  const edges = [0, ...folds, width];
  return folds.flatMap((fold, index) => {
    const ways = [(edges[index] ?? fold) - fold, (edges[index + 2] ?? fold) - fold];
    return ways
      .filter((way) => way !== 0)
      .map((way) => ({
        start: fold,
        end: fold + Math.sign(way) * Math.min(BEND, Math.abs(way / 2)),
      }));
  });
}

function foldsIn(parts: readonly RegionDistinction[]): number[] {
  const [spine, left, right] = (['Spine', 'Left', 'Right'] as const).map(
    (place) => parts.find(({ position }) => position === place)?.region,
  );
  if (spine) return [spine.x, spine.x + spine.width];
  if (left) return [left.x + left.width];
  return right ? [right.x] : [];
}

/** On a canvas with the lengths of the page. */
export function drawFolds(
  context: CanvasRenderingContext2D,
  shades: readonly FoldShade[],
  height: number,
): void {
  for (const shade of shades) {
    const { start, end } = shade;
    const gradient = context.createLinearGradient(start, 0, end, 0);
    for (const [place, color] of colorsOf(shade)) gradient.addColorStop(place, color);
    context.fillStyle = gradient;
    context.fillRect(start, 0, end - start, height);
  }
}

/** For an element on a page of this size. */
export function foldStyle(shade: FoldShade, { width }: Size) {
  const { start, end } = shade;
  const colors = colorsOf(shade).map(([place, color]) => `${color} ${100 * place}%`);
  return {
    left: `${(100 * Math.min(start, end)) / width}%`,
    width: `${(100 * Math.abs(end - start)) / width}%`,
    background: `linear-gradient(to ${end < start ? 'left' : 'right'}, ${colors.join(', ')})`,
  };
}

function colorsOf({ start, end }: FoldShade): (readonly [place: number, color: string])[] {
  const { color, opacity } = end < start ? SHADOW : GLOSS;
  return FADING.map(([place, rest]) => [place, `rgb(${color} / ${opacity * rest})`]);
}
