import { deleteFile, listFiles, listFolders } from '../storage/files';

/** Deletes what earlier tests have left in a folder and in those below it. */
export async function emptyFolder(path: string): Promise<void> {
  for (const folder of await listFolders(path)) await emptyFolder(folder);
  for (const file of await listFiles(path)) await deleteFile(file);
}
