import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { isAngleIn, roundTo, type Size } from '@/core/geometry/geometry';
import type { MM } from '@/core/geometry/units';
import { ImagePlacement } from '@/model/image-placement';
import { PhotoFormatType } from '@/model/photo-formats';
import { TransformationEditor } from '@/photos/editor/transformation-editor';
import type { ProductSpecification } from './product-specification';

/** Whether a frame is seen turned, as it is printed, or lies as it is stored. */
export enum ImageRotationHandling {
  RespectingImageRotation,
  IgnoringImageRotation,
}

const { RespectingImageRotation } = ImageRotationHandling;

type Frame = Pick<ImagePlacement, 'frameAspectRatio' | 'frameRotation'>;
type Paper = Pick<ProductSpecification, 'width' | 'height' | 'printFormat'>;

/**
 * A classic print is cut to the shape of its paper; an ideal one leaves the photo as it is. What
 * was cut for another paper may have to move, or an edge would stay white.
 */
export function placementForPrintFormat(
  placement: ImagePlacement,
  paper: Paper,
  photo: Size,
): ImagePlacement {
  if (paper.printFormat !== PhotoFormatType.CLASSIC) return placement;
  const ratio = rotateAspectRatio(classicAspectRatio(placement, paper), placement);
  if (ratio === placement.frameAspectRatio.value) return placement;
  return withFrame(placement, new AspectRatio(ratio), photo);
}

/**
 * Where another cut begins: with the whole photo, but moved, zoomed and turned as it is. A shape
 * that the customer has given the print, and not its paper, stays.
 */
export function placementForNextCut(
  placement: ImagePlacement,
  paper: Paper,
  photo: Size,
): ImagePlacement {
  const whole = withFrame(placement, new AspectRatio(photo), photo);
  const { frameAspectRatio: shapeOfPaper } = placementForPrintFormat(whole, paper, photo);
  const difference = shapeOfPaper.value - placement.frameAspectRatio.value;
  return roundTo(difference, 2) === 0 ? whole : placement;
}

function withFrame(
  { imageTransformation, frameRotation, border }: ImagePlacement,
  frameAspectRatio: AspectRatio,
  photo: Size,
): ImagePlacement {
  const { matrix } = new TransformationEditor(imageTransformation, photo).correctTransformation(
    frameAspectRatio.objectFitContain(photo),
  );
  return new ImagePlacement({
    imageTransformation: matrix,
    frameRotation,
    border,
    frameAspectRatio,
  });
}

/** The shape of the print as it is seen. Ideal paper follows the photo as far as it can. */
export function printedAspectRatio(frame: Frame, paper: Paper): number {
  const longest = classicAspectRatio(frame, paper);
  if (paper.printFormat === PhotoFormatType.CLASSIC) return longest;
  const seen = seenAspectRatio(frame, RespectingImageRotation);
  const { from, to } = paper.width;
  const length = seen >= 1 ? seen : 1 / seen;
  return from / paper.height <= length && length <= to / paper.height ? seen : longest;
}

/** That of the longest paper, lying or standing like the frame. */
export function classicAspectRatio(
  frame: Frame,
  { width, height }: Paper,
  handling = RespectingImageRotation,
): number {
  return seenAspectRatio(frame, handling) >= 1 ? width.to / height : height / width.to;
}

/** The height of the paper is always its short side. */
export function paperSize(ratio: number, { height }: Paper): Size<MM> {
  const shape = new AspectRatio(ratio);
  return ratio >= 1
    ? shape.scaleBasedOnHeight({ width: height, height })
    : shape.scaleBasedOnWidth({ width: height, height });
}

function seenAspectRatio(frame: Frame, handling: ImageRotationHandling): number {
  const { value } = frame.frameAspectRatio;
  return handling === RespectingImageRotation ? rotateAspectRatio(value, frame) : value;
}

function rotateAspectRatio(ratio: number, { frameRotation }: Frame): number {
  return isAngleIn(frameRotation, [90, 270]) ? 1 / ratio : ratio;
}
