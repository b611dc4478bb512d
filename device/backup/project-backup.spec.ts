import { importFiles } from '../gallery/import-photos';
import { findPhotos, removeAlbum } from '../gallery/photo-table';
import { closeDatabases, openDatabases, queryDatabase } from '../storage/database';
import { deleteFile, listFiles, readTextFile, writeFile } from '../storage/files';
import { damageDatabase, DATABASE_PAGE } from '../testing/damage-database';
import { drawFile } from '../testing/draw-file';
import { emptyFolder } from '../testing/empty-folder';
import { createBackup, openBackup } from './project-backup';
import { fillNewLists, hasUnsavedWork } from './project-lists';

const TABLES = ['PROJECT_REFERENCES_CACHE', 'PROJECT_PREVIEWS_CACHE'];

const forEachTable = (change: (table: string) => string) =>
  Promise.all(TABLES.map((table) => queryDatabase('designer', change(table))));

const projectIn = (text: string) => JSON.parse(text) as { readonly id: string };

describe('backup of projects', () => {
  beforeEach(async () => {
    await openDatabases();
    await forEachTable(
      (table) => `CREATE TABLE ${table} (entry_key TEXT PRIMARY KEY, entry_value TEXT)`,
    );
  });
  afterEach(async () => {
    await forEachTable((table) => `DROP TABLE IF EXISTS ${table}`);
    await closeDatabases();
    await emptyFolder('projects');
  });

  it('brings back what is missing and leaves alone what is there', async () => {
    const projects = ['one', 'two'].map((id) => ({ id, project: `${id} then`, preview: '{}' }));
    await openBackup(new Blob([JSON.stringify({ projects })]));
    const backup = await createBackup();
    await deleteFile('projects/one.lvproject');
    await writeFile('projects/two.lvproject', 'two now');

    expect(await openBackup(backup)).toEqual({ newProjects: 1, hasNewDesigns: false });

    expect(await readTextFile('projects/one.lvproject')).toBe('one then');
    expect(await readTextFile('projects/two.lvproject')).toBe('two now');
    const list = `SELECT entry_value FROM ${TABLES[0]} WHERE entry_key = 'ProjectIds'`;
    expect(await queryDatabase('designer', list)).toEqual([{ entry_value: '["one","two"]' }]);
    expect(await queryDatabase('designer', `SELECT * FROM ${TABLES[1]}`)).toEqual([]);
  });

  it('puts another version of a project beside it, once, and not what was only saved again or renamed', async () => {
    const version = (text: string, lastModifiedDate: string, name = 'Fjord') =>
      JSON.stringify({ id: 'one', name, text, lastModifiedDate, clientVersion: lastModifiedDate });
    const open = (project: string) =>
      openBackup(new Blob([JSON.stringify({ projects: [{ id: 'one', project }] })]));
    await open(version('old', 'Monday'));
    expect(await open(version('old', 'Tuesday', 'Sea'))).toMatchObject({ newProjects: 0 });
    expect(await open(version('new', 'Friday'))).toMatchObject({ newProjects: 1 });
    expect(await open(version('new', 'Friday'))).toMatchObject({ newProjects: 0 });

    const paths = (await listFiles('projects')).filter((path) => path !== 'projects/one.lvproject');
    const [path = ''] = paths;
    expect(paths).toEqual([`projects/${projectIn(await readTextFile(path)).id}.lvproject`]);
    expect(await readTextFile('projects/one.lvproject')).toBe(version('old', 'Monday'));
    expect(projectIn(await readTextFile(path))).toMatchObject({
      name: 'Sicherung von Fjord',
      text: 'new',
    });

    await writeFile(path, version('newer', 'Saturday'));
    expect(await open(version('new', 'Friday'))).toMatchObject({ newProjects: 1 });
    expect(await open(version('new', 'Friday'))).toMatchObject({ newProjects: 0 });
  });

  it('replaces what is damaged, and brings what comes before a damaged place of its own', async () => {
    const projects = ['one', 'two'].map((id) => ({ id, project: JSON.stringify({ id }) }));
    await openBackup(new Blob([JSON.stringify({ projects })]));
    const backup = await createBackup();
    await writeFile('projects/one.lvproject', '{"id":"on');
    await deleteFile('projects/two.lvproject');

    await expect(openBackup(backup.slice(0, -9))).rejects.toThrow();
    expect(await readTextFile('projects/one.lvproject')).toBe('{"id":"one"}');
    expect(await openBackup(backup)).toMatchObject({ newProjects: 1 });
    expect(await readTextFile('projects/two.lvproject')).toBe('{"id":"two"}');
    await expect(openBackup(new Blob())).rejects.toThrow();
  });

  it('shows the photos of its projects, though others of their name have come before', async () => {
    const draw = (width: number) => drawFile('IMG_0001.jpg', width, 600);
    const [sea, hut, fjord] = [await draw(900), await draw(500), await draw(700)];
    const paths = await importFiles([sea, hut, fjord]);
    const project = JSON.stringify({ resources: paths.map((url) => ({ url })) });
    await openBackup(new Blob([JSON.stringify({ projects: [{ id: 'one', project }] })]));
    await queryDatabase('device', 'UPDATE photos SET lat = 47.123');
    await removeAlbum('Camera');
    const backup = await createBackup();
    expect(await backup.text()).not.toContain('47.123');
    await deleteFile('projects/one.lvproject');
    await queryDatabase('device', 'DELETE FROM photos');

    for (const photo of [await draw(800), hut, sea]) await importFiles([photo]);
    await openBackup(backup);
    const { resources } = JSON.parse(await readTextFile('projects/one.lvproject')) as {
      resources: { url: string }[];
    };
    const widths = async () => {
      const photos = await Promise.all(resources.map(({ url }) => findPhotos([url])));
      return photos.map(([photo]) => photo?.width);
    };
    expect(await widths()).toEqual([900, 500, undefined]);
    await importFiles([new File([fjord], 'Fjord.jpg', { type: fjord.type })]);
    expect(await widths()).toEqual([900, 500, 700]);
    await queryDatabase('device', 'DELETE FROM photos');
  });

  it('knows again which photos projects show whose table was damaged, and lets no other one stand in for them', async () => {
    const draw = (width: number) => drawFile('IMG_0002.jpg', width, 600);
    const paths = await importFiles([await draw(910)]);
    const project = JSON.stringify({ resources: paths.map((url) => ({ url })) });
    await openBackup(new Blob([JSON.stringify({ projects: [{ id: 'one', project }] })]));
    const backup = await createBackup();
    await removeAlbum('Camera');
    await closeDatabases();
    await damageDatabase('device', 0);
    await openDatabases();

    expect(await importFiles([await draw(810)])).not.toEqual(paths);
    expect(await openBackup(backup)).toMatchObject({ newProjects: 0 });
    expect(await importFiles([await draw(910)])).toEqual(paths);
    await removeAlbum('Camera');
    await queryDatabase('device', 'DELETE FROM photos');
  });

  it('knows photos again that come back after the browser’s data were deleted under an open project', async () => {
    const draw = (width: number) => drawFile('IMG_0003.jpg', width, 600);
    const [path = ''] = await importFiles([await draw(920)]);
    const [photo] = await findPhotos([path]);
    const dateCreated = new Date((photo?.date_added ?? 0) * 1000);
    const shown = { url: path, dateCreated, originalWidth: 920, originalHeight: 600 };
    await removeAlbum('Camera');
    await queryDatabase('device', 'DROP TABLE photos');
    await writeFile('projects/one.lvproject', JSON.stringify({ resources: [shown] }));

    expect(await importFiles([await draw(820)])).toEqual(['/DCIM/Camera/IMG_0003_2.jpg']);
    expect(await importFiles([await draw(920)])).toEqual([path]);
    expect(await findPhotos([path])).toEqual([photo]);
    expect(await importFiles([await draw(920)])).toEqual([path]);
    await removeAlbum('Camera');
    await queryDatabase('device', 'DELETE FROM photos');
  });

  it('refuses a photo that would take the place of another file', async () => {
    const photo = { path: '/projects/one.lvproject', origin: 'a', album: 'a', title: 'a' };
    const photos = [{ ...photo, size: 1, date_added: 1 }];
    await expect(
      openBackup(new Blob([JSON.stringify({ projects: [], photos })])),
    ).rejects.toThrow();
  });

  it('takes designs of the customer along', async () => {
    const path = 'custom-designs/1-BOOK-page.json';
    await writeFile(path, '{}');
    const backup = await createBackup();
    await deleteFile(path);

    expect(await openBackup(backup)).toEqual({ newProjects: 0, hasNewDesigns: true });
    expect(await readTextFile(path)).toBe('{}');
    await emptyFolder('custom-designs');
  });

  it('lists what an attempt that was broken off has left', async () => {
    await writeFile('projects/one.lvproject', 'one');
    const file = new Blob([JSON.stringify({ projects: [{ id: 'one', project: 'one' }] })]);

    expect(await openBackup(file)).toMatchObject({ newProjects: 1 });
    expect(await openBackup(file)).toMatchObject({ newProjects: 0 });
  });

  it.each([
    ['cannot be opened', DATABASE_PAGE],
    ['is unreadable inside', 2 * DATABASE_PAGE],
  ])('lists the projects again after the database %s', async (_, from) => {
    await openBackup(new Blob([JSON.stringify({ projects: [{ id: 'one', project: '{}' }] })]));
    await writeFile('projects/autosave.lvproject', '{"id":"three"}');
    await closeDatabases();
    await damageDatabase('designer', from);
    await openDatabases();
    await expect(createBackup()).rejects.toThrow();

    await closeDatabases();
    await openDatabases();
    await fillNewLists();

    const lists = await queryDatabase('designer', `SELECT * FROM ${TABLES[0]} ORDER BY entry_key`);
    expect(lists.map((row) => Object.values(row))).toEqual([
      ['Autosave', '{"id":"three","fullPath":"autosave.lvproject"}'],
      ['ProjectIds', '["one"]'],
      ['one', '{"id":"one","fullPath":"one.lvproject"}'],
    ]);
  });

  it('leaves out the rest of an autosave whose project was saved after it', async () => {
    await writeFile('projects/autosave.lvproject', '{"id":"one"}');
    await writeFile('projects/one.lvproject', '{}');
    await queryDatabase('designer', `DROP TABLE ${TABLES[0]}`);

    await fillNewLists();

    const list = `SELECT entry_key FROM ${TABLES[0]} ORDER BY entry_key`;
    expect(await queryDatabase('designer', list)).toEqual([
      { entry_key: 'ProjectIds' },
      { entry_key: 'one' },
    ]);
  });

  it.each([
    ['{"id":"one"}', true],
    ['{"id":"one","isSaved":true}', false],
  ])('knows whether %s is unsaved work', async (autosave, isUnsaved) => {
    await writeFile('projects/autosave.lvproject', autosave);
    await queryDatabase('designer', `DROP TABLE ${TABLES[0]}`);
    await fillNewLists();
    expect(await hasUnsavedWork()).toBe(isUnsaved);
  });

  it('finds all projects though their list is damaged', async () => {
    for (const id of ['one', 'two']) await writeFile(`projects/${id}.lvproject`, id);
    await queryDatabase('designer', `INSERT INTO ${TABLES[0]} VALUES ('ProjectIds', '{')`);
    const backup = await (await createBackup()).text();
    expect(backup).toContain('{"id":"one","project":"one"}');
    expect(backup).toContain('{"id":"two","project":"two"}');
  });

  it.each(['../tenants', 'Autosave', 'autosave', 'ProjectIds'])('refuses the id %s', async (id) => {
    const projects = [{ id, project: '' }];
    await expect(openBackup(new Blob([JSON.stringify({ projects })]))).rejects.toThrow();
  });
});
