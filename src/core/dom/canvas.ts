import { AspectRatio } from '../geometry/aspect-ratio';
import type { Size, XywhRect } from '../geometry/geometry';

const MAX_SCAN_SIZE = 2000;
const ROWS_AT_ONCE = 256;

export function get2dContext(
  canvas: HTMLCanvasElement,
  options?: CanvasRenderingContext2DSettings,
): CanvasRenderingContext2D {
  const context = canvas.getContext('2d', options);
  if (!context) throw new Error('cannot obtain 2d canvas context');
  return context;
}

/** A picture that was made for just the pixels it covers stays as sharp as it is. */
export function drawSharply(
  context: CanvasRenderingContext2D,
  picture: ImageBitmap,
  { x, y, width, height }: XywhRect,
): void {
  const isSmooth = context.imageSmoothingEnabled;
  if (fitsPixels(context.getTransform(), picture, { width, height })) {
    context.imageSmoothingEnabled = false;
  }
  context.drawImage(picture, x, y, width, height);
  context.imageSmoothingEnabled = isSmooth;
}

function fitsPixels({ a, b, c, d }: DOMMatrix, picture: Size, drawn: Size): boolean {
  const isUpright = Math.abs(a * b) < 1e-4 * (a * a + b * b);
  return (
    isUpright &&
    Math.abs(drawn.width * Math.hypot(a, b) - picture.width) < 1 &&
    Math.abs(drawn.height * Math.hypot(c, d) - picture.height) < 1
  );
}

/** Gives its memory back at once; some web views keep little for canvases. */
export function freeCanvas(canvas: HTMLCanvasElement): void {
  canvas.width = canvas.height = 0;
}

/** Answers nothing when the canvas cannot be encoded, for example because it is empty. */
export function canvasToBlob(
  canvas: HTMLCanvasElement,
  mimeType: string,
  quality?: number,
): Promise<Blob | undefined> {
  return new Promise((resolve) => {
    canvas.toBlob((blob) => resolve(blob ?? undefined), mimeType, quality);
  });
}

/** Centres the source in a canvas of the target size. */
export function cropOrPadCanvas(source: HTMLCanvasElement, target: Size): HTMLCanvasElement {
  const result = createCanvas(target);
  if (source.width === 0 || source.height === 0) return result;
  const left = Math.trunc((target.width - source.width) / 2);
  const top = Math.trunc((target.height - source.height) / 2);
  get2dContext(result).drawImage(source, left, top);
  return result;
}

/** Cuts off the fully empty rows at the top and at the bottom. */
export function trimTransparentRows(source: HTMLCanvasElement): HTMLCanvasElement {
  const { width } = source;
  const { top, bottom } = findFilledRows(source);
  const height = bottom - top;
  const result = createCanvas({ width, height });
  if (width === 0 || height === 0) return result;
  const context = get2dContext(result);
  context.imageSmoothingEnabled = false;
  context.drawImage(source, 0, top, width, height, 0, 0, width, height);
  return result;
}

/** The smallest box around all that is drawn. */
export function inkOf(canvas: HTMLCanvasElement): XywhRect | undefined {
  const { width } = canvas;
  const pixels = pixelsOf(canvas);
  const { top, bottom } = findRows(pixels, width);
  if (bottom === top) return undefined;
  let [left, right] = [width, 0];
  for (let row = top; row < bottom; row++) {
    const line = pixels.subarray(row * width, (row + 1) * width);
    const first = line.subarray(0, left).findIndex((pixel) => pixel !== 0);
    if (first >= 0) left = first;
    right += line.subarray(right).findLastIndex((pixel) => pixel !== 0) + 1;
  }
  return { x: left, y: top, width: right - left, height: bottom - top };
}

/** Most pictures show something in their first rows. */
export function isBlank(canvas: HTMLCanvasElement): boolean {
  const { width, height } = canvas;
  const context = get2dContext(canvas);
  for (let row = 0; width > 0 && row < height; row += ROWS_AT_ONCE) {
    const rows = context.getImageData(0, row, width, Math.min(ROWS_AT_ONCE, height - row));
    if (new Uint32Array(rows.data.buffer).some(Boolean)) return false;
  }
  return true;
}

interface RowBand {
  readonly top: number;
  /** The first row below the band. */
  readonly bottom: number;
}

function findFilledRows(source: HTMLCanvasElement): RowBand {
  if (source.width === 0 || source.height === 0) return { top: 0, bottom: 0 };
  if (source.width < MAX_SCAN_SIZE && source.height < MAX_SCAN_SIZE) return scanRows(source);
  const scanCopy = createScanCopy(source);
  const { top, bottom } = scanRows(scanCopy);
  freeCanvas(scanCopy);
  const factor = Math.max(source.width, source.height) / MAX_SCAN_SIZE;
  return {
    top: Math.floor(top * factor),
    bottom: Math.min(Math.ceil(bottom * factor), source.height),
  };
}

/** Scanning every pixel of a large canvas would take too long. */
function createScanCopy(source: HTMLCanvasElement): HTMLCanvasElement {
  const box = { width: MAX_SCAN_SIZE, height: MAX_SCAN_SIZE };
  const { width, height } = new AspectRatio(source).objectFitContain(box);
  const copy = createCanvas({ width: Math.ceil(width), height: Math.ceil(height) });
  const context = get2dContext(copy, { willReadFrequently: true });
  context.imageSmoothingEnabled = false;
  context.drawImage(source, 0, 0, copy.width, copy.height);
  return copy;
}

function scanRows(canvas: HTMLCanvasElement): RowBand {
  return findRows(pixelsOf(canvas), canvas.width);
}

function pixelsOf(canvas: HTMLCanvasElement): Uint32Array {
  const { data } = get2dContext(canvas).getImageData(0, 0, canvas.width, canvas.height);
  return new Uint32Array(data.buffer);
}

function findRows(pixels: Uint32Array, width: number): RowBand {
  const firstFilled = pixels.findIndex((pixel) => pixel !== 0);
  if (firstFilled < 0) return { top: 0, bottom: 0 };
  const lastFilled = pixels.findLastIndex((pixel) => pixel !== 0);
  return { top: Math.floor(firstFilled / width), bottom: Math.floor(lastFilled / width) + 1 };
}

function createCanvas({ width, height }: Size): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  return canvas;
}
