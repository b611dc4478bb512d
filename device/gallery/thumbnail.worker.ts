import { readFile } from '../storage/files';
import { answerTasks } from '../workers/worker-protocol';
import type { ThumbnailTask } from './thumbnail-task';

answerTasks(async ({ path, left, top, width, height, target }: ThumbnailTask) => {
  const photo = await createImageBitmap(await readFile(path), left, top, width, height, {
    resizeWidth: target.width,
    resizeHeight: target.height,
    resizeQuality: 'medium',
  });
  const canvas = new OffscreenCanvas(target.width, target.height);
  canvas.getContext('2d')?.drawImage(photo, 0, 0);
  photo.close();
  const thumbnail = await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.86 });
  return new FileReaderSync().readAsDataURL(thumbnail);
});
