import type { PhotoFormat } from './photo-format';

/** Nobody has to look for transparent pixels where there can be none. */
export const canBeTransparent = (format: PhotoFormat | undefined): boolean =>
  format !== 'image/jpeg' && format !== 'image/heic';

export function hasTransparentPixels(context: OffscreenCanvasRenderingContext2D): boolean {
  const { width, height } = context.canvas;
  const { data } = context.getImageData(0, 0, width, height);
  for (let alpha = 3; alpha < data.length; alpha += 4) if (data[alpha] !== 255) return true;
  return false;
}

/** For a picture that is only shown. A browser that can't write WebP makes a PNG of it. */
export const shownFormat = (isTransparent: boolean): string =>
  isTransparent ? 'image/webp' : 'image/jpeg';
