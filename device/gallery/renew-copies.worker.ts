import { readFile, writeFile } from '../storage/files';
import { answerTasks } from '../workers/worker-protocol';
import { developPhoto } from './develop-photo';
import { copyPath, type Size } from './photo-copies';
import { readHeaderOf } from './photo-header';
import { readNote, withNote } from './photo-note';
import { pixelsToUnpack, withRoom } from './unpacking-room';

export interface RenewTask {
  readonly path: string;
  /** Of a photo that was held on its side: what the gallery knows, and its date once it is straight. */
  readonly squeezed?: Size & { readonly date: number };
}

/** Copies are made with their photo, except where an earlier build has straightened them. */
const MUCH_LATER = 60_000;

/**
 * Makes the copies of a photo anew if it has transparent places, or if it was forced into the shape in
 * which the camera stored it. Answers the size of a photo that has new ones.
 */
answerTasks(async ({ path, squeezed }: RenewTask): Promise<Size | undefined> => {
  const file = await readFile(path);
  const copy = await readFile(copyPath(path, 'small'));
  const isRenewed = copy.lastModified - file.lastModified > MUCH_LATER;
  if (squeezed && !isRenewed && (await readHeaderOf(file))?.size.width !== squeezed.width) {
    return undefined;
  }
  const note = await readNote(copy);
  const { large, small, facts } = await withRoom(await pixelsToUnpack(file), async () =>
    developPhoto(file, await file.arrayBuffer()),
  );
  if (!note || (!squeezed && small.type === 'image/jpeg')) return undefined;
  const { width, height } = facts;
  await writeFile(copyPath(path, 'large'), large);
  const date_added = squeezed?.date ?? note.date_added;
  const newNote = { ...note, width, height, date_added };
  await writeFile(copyPath(path, 'small'), withNote(small, newNote));
  return { width, height };
});
