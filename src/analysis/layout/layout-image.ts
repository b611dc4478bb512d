import { rotatedBoundingSize, type Size, type XywhRect } from '@/core/geometry/geometry';
import { MM, PPI, Radian } from '@/core/geometry/units';
import { borderWidthOf } from '@/model/image-placement';
import type { PlaceablePhoto } from '@/model/project/library';
import type { PhotoExif } from '@/model/project/photo';
import { LayoutGeneratorError } from './layout-errors';

/** An image as it is offered to a page; lengths in millimetres. */
export interface LayoutImage extends Size {
  /** The id of the library entry that is placed. */
  readonly id: string;
  /** How much the image matters beside others. */
  readonly weight: number;
  /** The width of its frame on each side. */
  readonly borderSize: number;
  /** How much of the page the image should cover. */
  readonly targetArea: number;
}

/** An image's box, its frame included. */
export interface PackedPlacement extends XywhRect {
  readonly image: LayoutImage;
}

/** The best and the worst photo of a layout, between which all others are weighed. */
export interface QualityRange {
  readonly lowest: number;
  readonly highest: number;
}

/** At which a photo's natural size is measured. */
export const PRINT_RESOLUTION = PPI(300);
const MEDIUM_WEIGHT = 50;

/** The photo as large as its pixels print well. */
export function layoutImageOf(photo: PlaceablePhoto, weight = 0): LayoutImage {
  const { frameAspectRatio, frameRotation, border } = photo.imagePlacement;
  if (frameRotation % 90 !== 0) throw LayoutGeneratorError.slantedFrame(photo.id, frameRotation);
  const frame = frameAspectRatio.objectFitContain(printSizeOf(photo.resource.exif));
  return {
    ...rotatedBoundingSize(frame, Radian.fromDegree(frameRotation)),
    id: photo.id,
    weight,
    borderSize: borderWidthOf(border),
    targetArea: 0,
  };
}

/** From 1 for the worst photo to 100 for the best; photos that nobody measured lie between. */
export function qualityWeight(quality: number, { lowest, highest }: QualityRange): number {
  if (quality === 0 || highest === lowest) return MEDIUM_WEIGHT;
  return 1 + (99 * (quality - lowest)) / (highest - lowest);
}

function printSizeOf({ width, height }: PhotoExif): Size<MM> {
  return {
    width: MM.fromPX(width, PRINT_RESOLUTION),
    height: MM.fromPX(height, PRINT_RESOLUTION),
  };
}
