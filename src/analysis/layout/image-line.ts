import type { Size } from '@/core/geometry/geometry';
import type { LayoutImage, PackedPlacement } from './layout-image';
import { imagePenalty } from './layout-score';

/** Rows run along the width and are stacked down the height; columns are the same turned over. */
export interface Direction {
  readonly along: keyof Size;
  readonly across: keyof Size;
}

export const ROWS: Direction = { along: 'width', across: 'height' };
export const COLUMNS: Direction = { along: 'height', across: 'width' };

export interface LineMeasures {
  readonly thickness: number;
  readonly penalty: number;
  readonly coveredArea: number;
}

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
    let extraLength = (images.length - 1) * margin;
    let lengthPerThickness = 0;
    for (const image of images) {
      const ratio = this.ratioOf(image);
      extraLength += 2 * image.borderSize * (1 - ratio);
      lengthPerThickness += ratio;
    }
    this.extraLength = extraLength;
    this.lengthPerThickness = lengthPerThickness;
  }

  measure(length: number, regionArea: number): LineMeasures {
    const thickness = this.thicknessAt(length);
    let penalty = 0;
    let coveredArea = 0;
    for (const image of this.images) {
      const extent = this.extentOf(image, thickness);
      const width = this.direction === ROWS ? extent : thickness;
      const height = this.direction === ROWS ? thickness : extent;
      penalty += imagePenalty(image, width, height, regionArea);
      coveredArea += width * height;
    }
    return { thickness, penalty, coveredArea };
  }

  placeAt(start: number, length: number): PackedPlacement[] {
    const thickness = this.thicknessAt(length);
    let position = 0;
    return this.images.map((image) => {
      const extent = this.extentOf(image, thickness);
      const box =
        this.direction === ROWS
          ? { x: position, y: start, width: extent, height: thickness }
          : { x: start, y: position, width: thickness, height: extent };
      position += extent + this.margin;
      return { ...box, image };
    });
  }

  thicknessAt(length: number): number {
    return (length - this.extraLength) / this.lengthPerThickness;
  }

  /** The frame has the same width on all sides, whatever the picture's shape. */
  private extentOf(image: LayoutImage, thickness: number): number {
    const frame = 2 * image.borderSize;
    return this.ratioOf(image) * (thickness - frame) + frame;
  }

  private ratioOf(image: LayoutImage): number {
    return image[this.direction.along] / image[this.direction.across];
  }
}
