import type { DatabaseName } from '../storage/database';

/** The pool puts a page of its own before the first one of the database. */
export const DATABASE_PAGE = 4096;

/** Writes rubbish into the file of a closed database, from a place to its end. */
export async function damageDatabase(name: DatabaseName, from: number): Promise<void> {
  const root = await navigator.storage.getDirectory();
  const pool = await (await root.getDirectoryHandle('database')).getDirectoryHandle('.opaque');
  for await (const handle of pool.values()) {
    if (!(handle instanceof FileSystemFileHandle)) continue;
    const file = await handle.getFile();
    if ((await file.slice(0, name.length + 2).text()) !== `/${name}\0`) continue;
    const stream = await handle.createWritable({ keepExistingData: true });
    const data = new Uint8Array(file.size - from).fill(7);
    await stream.write({ type: 'write', position: from, data });
    await stream.close();
  }
}
