import { DeviceError, DeviceErrorCode } from './errors';
import type { Size } from './gallery/photo-copies';

/** Of every browser. */
const SAFE_PIXELS = 4096 ** 2;

export interface CanvasSettings {
  /** A canvas that can't be transparent is white. */
  readonly alpha?: boolean;
  readonly willReadFrequently?: boolean;
}

/** What draws on a new canvas. A browser may have no room left for one. */
export function newCanvas(
  width: number,
  height: number,
  settings: CanvasSettings = {},
): OffscreenCanvasRenderingContext2D {
  const context = new OffscreenCanvas(width, height).getContext('2d', settings);
  if (!context) throw new DeviceError(DeviceErrorCode.Unavailable, 'There is no canvas to draw on');
  if (settings.alpha === false) {
    context.fillStyle = 'white';
    context.fillRect(0, 0, width, height);
  }
  return context;
}

/** Whether what is drawn on a canvas of this size can be had back. */
export const canvasHolds = ({ width, height }: Size): boolean =>
  width * height <= SAFE_PIXELS || givesLargePictures();

/** The size itself, or the largest of its shape that a canvas here can hold. */
export function limitToCanvas(size: Size): Size {
  if (canvasHolds(size)) return size;
  const scale = Math.sqrt(SAFE_PIXELS / (size.width * size.height));
  return {
    width: Math.max(1, Math.floor(size.width * scale)),
    height: Math.max(1, Math.floor(size.height * scale)),
  };
}

/** Older iPhones and iPads take a larger canvas, and then fail to hand over its picture. */
function givesLargePictures(): boolean {
  try {
    const context = newCanvas(4096, 4097);
    context.fillRect(0, 0, 1, 1);
    context.canvas.transferToImageBitmap().close();
    return true;
  } catch {
    return false;
  }
}
