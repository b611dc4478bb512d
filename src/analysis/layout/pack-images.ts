import { range, sumBy } from 'es-toolkit';
import type { Size, XywhRect } from '@/core/geometry/geometry';
import { COLUMNS, ImageLine, ROWS, type Direction } from './image-line';
import type { LayoutImage, PackedPlacement } from './layout-image';
import { layoutScore, penaltyOf } from './layout-score';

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

/** A line at the full length of its region. */
interface MeasuredLine {
  readonly line: ImageLine;
  readonly count: number;
  /** From the start of the line to that of the next. */
  readonly step: number;
  readonly penalty: number;
}

/** Lines on top of each other, told by the last one. */
interface Stack {
  readonly below?: Stack;
  readonly line?: ImageLine;
  readonly imageCount: number;
  /** Where the next line would start. */
  readonly end: number;
  readonly penalty: number;
}

const NOTHING_PACKED: PackingResult = { score: -1, placements: [] };
const EMPTY_STACK: Stack = { imageCount: 0, end: 0, penalty: 0 };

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
  rules: PackingRules,
): PackingResult {
  const { score, placements } = [ROWS, COLUMNS]
    .map((direction) => new StackSearch(region, images, rules.imageMargin, direction))
    .map((search) => search.bestWith(rules.minimumCount))
    .reduce(betterOf, NOTHING_PACKED);
  return { score, placements: centerInRegion(region, placements) };
}

/** The first one among equals. */
function betterOf(a: PackingResult, b: PackingResult): PackingResult {
  if (b === NOTHING_PACKED) return a;
  return a === NOTHING_PACKED || b.score < a.score ? b : a;
}

class StackSearch {
  private readonly length: number;
  private readonly height: number;

  constructor(
    private readonly region: Size,
    private readonly images: readonly LayoutImage[],
    private readonly margin: number,
    private readonly direction: Direction,
  ) {
    this.length = region[direction.along];
    this.height = region[direction.across];
  }

  bestWith(minimumCount: number): PackingResult {
    return this.stacks()
      .filter(({ imageCount }) => imageCount >= minimumCount)
      .map((stack) => this.place(stack))
      .filter((placements) => placements.every(hasPicture))
      .map((placements) => ({ score: layoutScore(this.region, placements), placements }))
      .reduce(betterOf, NOTHING_PACKED);
  }

  /**
   * Of the stacks that hold the same images at the same height only the one with the lowest
   * penalty goes on: trying every way to cut 35 images into lines would take seconds.
   */
  private stacks(): Stack[] {
    const byCount = range(this.images.length + 1).map(() => new Map<number, Stack>());
    byCount[0]?.set(0, EMPTY_STACK);
    byCount.forEach((stacks, first) => {
      const lines = this.linesFrom(first);
      for (const stack of stacks.values()) {
        for (const line of lines) {
          const next = this.add(line, stack);
          if (next.end >= MAX_OVERFLOW * this.height && stack !== EMPTY_STACK) continue;
          keepBetter(byCount[next.imageCount], next);
        }
      }
    });
    return byCount.flatMap((stacks) => [...stacks.values()]);
  }

  private linesFrom(first: number): MeasuredLine[] {
    const longest = Math.min(MAX_IMAGES_PER_LINE, this.images.length - first);
    return range(1, longest + 1).map((count) => {
      const images = this.images.slice(first, first + count);
      const line = new ImageLine(images, this.margin, this.direction);
      const placements = line.placeAt(0, this.length);
      return {
        line,
        count,
        step: line.thicknessAt(this.length) + this.margin,
        penalty: penaltyOf(this.region, placements),
      };
    });
  }

  private add({ line, count, step, penalty }: MeasuredLine, below: Stack): Stack {
    return {
      below,
      line,
      imageCount: below.imageCount + count,
      end: below.end + step,
      penalty: below.penalty + penalty,
    };
  }

  /** Lays all lines at the region's length, or shorter where they would become too high. */
  private place(stack: Stack): PackedPlacement[] {
    const lines = linesOf(stack);
    const length = Math.min(this.length, this.lengthThatFits(lines));
    let start = 0;
    return lines.flatMap((line) => {
      const placements = line.placeAt(start, length);
      start += line.thicknessAt(length) + this.margin;
      return placements;
    });
  }

  private lengthThatFits(lines: readonly ImageLine[]): number {
    const gaps = (lines.length - 1) * this.margin;
    const extras = sumBy(lines, (line) => line.extraLength / line.lengthPerThickness);
    const growth = sumBy(lines, (line) => 1 / line.lengthPerThickness);
    return (this.height - gaps + extras) / growth;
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

/** Gaps and frames may leave nothing of an image in a small region. */
function hasPicture({ width, height, image }: PackedPlacement): boolean {
  return Math.min(width, height) > 2 * image.borderSize;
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
