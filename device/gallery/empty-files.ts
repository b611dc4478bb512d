import { readFile } from '../storage/files';

/** Nothing empties a file while the page is open, so it is looked at once. */
const filled = new Set<string>();

/** Those of these photos that are only names: the power went before their content was on the disk. */
export async function findEmptyFiles(paths: readonly string[]): Promise<ReadonlySet<string>> {
  const empty = new Set<string>();
  const look = async (path: string): Promise<void> => {
    // Whatever else keeps a file from being read may pass.
    const file = await readFile(path).catch(() => undefined);
    if (file) (file.size === 0 ? empty : filled).add(path);
  };
  await Promise.all(paths.filter((path) => !filled.has(path)).map(look));
  return empty;
}
