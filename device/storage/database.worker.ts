import sqlite3InitModule, {
  type Database,
  type SAHPoolUtil,
  type Sqlite3Static,
} from '@sqlite.org/sqlite-wasm';
import { DeviceError, DeviceErrorCode, noDiskSpace } from '../errors';
import { answerTasks } from '../workers/worker-protocol';
import type { DatabaseCall, DatabaseName, SqlRow, SqlStatement } from './database-protocol';
import { passStorageTrial } from './storage-trial';

/** The page before a reload keeps its hold on the files for a moment. */
const OPEN_ATTEMPTS = 800;
const OPEN_PAUSE = 25;

/** A database, its log and its journal, twice, and room for temporary files. */
const POOL_FILES = 10;

const DATABASE_NAMES: readonly DatabaseName[] = ['designer', 'device'];

/** Its types hide that it may be told where its program lies; by itself it looks beside the script. */
const loadSqlite = sqlite3InitModule as (options: {
  readonly locateFile: (name: string) => string;
}) => Promise<Sqlite3Static>;

const databases = new Map<DatabaseName, Database>();
let sqlite: Sqlite3Static | undefined;
let pool: SAHPoolUtil | undefined;

/** Takes a while, so it begins before anyone asks for it. */
const loading = loadSqlite({ locateFile: (name) => `/${name}` });

answerTasks<DatabaseCall>(async (call) => {
  try {
    return await run(call);
  } catch (error) {
    throw isDiskFull(error) ? noDiskSpace(0, error.message) : error;
  }
});

function run(call: DatabaseCall): unknown {
  switch (call.type) {
    case 'open':
      return open();
    case 'close':
      return close();
    case 'query':
      return query(find(call.database), call);
    case 'execute':
      return execute(find(call.database), call.set);
  }
}

async function open(): Promise<void> {
  if (databases.size > 0) return;
  sqlite = await loading;
  pool = await openPool(sqlite);
  // A tab closed while it made the pool leaves one with too few files.
  await pool.reserveMinimumCapacity(POOL_FILES);
  for (const name of DATABASE_NAMES) databases.set(name, openDatabase(pool, name));
}

async function openPool(module: Sqlite3Static): Promise<SAHPoolUtil> {
  const options = {
    directory: '/database',
    initialCapacity: POOL_FILES,
    preserveOnInitFailure: true,
    forceReinitIfPreviouslyFailed: true,
  };
  for (let attempt = 1; ; attempt += 1) {
    try {
      if (pool) return await pool.unpauseVfs();
      passStorageTrial();
      return await module.installOpfsSAHPoolVfs(options);
    } catch (error) {
      if (attempt === OPEN_ATTEMPTS || !isStillHeld(error)) throw error;
      await new Promise((resolve) => setTimeout(resolve, OPEN_PAUSE));
    }
  }
}

const isStillHeld = (error: unknown): boolean =>
  error instanceof DOMException && error.name === 'NoModificationAllowedError';

function openDatabase({ OpfsSAHPoolDb }: SAHPoolUtil, name: DatabaseName): Database {
  const database = new OpfsSAHPoolDb(`/${name}`);
  // The log needs shared memory unless the lock is exclusive, so the order counts.
  database.exec('PRAGMA locking_mode = exclusive');
  database.exec('PRAGMA journal_mode = wal');
  database.exec('PRAGMA synchronous = normal');
  return database;
}

function close(): void {
  for (const database of databases.values()) database.close();
  databases.clear();
  pool?.pauseVfs();
}

function find(name: DatabaseName): Database {
  const database = databases.get(name);
  if (database) return database;
  throw new DeviceError(DeviceErrorCode.Unavailable, `The database ${name} is not open`);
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

/** The storage below tells a full disk like any other failed write: as an input or output error. */
function isDiskFull(error: unknown): error is Error {
  if (!sqlite || !(error instanceof sqlite.SQLite3Error)) return false;
  const primaryCode = error.resultCode & 0xff;
  return primaryCode === sqlite.capi.SQLITE_FULL || primaryCode === sqlite.capi.SQLITE_IOERR;
}
