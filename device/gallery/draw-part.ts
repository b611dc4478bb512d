import { type CanvasSettings, newCanvas } from '../canvas';
import type { DecodedPhoto } from './decode-photo';
import type { PhotoPart } from './known-size';
import type { Size } from './photo-copies';

interface DrawSettings extends CanvasSettings {
  readonly quality?: ImageSmoothingQuality;
}

export const wholeOf = ({ width, height }: Size): PhotoPart => ({ left: 0, top: 0, width, height });

/** A part of a photo, at the size of the target. */
export function drawPhotoPart(
  { picture, size }: DecodedPhoto,
  { left, top, width, height }: PhotoPart,
  target: Size,
  settings?: DrawSettings,
): OffscreenCanvasRenderingContext2D {
  const across = picture.width / size.width;
  const down = picture.height / size.height;
  const part = {
    left: left * across,
    top: top * down,
    width: width * across,
    height: height * down,
  };
  return drawPart(picture, part, target, settings);
}

/**
 * Browsers without a choice of quality look at four pixels for each new one. What is to become much
 * smaller loses half of its width and height at a time there, or its lines would be jagged.
 */
export function drawPart(
  picture: ImageBitmap | OffscreenCanvas,
  part: PhotoPart,
  target: Size,
  { quality = 'high', ...settings }: DrawSettings = {},
): OffscreenCanvasRenderingContext2D {
  const context = newCanvas(target.width, target.height, settings);
  const twice = { width: target.width * 2, height: target.height * 2 };
  if (Reflect.has(context, 'imageSmoothingQuality')) context.imageSmoothingQuality = quality;
  else if (twice.width < part.width && twice.height < part.height) {
    const { canvas } = drawPart(picture, part, twice, settings);
    context.drawImage(canvas, 0, 0, target.width, target.height);
    canvas.width = 0;
    return context;
  }
  const { left, top, width, height } = part;
  context.drawImage(picture, left, top, width, height, 0, 0, target.width, target.height);
  return context;
}
