import { answerTasks } from '../workers/worker-protocol';
import { UNFINISHED_FOLDER } from './files';
import { type FillTask, writeAtOnce } from './fill-file';

answerTasks(async ({ name, content }: FillTask) => {
  const root = await navigator.storage.getDirectory();
  const unfinished = await root.getDirectoryHandle(UNFINISHED_FOLDER);
  await writeAtOnce(await unfinished.getFileHandle(name), content);
});
