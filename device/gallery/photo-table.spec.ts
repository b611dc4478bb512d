import { closeDatabases, openDatabases, queryDatabase } from '../storage/database';
import { deleteFile, listFiles, listFolders, readFile } from '../storage/files';
import { damageDatabase, DATABASE_PAGE } from '../testing/damage-database';
import { drawFile, drawLogo } from '../testing/draw-file';
import { noteInJpeg } from '../samples/jpeg-exif';
import { importFiles } from './import-photos';
import { openPhotoTable } from './open-photo-table';
import { listAlbumPhotos, listAlbums, removeAlbum } from './photo-table';

describe('table of photos', () => {
  beforeAll(async () => {
    await openDatabases();
    // The copies hold notes, from which the photos of earlier tests would come back. Their folders
    // stay: the importing workers go on writing into those that they know.
    const albums = await listFolders('copies/small/DCIM');
    for (const copy of (await Promise.all(albums.map(listFiles))).flat()) await deleteFile(copy);
  });
  afterEach(async () => {
    for (const { id } of await listAlbums()) await removeAlbum(id);
    await queryDatabase('device', 'DELETE FROM photos');
  });
  afterAll(() => closeDatabases());

  it.each([
    ['the pool has lost it', 0],
    ['it cannot be opened', DATABASE_PAGE],
    ['only its tables are unreadable', 2 * DATABASE_PAGE],
  ])('is written again from the photos after damage: %s', async (_, from) => {
    await importFiles([await drawFile('sea.jpg', 90, 60), await drawLogo('logo.png')]);
    const photos = await listAlbumPhotos('Camera');
    expect(photos).toHaveLength(2);
    await closeDatabases();
    await damageDatabase('device', from);
    await openDatabases();

    expect(await listAlbumPhotos('Camera')).toEqual(photos);
    await importFiles([await drawFile('sea.jpg', 90, 60)]);
    expect(await listAlbumPhotos('Camera')).toHaveLength(2);
  });

  it('finds photos of earlier times again by name and size', async () => {
    const sea = await drawFile('sea.jpg', 90, 60);
    await importFiles([sea]);
    const photos = await listAlbumPhotos('Camera');
    await removeAlbum('Camera');
    await queryDatabase('device', 'DROP INDEX photos_of_content');
    await queryDatabase('device', 'ALTER TABLE photos DROP COLUMN content');
    await openPhotoTable();
    await importFiles([new File([sea], 'sea.jpg', { type: sea.type })]);

    expect(await listAlbumPhotos('Camera')).toEqual(photos);
  });

  it.each([
    ['once more', () => Promise.resolve()],
    ['after it was removed', () => removeAlbum('Camera')],
  ])('gives a photo with the day of its file its own when it is added %s', async (_, prepare) => {
    const taken = new Date(2025, 6, 12, 9, 20, 31);
    const jpeg = noteInJpeg(await drawFile('sea.jpg', 90, 60), { taken });
    const lastModified = Date.UTC(2026, 0, 1) + 7;
    const photo = new File([jpeg], 'sea.heic', { type: 'image/heic', lastModified });
    await importFiles([photo]);
    const date_known = Math.floor(lastModified / 1000);
    await queryDatabase('device', 'UPDATE photos SET date_added = ?', [date_known]);
    const [before] = await listAlbumPhotos('Camera');
    await prepare();
    for (let time = 0; time < 2; time++) await importFiles([photo]);

    const date_added = taken.getTime() / 1000;
    const corrected = [{ ...before, date_added, date_known }];
    expect(await listAlbumPhotos('Camera')).toEqual(corrected);
    await removeAlbum('Camera');
    await importFiles([photo]);
    await closeDatabases();
    await damageDatabase('device', 0);
    await openDatabases();
    expect(await listAlbumPhotos('Camera')).toEqual(corrected);
  });

  it('keeps photos that are added again while their album is still being removed', async () => {
    const sea = await drawFile('sea.jpg', 90, 60);
    await importFiles([sea]);
    const photos = await listAlbumPhotos('Camera');
    await Promise.all([removeAlbum('Camera'), importFiles([sea])]);

    expect(await listAlbumPhotos('Camera')).toEqual(photos);
    await expect(readFile('/DCIM/Camera/sea.jpg')).resolves.toBeInstanceOf(File);
  });

  it('opens on a disk that has no room even for tidying up, and takes photos when it has', async () => {
    await importFiles([await drawFile('sea.jpg', 90, 60)]);
    await queryDatabase(
      'device',
      "INSERT INTO photos (path, origin, state, album, title) VALUES ('/a', 'a', 'importing', 'Camera', 'a')",
    );
    await queryDatabase('device', 'DROP INDEX photos_of_content');
    await queryDatabase('device', 'ALTER TABLE photos DROP COLUMN content');
    await queryDatabase('device', 'ALTER TABLE photos DROP COLUMN date_known');
    await queryDatabase('device', 'PRAGMA query_only = 1');

    await openPhotoTable();

    expect(await listAlbumPhotos('Camera')).toHaveLength(1);
    await queryDatabase('device', 'PRAGMA query_only = 0');
    await importFiles([await drawFile('hut.jpg', 60, 90)]);
    expect(await listAlbumPhotos('Camera')).toHaveLength(2);
  });
});
