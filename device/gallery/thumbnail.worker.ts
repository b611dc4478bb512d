import { newCanvas } from '../canvas';
import { readFile } from '../storage/files';
import { answerTasks } from '../workers/worker-protocol';
import { type DecodedPhoto, decodePhoto } from './decode-photo';
import type { ThumbnailTask } from './thumbnail-task';

/** Whoever moves a photo in its frame asks for the same photo again and again. */
let latest: { readonly path: string; readonly photo: Promise<DecodedPhoto> } | undefined;

answerTasks(async ({ path, left, top, width, height, target }: ThumbnailTask) => {
  const { picture } = await openPhoto(path);
  const context = newCanvas(target.width, target.height);
  context.imageSmoothingQuality = 'medium';
  context.drawImage(picture, left, top, width, height, 0, 0, target.width, target.height);
  const thumbnail = await context.canvas.convertToBlob({ type: 'image/jpeg', quality: 0.86 });
  return new FileReaderSync().readAsDataURL(thumbnail);
});

function openPhoto(path: string): Promise<DecodedPhoto> {
  if (latest?.path === path) return latest.photo;
  latest?.photo.then(({ picture }) => picture.close()).catch(() => undefined);
  const opened = { path, photo: readPhoto(path) };
  latest = opened;
  // A photo that could not be read may be readable the next time.
  opened.photo.catch(() => {
    if (latest === opened) latest = undefined;
  });
  return opened.photo;
}

async function readPhoto(path: string): Promise<DecodedPhoto> {
  const file = await readFile(path);
  return decodePhoto(file, await file.arrayBuffer(), () => 1);
}
