import { immerable } from 'immer';
import type { Size } from './geometry';

/** Width divided by height. */
export class AspectRatio {
  static readonly [immerable] = true;

  readonly value: number;

  constructor(ratio: number | Size) {
    this.value = typeof ratio === 'number' ? ratio : AspectRatio.calculate(ratio);
  }

  static calculate({ width, height }: Size): number {
    return width / (height || Number.MIN_VALUE);
  }

  /** The largest size of this ratio inside the box. */
  objectFitContain<Length extends number>(box: Size<Length>): Size<Length> {
    return this.isNarrowerThan(box) ? this.scaleBasedOnHeight(box) : this.scaleBasedOnWidth(box);
  }

  /** The smallest size of this ratio that covers the box. */
  objectFitCover<Length extends number>(box: Size<Length>): Size<Length> {
    return this.isNarrowerThan(box) ? this.scaleBasedOnWidth(box) : this.scaleBasedOnHeight(box);
  }

  objectFitSameArea<Length extends number>({ width, height }: Size<Length>): Size<Length> {
    const area = width * height;
    return {
      width: Math.sqrt(area * this.value) as Length,
      height: Math.sqrt(area / this.value) as Length,
    };
  }

  scaleBasedOnHeight<Length extends number>({ height }: Size<Length>): Size<Length> {
    return { width: (height * this.value) as Length, height };
  }

  scaleBasedOnWidth<Length extends number>({ width }: Size<Length>): Size<Length> {
    return { width, height: (width / this.value) as Length };
  }

  private isNarrowerThan(box: Size): boolean {
    return this.value < AspectRatio.calculate(box);
  }
}

/** The smallest size that keeps the full image's shape and covers the wanted one, never enlarged. */
export function capToOriginalCover<Length extends number>(
  fullImage: Size<Length>,
  wanted: Size<Length>,
): Size<Length> {
  const cover = new AspectRatio(fullImage).objectFitCover(wanted);
  const fits = cover.width <= fullImage.width && cover.height <= fullImage.height;
  return fits ? cover : fullImage;
}
