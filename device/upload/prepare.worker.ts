import { newCanvas } from '../canvas';
import { decodePhoto } from '../gallery/decode-photo';
import { knownPart } from '../gallery/known-size';
import type { Size } from '../gallery/photo-copies';
import { readPhotoExif } from '../gallery/photo-exif';
import { formatOf } from '../gallery/photo-format';
import { isTooLarge, readHeaderOf } from '../gallery/photo-header';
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
  if (task.useOriginalImage && (await canBeSent(file, task.originalSize))) return file;
  const { width, height } = task.targetSize;
  const pixels = Math.max(await pixelsToUnpack(file), width * height);
  return withRoom(pixels, () => preparePhoto(file, task));
});

/** The shop reads not every size, and of an original it shows more than a project that knows less. */
async function canBeSent(file: File, known: Size): Promise<boolean> {
  if (isTooLarge(known)) return false;
  const stored = (await readHeaderOf(file))?.size;
  const { orientation } = await readPhotoExif(await file.arrayBuffer());
  return orientation < 5 || known.width === known.height || stored?.width !== known.width;
}

/** Draws a photo upright, in the size and quality that the shop wants. */
async function preparePhoto(
  file: File,
  { originalSize, targetSize: { width, height }, jpgQuality }: PrepareTask,
): Promise<Blob> {
  const bytes = await file.arrayBuffer();
  const type = formatOf(bytes) === 'image/png' ? 'image/png' : 'image/jpeg';
  const { picture, size } = await decodePhoto(file, bytes, (whole) => {
    const part = knownPart(whole, originalSize);
    return Math.min(1, Math.max(width, height) / Math.max(part.width, part.height));
  });
  try {
    const part = knownPart(size, originalSize);
    const across = picture.width / size.width;
    const down = picture.height / size.height;
    const cut = [
      part.left * across,
      part.top * down,
      part.width * across,
      part.height * down,
    ] as const;
    const context = newCanvas(width, height);
    context.imageSmoothingQuality = 'high';
    context.drawImage(picture, ...cut, 0, 0, width, height);
    return await context.canvas.convertToBlob({ type, quality: jpgQuality / 100 });
  } finally {
    picture.close();
  }
}
