import { drawSharply } from '@/core/dom/canvas';
import { loadImageBitmap } from '@/core/dom/images';
import { AspectRatio, capToOriginalCover } from '@/core/geometry/aspect-ratio';
import { scaleSize, type Size } from '@/core/geometry/geometry';
import { PX } from '@/core/geometry/units';
import type { ImageResourceData } from '@/core/resource-kinds';
import { type Border, borderWidthOf } from '@/model/image-placement';
import type { Crop } from './crop-geometry';
import { pictureInFrame } from './picture-in-frame';

/** A loaded picture that a canvas can draw. Close its bitmap after use. */
export interface DrawablePicture {
  readonly bitmap: ImageBitmap;
  readonly data: Pick<ImageResourceData, 'originalDimensions' | 'cropRectangle'>;
}

/** With `shown` it has no more pixels than are needed to fill that size on this screen. */
export async function toDrawablePicture(
  data: ImageResourceData,
  shown?: Size,
): Promise<DrawablePicture> {
  const { imageRes, thumbnailDimensions } = data;
  const needed =
    shown && capToOriginalCover(thumbnailDimensions, scaleSize(shown, devicePixelRatio));
  const isTooLarge = needed && needed.width < thumbnailDimensions.width - 1;
  const bitmap = await loadImageBitmap(imageRes, isTooLarge ? resizedTo(needed) : undefined);
  return { bitmap, data };
}

function resizedTo({ width, height }: Size): ImageBitmapOptions {
  return {
    resizeWidth: Math.max(1, Math.round(width)),
    resizeHeight: Math.max(1, Math.round(height)),
    resizeQuality: 'high',
  };
}

/** Web views refuse larger pictures, and no photo gains by them. */
const LONGEST_SIDE = 4096;

/** The picture has `pixelRatio` pixels for each one of the size. */
export function toLoadableSize(size: Size<PX>, pixelRatio = 1): Size<PX> {
  const side = PX(LONGEST_SIDE / pixelRatio);
  const isTooLarge = size.width > side || size.height > side;
  return isTooLarge ? new AspectRatio(size).objectFitContain({ width: side, height: side }) : size;
}

export interface FramedPicture {
  /** With the border. */
  readonly frame: Size;
  readonly border: Border;
  readonly picture?: (DrawablePicture & { readonly crop: Crop }) | undefined;
  /** Stands for a picture that is not there. */
  readonly missing?: string | undefined;
  readonly opacity?: number;
}

/** So many pixels the border reaches under the picture, or a gap would show between them. */
const OVERLAP = 0.5;

/** Draws around the origin. */
export function drawFramedPicture(
  context: CanvasRenderingContext2D,
  { frame, border, picture, missing, opacity = 1 }: FramedPicture,
): void {
  const borderWidth = borderWidthOf(border);
  const opening = openingOf(frame, border);
  if (borderWidth > 0) drawBorder(context, frame, borderWidth, border.color);
  context.save();
  context.beginPath();
  context.rect(-opening.width / 2, -opening.height / 2, opening.width, opening.height);
  context.clip();
  context.globalAlpha *= opacity;
  if (picture) drawPicture(context, picture, opening);
  else if (missing) {
    context.fillStyle = missing;
    context.fill();
  }
  context.restore();
}

/** What a border leaves for the picture. */
export function openingOf({ width, height }: Size, border: Border): Size {
  const taken = 2 * borderWidthOf(border);
  return { width: Math.max(0, width - taken), height: Math.max(0, height - taken) };
}

function drawPicture(
  context: CanvasRenderingContext2D,
  { bitmap, data, crop }: NonNullable<FramedPicture['picture']>,
  opening: Size,
): void {
  const { size, matrix } = pictureInFrame(data, crop, opening);
  const { a, b, c, d, e, f } = matrix;
  context.transform(a, b, c, d, e, f);
  drawSharply(context, bitmap, { x: -size.width / 2, y: -size.height / 2, ...size });
}

function drawBorder(
  context: CanvasRenderingContext2D,
  { width, height }: Size,
  border: number,
  color: string,
): void {
  const { a, b } = context.getTransform();
  const lineWidth = border + OVERLAP / Math.hypot(a, b);
  context.strokeStyle = color;
  context.lineWidth = lineWidth;
  context.strokeRect(
    (lineWidth - width) / 2,
    (lineWidth - height) / 2,
    width - lineWidth,
    height - lineWidth,
  );
}
