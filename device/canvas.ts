import { DeviceError, DeviceErrorCode } from './errors';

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
