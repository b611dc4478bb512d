import { newCanvas } from '../canvas';
import { decodePhoto } from '../gallery/decode-photo';
import type { Size } from '../gallery/photo-copies';
import { formatOf } from '../gallery/photo-format';
import { pixelsToUnpack, withRoom } from '../gallery/unpacking-room';
import { readFile } from '../storage/files';
import { answerTasks } from '../workers/worker-protocol';

export interface PrepareTask {
  readonly path: string;
  readonly targetSize: Size;
  /** From 0 to 100. */
  readonly jpgQuality: number;
}

answerTasks(async (task: PrepareTask): Promise<Blob> => {
  const file = await readFile(task.path);
  const { width, height } = task.targetSize;
  const pixels = Math.max(await pixelsToUnpack(file), width * height);
  return withRoom(pixels, () => preparePhoto(file, task));
});

/** Draws a photo upright, in the size and quality that the shop wants. */
async function preparePhoto(file: File, { targetSize, jpgQuality }: PrepareTask): Promise<Blob> {
  const { width, height } = targetSize;
  const bytes = await file.arrayBuffer();
  const type = formatOf(bytes) === 'image/png' ? 'image/png' : 'image/jpeg';
  const { picture } = await decodePhoto(file, bytes, (whole) =>
    Math.min(1, Math.max(width, height) / Math.max(whole.width, whole.height)),
  );
  try {
    const context = newCanvas(width, height);
    context.imageSmoothingQuality = 'high';
    context.drawImage(picture, 0, 0, width, height);
    return await context.canvas.convertToBlob({ type, quality: jpgQuality / 100 });
  } finally {
    picture.close();
  }
}
