import { closeDatabases, openDatabases, queryDatabase } from '../storage/database';
import { deleteFile, deleteFolder, readTextFile, writeFile } from '../storage/files';
import { damageDatabase, DATABASE_PAGE } from '../testing/damage-database';
import { createBackup, openBackup } from './project-backup';
import { fillNewLists } from './project-lists';

const TABLES = ['PROJECT_REFERENCES_CACHE', 'PROJECT_PREVIEWS_CACHE'];

const forEachTable = (change: (table: string) => string) =>
  Promise.all(TABLES.map((table) => queryDatabase('designer', change(table))));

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
    await deleteFolder('projects');
  });

  it('brings back what is missing and leaves alone what is there', async () => {
    const projects = ['one', 'two'].map((id) => ({ id, project: `${id} then`, preview: '{}' }));
    await openBackup(new Blob([JSON.stringify({ projects })]));
    const backup = await createBackup();
    await deleteFile('projects/one.lvproject');
    await writeFile('projects/two.lvproject', 'two now');

    expect(await openBackup(backup)).toBe(1);

    expect(await readTextFile('projects/one.lvproject')).toBe('one then');
    expect(await readTextFile('projects/two.lvproject')).toBe('two now');
    const list = `SELECT entry_value FROM ${TABLES[0]} WHERE entry_key = 'ProjectIds'`;
    expect(await queryDatabase('designer', list)).toEqual([{ entry_value: '["one","two"]' }]);
  });

  it('takes designs of the customer along', async () => {
    const path = 'custom-designs/1-BOOK-page.json';
    await writeFile(path, '{}');
    const backup = await createBackup();
    await deleteFile(path);

    await openBackup(backup);

    expect(await readTextFile(path)).toBe('{}');
    await deleteFolder('custom-designs');
  });

  it('lists what an attempt that was broken off has left', async () => {
    await writeFile('projects/one.lvproject', 'one');
    const projects = [{ id: 'one', project: 'one' }];

    expect(await openBackup(new Blob([JSON.stringify({ projects })]))).toBe(1);
    expect(await openBackup(new Blob([JSON.stringify({ projects })]))).toBe(0);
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

  it('refuses names that lead elsewhere', async () => {
    const projects = [{ id: '../tenants', project: '', preview: '' }];
    await expect(openBackup(new Blob([JSON.stringify({ projects })]))).rejects.toThrow();
  });
});
