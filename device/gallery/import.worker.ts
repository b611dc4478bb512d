import { OneAtATime } from '@/core/async/one-at-a-time';
import { writeFile } from '../storage/files';
import { answerTasks } from '../workers/worker-protocol';
import { developPhoto } from './develop-photo';
import type { KnownFacts, PhotoFacts } from './gallery-photo';
import { copyPath } from './photo-copies';
import { type PhotoNote, withNote } from './photo-note';
import { pixelsToUnpack, withRoom } from './unpacking-room';

export interface ImportTask extends Omit<PhotoNote, keyof PhotoFacts> {
  readonly file: File;
  /** Of a photo that was there before. */
  readonly known: KnownFacts | undefined;
}

/** Pixels take much room: while one photo is written to the disk, only one other is unpacked. */
const development = new OneAtATime();

answerTasks(async ({ file, known, ...place }: ImportTask): Promise<PhotoFacts> => {
  const { path } = place;
  const { content, large, small, facts } = await development.run(async () =>
    withRoom(await pixelsToUnpack(file), async () => developPhoto(file, await file.arrayBuffer())),
  );
  await Promise.all([writeFile(path, content), writeFile(copyPath(path, 'large'), large)]);
  // Comes last: whoever finds a small copy finds a whole photo.
  await writeFile(copyPath(path, 'small'), withNote(small, { ...place, ...facts, ...known }));
  return facts;
});
