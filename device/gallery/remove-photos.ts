import { executeSet } from '../storage/database';
import { deleteFile } from '../storage/files';
import { copyPath } from './photo-copies';

/**
 * The next start finishes what a killed tab leaves of this. On a full disk the first mark may fail:
 * there is room for the second one when the files have gone.
 */
export async function removePhotos(paths: readonly string[]): Promise<void> {
  if (paths.length === 0) return;
  await markPhotos(paths, 'removing').catch(() => undefined);
  const files = paths.flatMap((path) => [copyPath(path, 'small'), copyPath(path, 'large'), path]);
  await Promise.allSettled(files.map(deleteFile));
  await markPhotos(paths, 'removed');
}

const markPhotos = (paths: readonly string[], state: string): Promise<number> =>
  executeSet('device', [
    {
      statement: 'UPDATE photos SET state = ? WHERE path IN (SELECT value FROM json_each(?))',
      values: [state, JSON.stringify(paths)],
    },
  ]);
