import type { Database } from '@sqlite.org/sqlite-wasm';
import { DeviceError, DeviceErrorCode, noDiskSpace, tableMissing } from '../errors';
import { answerTasks } from '../workers/worker-protocol';
import {
  areFilesClosed,
  closePool,
  dropDatabase,
  exportDatabase,
  isDamaged,
  isDiskFull,
  leavePool,
  openDatabase,
  openPool,
} from './database-files';
import type { DatabaseCall, DatabaseName, SqlRow, SqlStatement } from './database-protocol';
import { deleteFile, fileExists, writeFile } from './files';
import { isStorageCleared } from './storage-owner';

const DATABASE_NAMES: readonly DatabaseName[] = ['designer', 'device'];

/** Tells the next start that the application's database is damaged somewhere inside. */
const DAMAGE_MARK = 'damaged/designer.found';

const databases = new Map<DatabaseName, Database>();

answerTasks<DatabaseCall>(async (call) => {
  try {
    return await run(call);
  } catch (error) {
    // Files that customers delete with the browser's data seem damaged, full or empty.
    if (databases.size > 0 && (await isStorageCleared())) throw loseDatabases();
    // The application goes on with what it can still read, and the next start with a new database.
    if (isDamaged(error)) await writeFile(DAMAGE_MARK, '').catch(() => undefined);
    if (isDiskFull(error)) throw noDiskSpace(0, error.message);
    throw isTableMissing(error) ? tableMissing(error.message) : error;
  }
});

const isTableMissing = (error: unknown): error is Error =>
  error instanceof Error && error.message.includes('no such table');

function run(call: DatabaseCall): unknown {
  switch (call.type) {
    case 'open':
      return open();
    case 'close':
      return close();
    case 'query':
      return use(call.database, (database) => query(database, call));
    case 'execute':
      return use(call.database, (database) => execute(database, call.set));
  }
}

async function open(): Promise<void> {
  if (databases.size > 0) return;
  await openPool();
  for (const name of DATABASE_NAMES) databases.set(name, await openOrReplace(name));
}

async function openOrReplace(name: DatabaseName): Promise<Database> {
  if (name === 'designer' && (await fileExists(DAMAGE_MARK))) return replaceDamaged(name);
  try {
    return openDatabase(name);
  } catch (error) {
    if (isDamaged(error)) return replaceDamaged(name);
    throw error;
  }
}

/** A damaged database is put aside, because nobody could ever start with it again. */
async function replaceDamaged(name: DatabaseName): Promise<Database> {
  await putAside(name).catch(() => undefined);
  dropDatabase(name);
  await deleteFile(DAMAGE_MARK).catch(() => undefined);
  return openDatabase(name);
}

/** Fails when a start that was killed here has already dropped it. */
const putAside = async (name: DatabaseName): Promise<void> =>
  writeFile(`damaged/${name}.sqlite`, exportDatabase(name));

function close(): void {
  for (const database of databases.values()) database.close();
  databases.clear();
  closePool();
}

function use<Answer>(name: DatabaseName, work: (database: Database) => Answer): Answer {
  const database = databases.get(name);
  if (!database) throw storageClosed();
  try {
    return work(database);
  } catch (error) {
    if (areFilesClosed()) throw loseDatabases();
    if (name !== 'device' || !isDamaged(error)) throw error;
    replaceOwn(database);
    throw tableMissing('The database was damaged and is a new one now');
  }
}

/** Statements that follow must not get by the one that has failed. */
function loseDatabases(): DeviceError {
  databases.clear();
  leavePool();
  return storageClosed();
}

const storageClosed = () =>
  new DeviceError(DeviceErrorCode.StorageClosed, 'The databases are not open');

/** The device's own tables are made and filled again by whoever misses them. */
function replaceOwn(database: Database): void {
  database.close();
  dropDatabase('device');
  databases.set('device', openDatabase('device'));
}

const query = (database: Database, { statement, values = [] }: SqlStatement): SqlRow[] =>
  database.exec(statement, {
    bind: values.length > 0 ? [...values] : undefined,
    rowMode: 'object',
    returnValue: 'resultRows',
  }) as SqlRow[];

function execute(database: Database, set: readonly SqlStatement[]): number {
  const before = database.changes(true);
  database.transaction(() => {
    for (const statement of set) query(database, statement);
  });
  return database.changes(true) - before;
}
