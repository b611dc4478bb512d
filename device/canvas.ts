import { DeviceError, DeviceErrorCode } from './errors';

/** What draws on a new canvas. A browser may have no room left for one. */
export function newCanvas(
  width: number,
  height: number,
  settings?: { readonly alpha?: boolean; readonly willReadFrequently?: boolean },
): OffscreenCanvasRenderingContext2D {
  const context = new OffscreenCanvas(width, height).getContext('2d', settings);
  if (context) return context;
  throw new DeviceError(DeviceErrorCode.Unavailable, 'There is no canvas to draw on');
}
