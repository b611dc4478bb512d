import { readFile, writeFile } from '../storage/files';
import { answerTasks } from '../workers/worker-protocol';
import { developPhoto } from './develop-photo';
import { copyPath, type Size } from './photo-copies';
import { readHeaderOf } from './photo-header';
import { readNote, withNote } from './photo-note';
import { pixelsToUnpack, withRoom } from './unpacking-room';

export interface RenewTask {
  readonly path: string;
  /** What the gallery takes for the size of a photo that was held on its side. */
  readonly size?: Size;
}

/**
 * Makes the copies of a photo anew if it has transparent places, or if it was forced into the shape in
 * which the camera stored it. Answers the size of a photo that has new ones.
 */
answerTasks(async ({ path, size }: RenewTask): Promise<Size | undefined> => {
  const file = await readFile(path);
  if (size && (await readHeaderOf(file))?.size.width !== size.width) return undefined;
  const note = await readNote(await readFile(copyPath(path, 'small')));
  const { large, small, facts } = await withRoom(await pixelsToUnpack(file), async () =>
    developPhoto(file, await file.arrayBuffer()),
  );
  if (!note || (!size && small.type === 'image/jpeg')) return undefined;
  const { width, height } = facts;
  await writeFile(copyPath(path, 'large'), large);
  await writeFile(copyPath(path, 'small'), withNote(small, { ...note, width, height }));
  return { width, height };
});
