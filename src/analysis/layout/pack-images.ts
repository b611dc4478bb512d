import { range, sumBy } from 'es-toolkit';
import type { Size, XywhRect } from '@/core/geometry/geometry';
import { COLUMNS, ImageLine, ROWS, type Direction, type LineMeasures } from './image-line';
import type { LayoutImage, PackedPlacement } from './layout-image';
import { emptinessPenalty } from './layout-score';

export interface PackingRules {
  /** An arrangement takes the first images of the list, at least this many. */
  readonly minimumCount: number;
  readonly imageMargin: number;
}

export interface PackingResult {
  /** Lower is better; -1 when no arrangement holds enough images. */
  readonly score: number;
  readonly placements: readonly PackedPlacement[];
}

/** Lines on top of each other, known by the last one. */
interface Stack {
  readonly below?: Stack;
  readonly line?: ImageLine;
  readonly imageCount: number;
  /** Where the next line would start. */
  readonly end: number;
  readonly penalty: number;
  readonly coveredArea: number;
}

interface ScoredStack {
  readonly stack: Stack;
  readonly score: number;
}

const EMPTY_STACK: Stack = { imageCount: 0, end: 0, penalty: 0, coveredArea: 0 };
const MAX_IMAGES_PER_LINE = 5;
/** A stack may first grow beyond its region, as it is shrunk in the end. */
const MAX_OVERFLOW = 1.5;

/**
 * Arranges images in rows or in columns, whichever suits them better. They keep their order and
 * their shapes.
 */
export function packImages(
  region: XywhRect,
  images: readonly LayoutImage[],
  { minimumCount, imageMargin }: PackingRules,
): PackingResult {
  let best: PackingResult = { score: -1, placements: [] };
  for (const direction of [ROWS, COLUMNS]) {
    const search = new StackSearch(region, images, imageMargin, direction);
    const found = search.bestWith(minimumCount);
    if (!found || (best.score !== -1 && found.score >= best.score)) continue;
    best = { score: found.score, placements: search.place(found.stack) };
  }
  return { ...best, placements: centerInRegion(region, best.placements) };
}

class StackSearch {
  private readonly length: number;
  private readonly height: number;
  private readonly area: number;

  constructor(
    region: Size,
    private readonly images: readonly LayoutImage[],
    private readonly margin: number,
    private readonly direction: Direction,
  ) {
    this.length = region[direction.along];
    this.height = region[direction.across];
    this.area = region.width * region.height;
  }

  bestWith(minimumCount: number): ScoredStack | undefined {
    let best: ScoredStack | undefined;
    for (const stack of this.stacks()) {
      if (stack.imageCount < minimumCount) continue;
      const score = this.scoreOf(stack);
      if (score < (best?.score ?? Infinity)) best = { stack, score };
    }
    return best;
  }

  place(stack: Stack): PackedPlacement[] {
    const lines = linesOf(stack);
    const length = this.lengthOf(lines);
    let start = 0;
    return lines.flatMap((line) => {
      const placements = line.placeAt(start, length);
      start += line.thicknessAt(length) + this.margin;
      return placements;
    });
  }

  /**
   * Of the stacks that hold the same images at the same height only the one with the lowest
   * penalty goes on: trying every way to cut 35 images into lines would take seconds.
   */
  private stacks(): Stack[] {
    const byCount = range(this.images.length + 1).map(() => new Map<number, Stack>());
    byCount[0]?.set(0, EMPTY_STACK);
    byCount.forEach((stacks, first) => {
      for (const line of this.linesFrom(first)) {
        const measures = line.measure(this.length, this.area);
        const rivals = byCount[first + line.images.length];
        for (const stack of stacks.values()) {
          const next = this.add(line, measures, stack);
          const isTooHigh = next.end >= MAX_OVERFLOW * this.height && stack !== EMPTY_STACK;
          if (!isTooHigh) keepBetter(rivals, next);
        }
      }
    });
    return byCount.flatMap((stacks) => [...stacks.values()]);
  }

  private linesFrom(first: number): ImageLine[] {
    const longest = Math.min(MAX_IMAGES_PER_LINE, this.images.length - first);
    return range(first + 1, first + longest + 1).map(
      (end) => new ImageLine(this.images.slice(first, end), this.margin, this.direction),
    );
  }

  private add(line: ImageLine, measures: LineMeasures, below: Stack): Stack {
    return {
      below,
      line,
      imageCount: below.imageCount + line.images.length,
      end: below.end + measures.thickness + this.margin,
      penalty: below.penalty + measures.penalty,
      coveredArea: below.coveredArea + measures.coveredArea,
    };
  }

  private scoreOf(stack: Stack): number {
    if (stack.end - this.margin <= this.height) {
      return stack.penalty + emptinessPenalty(this.area, stack.coveredArea);
    }
    const lines = linesOf(stack);
    const length = this.lengthOf(lines);
    const measures = lines.map((line) => line.measure(length, this.area));
    const coveredArea = sumBy(measures, (line) => line.coveredArea);
    return sumBy(measures, ({ penalty }) => penalty) + emptinessPenalty(this.area, coveredArea);
  }

  /** The region's own length, or less where the lines would become too high together. */
  private lengthOf(lines: readonly ImageLine[]): number {
    const gaps = (lines.length - 1) * this.margin;
    const extras = sumBy(lines, (line) => line.extraLength / line.lengthPerThickness);
    const growth = sumBy(lines, (line) => 1 / line.lengthPerThickness);
    return Math.min(this.length, (this.height - gaps + extras) / growth);
  }
}

function keepBetter(stacks: Map<number, Stack> | undefined, stack: Stack): void {
  const height = Math.round(stack.end);
  const rival = stacks?.get(height);
  if (!rival || stack.penalty < rival.penalty) stacks?.set(height, stack);
}

function linesOf({ below, line }: Stack): ImageLine[] {
  return below && line ? [...linesOf(below), line] : [];
}

function centerInRegion(
  region: XywhRect,
  placements: readonly PackedPlacement[],
): PackedPlacement[] {
  const right = Math.max(...placements.map(({ x, width }) => x + width));
  const bottom = Math.max(...placements.map(({ y, height }) => y + height));
  const left = region.x + (region.width - right) / 2;
  const top = region.y + (region.height - bottom) / 2;
  return placements.map((placement) => ({
    ...placement,
    x: left + placement.x,
    y: top + placement.y,
  }));
}
