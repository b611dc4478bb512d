import { DeviceErrorCode } from '../errors';
import { loseFiles, startWorkersThatLoseFiles } from '../testing/lose-files';
import { WorkerLine } from '../workers/worker-line';
import {
  closeDatabases,
  executeSet,
  openDatabases,
  queryDatabase,
  restDatabases,
  wakeDatabases,
} from './database';
import type { DatabaseCall } from './database-protocol';
import { writeFile } from './files';
import { setStorageOwner } from './storage-owner';

const createTable = (name: string) =>
  queryDatabase('device', `CREATE TABLE ${name} (entry_key TEXT PRIMARY KEY, entry_value TEXT)`);

const insert = (key: string, value: string | null) => ({
  statement: 'INSERT INTO spec VALUES (?, ?)',
  values: [key, value],
});

describe('device databases', () => {
  beforeEach(async () => {
    await openDatabases();
    await createTable('spec');
  });
  afterEach(async () => {
    await openDatabases();
    await queryDatabase('device', 'DROP TABLE spec');
  });

  afterAll(() => closeDatabases());

  it('runs calls in the order they are made, without waiting between them', async () => {
    const calls = [
      executeSet('device', [insert('a', 'first')]),
      queryDatabase('device', 'SELECT entry_value FROM spec'),
      queryDatabase('device', 'DELETE FROM spec'),
      queryDatabase('device', 'SELECT entry_value FROM spec'),
    ];

    expect(await Promise.all(calls)).toEqual([1, [{ entry_value: 'first' }], [], []]);
  });

  it('tells an empty text from no value', async () => {
    await executeSet('device', [insert('empty', ''), insert('none', null)]);

    expect(await queryDatabase('device', 'SELECT * FROM spec ORDER BY entry_key')).toEqual([
      { entry_key: 'empty', entry_value: '' },
      { entry_key: 'none', entry_value: null },
    ]);
  });

  it('runs a set whole or not at all', async () => {
    await expect(executeSet('device', [insert('a', '1'), insert('a', '2')])).rejects.toThrow();

    expect(await queryDatabase('device', 'SELECT * FROM spec')).toEqual([]);
  });

  it('still has everything it answered when it was killed at that moment', async () => {
    await closeDatabases();
    const killed = startDatabase();
    await killed.run({ type: 'open' });
    for (let key = 0; key < 50; key += 1) {
      await killed.run({ type: 'execute', database: 'device', set: [insert(`${key}`, 'kept')] });
    }
    killed.close();

    await openDatabases();
    const rows = await queryDatabase('device', 'SELECT count(*) AS count FROM spec');
    expect(rows).toEqual([{ count: 50 }]);
  });

  it.each([0, 50])(
    'leaves its files to another window while it rests, and loses none of %d statements under way',
    async (count) => {
      const insertKey = (_: unknown, key: number) =>
        executeSet('device', [insert(`${key}`, 'kept')]);
      const written = Array.from({ length: count }, insertKey);
      await written[0];
      restDatabases();
      written.push(insertKey(undefined, count));
      const other = startDatabase();
      await other.run({ type: 'open' });
      other.close();

      await wakeDatabases();
      await Promise.all(written);
      const rows = await queryDatabase('device', 'SELECT count(*) AS count FROM spec');
      expect(rows).toEqual([{ count: count + 1 }]);
    },
  );

  it('answers a start that was put to rest while it opened them', async () => {
    await closeDatabases();
    const opened = openDatabases();
    restDatabases();
    await wakeDatabases();
    await opened;
    expect(await queryDatabase('device', 'SELECT * FROM spec')).toEqual([]);
  });

  it('runs every statement once and in its order when the browser closes the files', async () => {
    restDatabases();
    startWorkersThatLoseFiles();
    await wakeDatabases();
    await executeSet('device', [insert('0', 'before')]);
    await loseFiles();

    const keys = Array.from({ length: 20 }, (_, key) => `${key + 1}`);
    await Promise.all(keys.map((key) => executeSet('device', [insert(key, 'after')])));
    const rows = await queryDatabase('device', 'SELECT entry_key FROM spec ORDER BY rowid');
    expect(rows.map((row) => row['entry_key'])).toEqual(['0', ...keys]);
  });

  it('leaves files that the browser has closed to the window that has the device since', async () => {
    restDatabases();
    startWorkersThatLoseFiles();
    await wakeDatabases();
    await loseFiles();
    setStorageOwner(async () => false);
    await expect(executeSet('device', [insert('0', 'late')])).rejects.toMatchObject({
      code: DeviceErrorCode.HeldElsewhere,
    });

    setStorageOwner(async () => true);
    expect(await queryDatabase('device', 'SELECT * FROM spec')).toEqual([]);
  });

  it('opens on a device whose first start was killed while it made the files', async () => {
    await closeDatabases();
    await removePoolFiles('');
    const next = startDatabase();
    await next.run({ type: 'open' });
    next.close();
  });

  it('opens after a start that was killed while it replaced a damaged database', async () => {
    await closeDatabases();
    await writeFile('damaged/designer.found', '');
    await removePoolFiles('/designer');
    const next = startDatabase();
    await next.run({ type: 'open' });
    next.close();
  });
});

/** A file of the pool begins with the name of what it holds; a spare one has none. */
async function removePoolFiles(database: string): Promise<void> {
  const root = await navigator.storage.getDirectory();
  const pool = await (await root.getDirectoryHandle('database')).getDirectoryHandle('.opaque');
  for await (const [name, handle] of pool.entries()) {
    const start = await (await (handle as FileSystemFileHandle).getFile()).slice(0, 512).text();
    if (start.split('\0', 1)[0] === database) await pool.removeEntry(name);
  }
}

const startDatabase = () =>
  new WorkerLine<DatabaseCall, unknown>(
    new Worker(new URL('./database.worker', import.meta.url), { type: 'module' }),
  );
