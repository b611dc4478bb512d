import { sleep } from '../async/timing';
import { isWebkit } from './webkit';

/** Safari reports an SVG as loaded before the pictures inside it are decoded. */
const needsSecondLoad = (url: string): boolean =>
  isWebkit() && url.startsWith('data:image/svg+xml');

function loadOnce(url: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const image = new Image();
    image.crossOrigin = 'Anonymous';
    image.onload = () => resolve(image);
    image.onerror = reject;
    image.src = url;
  });
}

/** Answers an image that can be drawn at once; rejects with the error event. */
export async function loadImageElement(url: string): Promise<HTMLImageElement> {
  const image = await loadOnce(url);
  if (needsSecondLoad(url)) return loadOnce(url);
  await sleep(0);
  return image;
}

/** Photos are decoded beside the page, which goes on meanwhile; of an SVG only the page can do it. */
export async function loadImageBitmap(
  url: string,
  options?: ImageBitmapOptions,
): Promise<ImageBitmap> {
  const answer = await fetch(url);
  if (!answer.ok) throw new Error(`failed to load a picture: ${answer.status}`);
  const file = await answer.blob();
  const isDrawing = file.type.startsWith('image/svg');
  return isDrawing
    ? drawBitmap(await loadImageElement(url), options)
    : createImageBitmap(file, options);
}

/** Of a bitmap that is made of an SVG with HTML in it, no picture can be taken any more. */
function drawBitmap(
  drawing: HTMLImageElement,
  {
    resizeWidth = drawing.naturalWidth,
    resizeHeight = drawing.naturalHeight,
  }: ImageBitmapOptions = {},
): ImageBitmap {
  const canvas = new OffscreenCanvas(resizeWidth, resizeHeight);
  canvas.getContext('2d')?.drawImage(drawing, 0, 0, resizeWidth, resizeHeight);
  return canvas.transferToImageBitmap();
}
