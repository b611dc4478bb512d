import { sumBy } from 'es-toolkit';
import type { Size } from '@/core/geometry/geometry';
import type { LayoutImage, PackedPlacement } from './layout-image';

/** Rows run along the width and are stacked down the height; columns are the same turned over. */
export interface Direction {
  readonly along: keyof Size;
  readonly across: keyof Size;
}

export const ROWS: Direction = { along: 'width', across: 'height' };
export const COLUMNS: Direction = { along: 'height', across: 'width' };

/** Neighbouring images of one thickness, which follows from the length that they fill. */
export class ImageLine {
  /** The length that gaps and frames add to the pictures. */
  readonly extraLength: number;
  /** How much length a millimetre of thickness takes. */
  readonly lengthPerThickness: number;

  constructor(
    readonly images: readonly LayoutImage[],
    private readonly margin: number,
    private readonly direction: Direction,
  ) {
    const framesOf = (image: LayoutImage) => 2 * image.borderSize * (1 - this.ratioOf(image));
    this.extraLength = (images.length - 1) * margin + sumBy(images, framesOf);
    this.lengthPerThickness = sumBy(images, (image) => this.ratioOf(image));
  }

  thicknessAt(length: number): number {
    return (length - this.extraLength) / this.lengthPerThickness;
  }

  placeAt(start: number, length: number): PackedPlacement[] {
    const thickness = this.thicknessAt(length);
    let position = 0;
    return this.images.map((image) => {
      const frame = 2 * image.borderSize;
      const extent = this.ratioOf(image) * (thickness - frame) + frame;
      const box =
        this.direction === ROWS
          ? { x: position, y: start, width: extent, height: thickness }
          : { x: start, y: position, width: thickness, height: extent };
      position += extent + this.margin;
      return { ...box, image };
    });
  }

  private ratioOf(image: LayoutImage): number {
    return image[this.direction.along] / image[this.direction.across];
  }
}
