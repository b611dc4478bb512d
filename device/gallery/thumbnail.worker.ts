import { newCanvas } from '../canvas';
import { readFile } from '../storage/files';
import { answerTasks } from '../workers/worker-protocol';
import { type DecodedPhoto, decodePhoto } from './decode-photo';
import { formatOf } from './photo-format';
import type { ThumbnailTask } from './thumbnail-task';
import { canBeTransparent, hasTransparentPixels, shownFormat } from './transparency';

interface OpenPhoto extends DecodedPhoto {
  /** Whether some of it may be transparent. */
  readonly alpha: boolean;
}

/** Whoever moves a photo in its frame asks for the same photo again and again. */
let latest: { readonly path: string; readonly photo: Promise<OpenPhoto> } | undefined;

answerTasks(async ({ path, left, top, width, height, target }: ThumbnailTask) => {
  const { picture, alpha } = await openPhoto(path);
  const context = newCanvas(target.width, target.height, { alpha });
  context.imageSmoothingQuality = 'medium';
  context.drawImage(picture, left, top, width, height, 0, 0, target.width, target.height);
  const type = shownFormat(alpha && hasTransparentPixels(context));
  const thumbnail = await context.canvas.convertToBlob({ type, quality: 0.86 });
  return new FileReaderSync().readAsDataURL(thumbnail);
});

function openPhoto(path: string): Promise<OpenPhoto> {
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

async function readPhoto(path: string): Promise<OpenPhoto> {
  const file = await readFile(path);
  const bytes = await file.arrayBuffer();
  const alpha = canBeTransparent(formatOf(bytes));
  return { ...(await decodePhoto(file, bytes, () => 1)), alpha };
}
