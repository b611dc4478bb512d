import { canvasHolds, limitToCanvas } from '../canvas';
import { decodePhoto } from '../gallery/decode-photo';
import { drawPhotoPart } from '../gallery/draw-part';
import { knownPart } from '../gallery/known-size';
import type { Size } from '../gallery/photo-copies';
import { readPhotoExif } from '../gallery/photo-exif';
import { formatOf } from '../gallery/photo-format';
import { hasPrintersProfile, isTooLarge, readHeader } from '../gallery/photo-header';
import { pixelsToUnpack, withRoom } from '../gallery/unpacking-room';
import { readFile } from '../storage/files';
import { answerTasks } from '../workers/worker-protocol';

export interface PrepareTask {
  readonly path: string;
  /** By which the project knows the photo. */
  readonly originalSize: Size;
  readonly targetSize: Size;
  /** From 0 to 100. */
  readonly jpgQuality: number;
  readonly useOriginalImage: boolean;
}

answerTasks(async (task: PrepareTask): Promise<Blob> => {
  const file = await readFile(task.path);
  if (await isSentAsItIs(file, task)) return file;
  const { width, height } = task.targetSize;
  const pixels = Math.max(await pixelsToUnpack(file), width * height);
  return withRoom(pixels, () => preparePhoto(file, task));
});

/** The shop takes no larger file. */
const MOST_BYTES = 2 ** 28;

/** The shop can't read every size, and an original shows more than a project that knows less of it. */
async function isSentAsItIs(
  file: File,
  { originalSize, targetSize, useOriginalImage }: PrepareTask,
): Promise<boolean> {
  if (isTooLarge(originalSize) || file.size > MOST_BYTES) return false;
  const bytes = await file.arrayBuffer();
  const canBeDrawn = canvasHolds(targetSize) && !hasPrintersProfile(bytes);
  if (!useOriginalImage && canBeDrawn) return false;
  const stored = readHeader(bytes)?.size;
  const { orientation } = await readPhotoExif(bytes);
  const { width, height } = originalSize;
  return orientation < 5 || width === height || stored?.width !== width;
}

/** Draws a photo upright, in the size and quality that the shop wants. */
async function preparePhoto(
  file: File,
  { originalSize, targetSize, jpgQuality }: PrepareTask,
): Promise<Blob> {
  const target = limitToCanvas(targetSize);
  const bytes = await file.arrayBuffer();
  // What is too large a file as a PNG would be one again.
  const alpha = formatOf(bytes) === 'image/png' && file.size <= MOST_BYTES;
  const photo = await decodePhoto(file, bytes, (whole) => {
    const part = knownPart(whole, originalSize);
    return Math.min(1, Math.max(target.width / part.width, target.height / part.height));
  });
  try {
    const part = knownPart(photo.size, originalSize);
    const { canvas } = drawPhotoPart(photo, part, target, { alpha });
    const type = alpha ? 'image/png' : 'image/jpeg';
    return await canvas.convertToBlob({ type, quality: jpgQuality / 100 });
  } finally {
    photo.picture.close();
  }
}
