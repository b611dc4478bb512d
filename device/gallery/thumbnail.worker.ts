import { readFile } from '../storage/files';
import { answerTasks } from '../workers/worker-protocol';
import { type DecodedPhoto, decodePhoto } from './decode-photo';
import { drawPhotoPart } from './draw-part';
import { formatOf } from './photo-format';
import type { ThumbnailTask } from './thumbnail-task';
import { canBeTransparent, hasTransparentPixels, shownFormat } from './transparency';
import { pixelsToUnpack, withRoom } from './unpacking-room';

interface OpenPhoto extends DecodedPhoto {
  /** Whether some of it may be transparent. */
  readonly alpha: boolean;
}

/** Whoever moves a photo in its frame asks for the same photo again and again. */
let latest: OpenedPhoto | undefined;

interface OpenedPhoto {
  readonly path: string;
  /** How much of the photo's own width the picture has at least. */
  readonly share: number;
  readonly photo: Promise<OpenPhoto>;
}

answerTasks(async ({ path, target, ...part }: ThumbnailTask) => {
  const share = Math.min(1, Math.max(target.width / part.width, target.height / part.height));
  const photo = await openPhoto(path, share);
  const { alpha } = photo;
  const context = drawPhotoPart(photo, part, target, { alpha, quality: 'medium' });
  const type = shownFormat(alpha && hasTransparentPixels(context));
  const thumbnail = await context.canvas.convertToBlob({ type, quality: 0.86 });
  return new FileReaderSync().readAsDataURL(thumbnail);
});

function openPhoto(path: string, share: number): Promise<OpenPhoto> {
  if (latest?.path === path && latest.share >= share) return latest.photo;
  latest?.photo.then(({ picture }) => picture.close()).catch(() => undefined);
  const opened = { path, share, photo: readPhoto(path, share) };
  latest = opened;
  // A photo that could not be read may be readable the next time.
  opened.photo.catch(() => {
    if (latest === opened) latest = undefined;
  });
  return opened.photo;
}

async function readPhoto(path: string, share: number): Promise<OpenPhoto> {
  const file = await readFile(path);
  return withRoom(await pixelsToUnpack(file, share), async () => {
    const bytes = await file.arrayBuffer();
    const alpha = canBeTransparent(formatOf(bytes));
    return { ...(await decodePhoto(file, bytes, () => share)), alpha };
  });
}
