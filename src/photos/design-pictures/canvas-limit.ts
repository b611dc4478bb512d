import { memoize } from 'es-toolkit';
import { freeCanvas } from '@/core/dom/canvas';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { Size } from '@/core/geometry/geometry';

/** Every web view can draw this much. */
const SAFE_SIDE = 4096;
const MOST_PROBED_SIDE = 16384;
const PROBE_STEP = 1024;

/** At least one pixel, at most what the web view can draw; a size beyond it keeps its shape. */
export function limitToCanvas(
  wanted: Size,
  canDraw: (side: number) => boolean = canDrawSquareOf,
): Size {
  const size = { width: Math.max(1, wanted.width), height: Math.max(1, wanted.height) };
  const side = largestSideFor(Math.max(size.width, size.height), canDraw);
  if (size.width <= side && size.height <= side) return size;
  return new AspectRatio(size).objectFitContain({ width: side, height: side });
}

/** Tries nothing larger than needed: the largest canvases take a gigabyte. */
function largestSideFor(needed: number, canDraw: (side: number) => boolean): number {
  const probed = Math.min(MOST_PROBED_SIDE, Math.ceil(needed / PROBE_STEP) * PROBE_STEP);
  for (let side = probed; side > SAFE_SIDE; side -= PROBE_STEP) if (canDraw(side)) return side;
  return SAFE_SIDE;
}

/** A canvas that is too large takes every drawing and stays empty. To find out takes long. */
const canDrawSquareOf = memoize((side: number): boolean => {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = side;
  try {
    const context = canvas.getContext('2d');
    context?.fillRect(side - 1, side - 1, 1, 1);
    return context?.getImageData(side - 1, side - 1, 1, 1).data[3] === 255;
  } catch {
    return false;
  } finally {
    freeCanvas(canvas);
  }
});
