import { closeDatabases, openDatabases, queryDatabase } from '../storage/database';
import { drawFile } from '../testing/draw-file';
import { importFiles } from './import-photos';
import { openPhotoTable } from './open-photo-table';
import { listAlbumPhotos, listAlbums, removeAlbum } from './photo-table';

/** The pool puts a header before the database, and the database has its pages after each other. */
const PAGE = 4096;

/** Writes rubbish into the file that holds the device's database. */
async function damageDatabase(from: number): Promise<void> {
  const root = await navigator.storage.getDirectory();
  const pool = await (await root.getDirectoryHandle('database')).getDirectoryHandle('.opaque');
  for await (const handle of pool.values()) {
    if (!(handle instanceof FileSystemFileHandle)) continue;
    const file = await handle.getFile();
    const name = await file.slice(0, 8).text();
    if (name !== '/device\0') continue;
    const stream = await handle.createWritable({ keepExistingData: true });
    await stream.write({
      type: 'write',
      position: from,
      data: new Uint8Array(file.size - from).fill(7),
    });
    await stream.close();
  }
}

describe('table of photos', () => {
  beforeAll(() => openDatabases());
  afterEach(async () => {
    for (const { id } of await listAlbums()) await removeAlbum(id);
    await queryDatabase('device', 'DELETE FROM photos');
  });
  afterAll(() => closeDatabases());

  it.each([
    ['the pool has lost it', 0],
    ['it cannot be opened', PAGE],
    ['only its tables are unreadable', 2 * PAGE],
  ])('is written again from the photos after damage: %s', async (_, from) => {
    await importFiles([await drawFile('sea.jpg', 90, 60), await drawFile('hut.png', 60, 40)]);
    const photos = await listAlbumPhotos('Camera');
    await closeDatabases();
    await damageDatabase(from);
    await openDatabases();

    expect(await listAlbumPhotos('Camera')).toEqual(photos);
    await importFiles([await drawFile('sea.jpg', 90, 60)]);
    expect(await listAlbumPhotos('Camera')).toHaveLength(2);
  });

  it('opens on a disk that has no room even for tidying up', async () => {
    await importFiles([await drawFile('sea.jpg', 90, 60)]);
    await queryDatabase(
      'device',
      "INSERT INTO photos (path, origin, state, album, title) VALUES ('/a', 'a', 'importing', 'Camera', 'a')",
    );
    await queryDatabase('device', 'PRAGMA query_only = 1');

    await openPhotoTable();

    expect(await listAlbumPhotos('Camera')).toHaveLength(1);
    await queryDatabase('device', 'PRAGMA query_only = 0');
  });
});
