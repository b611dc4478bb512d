import { fileAddress } from '../files-address';
import { WorkerPool } from '../workers/worker-pool';
import { knownPart, type PhotoPart } from './known-size';
import { copyPath, copySize, type Size } from './photo-copies';
import type { ThumbnailTask } from './thumbnail-task';

interface Point {
  readonly x: number;
  readonly y: number;
}

interface Rectangle {
  readonly topLeft: Point;
  readonly bottomRight: Point;
}

export interface ThumbnailRequest {
  readonly image: { readonly path: string; readonly dimensions: Size };
  readonly thumbnailSpec: { readonly dimensions: Size; readonly rectangle: Rectangle };
}

export interface Thumbnail {
  readonly imageResource: string;
  readonly dimensions: Size;
}

interface Source {
  readonly path: string;
  readonly size: Size;
}

const cutters = new WorkerPool<ThumbnailTask, string>(
  () => new Worker(new URL('./thumbnail.worker', import.meta.url), { type: 'module' }),
);

/**
 * Shows part of a photo at the wanted size, never enlarged. A whole photo is answered by the
 * address of its smallest sufficient copy, which costs nothing; only a cut-out is drawn.
 */
export async function createThumbnail(
  photo: Size,
  { image, thumbnailSpec }: ThumbnailRequest,
): Promise<Thumbnail> {
  const cut = findCut(photo, image.dimensions, thumbnailSpec.rectangle);
  const wanted = thumbnailSpec.dimensions;
  const scale = Math.min(1, Math.max(wanted.width / cut.width, wanted.height / cut.height));
  const source = smallestSource(image.path, photo, scale);
  if (cut.width >= photo.width && cut.height >= photo.height) {
    return { imageResource: fileAddress(source.path), dimensions: source.size };
  }
  const across = pixelsOf(cut.left, cut.width, source.size.width / photo.width);
  const down = pixelsOf(cut.top, cut.height, source.size.height / photo.height);
  const dimensions = {
    width: Math.max(1, Math.round(cut.width * scale)),
    height: Math.max(1, Math.round(cut.height * scale)),
  };
  const imageResource = await cutters.run({
    path: source.path,
    left: across.start,
    top: down.start,
    width: across.length,
    height: down.length,
    target: dimensions,
  });
  return { imageResource, dimensions };
}

/** In pixels of the photo, whatever size it is known by. Where nothing is cut out, all is shown. */
function findCut(photo: Size, known: Size, { topLeft, bottomRight }: Rectangle): PhotoPart {
  const { scale, ...all } = knownPart(photo, known);
  const [width, height] = [bottomRight.x - topLeft.x, bottomRight.y - topLeft.y];
  if (width <= 0 || height <= 0) return all;
  return {
    left: all.left + topLeft.x * scale,
    top: all.top + topLeft.y * scale,
    width: width * scale,
    height: height * scale,
  };
}

/** Whole pixels of a copy, at least one. Their end is rounded, too, or they could reach beyond it. */
function pixelsOf(from: number, length: number, scale: number) {
  const end = Math.max(1, Math.round((from + length) * scale));
  const start = Math.min(Math.round(from * scale), end - 1);
  return { start, length: end - start };
}

function smallestSource(path: string, photo: Size, scale: number): Source {
  for (const copy of ['small', 'large'] as const) {
    const size = copySize(photo, copy);
    if (size.width >= Math.floor(photo.width * scale)) return { path: copyPath(path, copy), size };
  }
  return { path, size: photo };
}
