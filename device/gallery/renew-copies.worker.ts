import { readFile, writeFile } from '../storage/files';
import { answerTasks } from '../workers/worker-protocol';
import { developPhoto } from './develop-photo';
import { copyPath } from './photo-copies';
import { readNote, withNote } from './photo-note';
import { pixelsToUnpack, withRoom } from './unpacking-room';

/** Makes the copies of a photo anew if it has transparent places. */
answerTasks(async (path: string): Promise<void> => {
  const note = await readNote(await readFile(copyPath(path, 'small')));
  const file = await readFile(path);
  const { large, small } = await withRoom(await pixelsToUnpack(file), async () =>
    developPhoto(file, await file.arrayBuffer()),
  );
  if (!note || small.type === 'image/jpeg') return;
  await writeFile(copyPath(path, 'large'), large);
  await writeFile(copyPath(path, 'small'), withNote(small, note));
});
