import { answerTasks } from '../workers/worker-protocol';
import { readPhotoExif } from './photo-exif';

answerTasks(async (photo: File) => (await readPhotoExif(await photo.arrayBuffer())).taken);
