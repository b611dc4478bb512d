import sqlite3InitModule, {
  type CAPI,
  type Database,
  type SAHPoolUtil,
  type Sqlite3Static,
} from '@sqlite.org/sqlite-wasm';
import { DeviceError, DeviceErrorCode, noConnection } from '../errors';
import type { DatabaseName } from './database-protocol';
import { passStorageTrial } from './storage-trial';

/** The page before a reload keeps its hold on the files for a moment. */
const OPEN_ATTEMPTS = 200;
const OPEN_PAUSE = 25;

/** A database, its log and its journal, twice, and room for temporary files. */
const POOL_FILES = 10;

/** Its types hide that it may be told where its program lies; by itself it looks beside the script. */
const loadSqlite = sqlite3InitModule as (options: {
  readonly locateFile: (name: string) => string;
}) => Promise<Sqlite3Static>;

/** Takes a while, so it begins before anyone asks for it. */
const loading = loadSqlite({ locateFile: (name) => `/${name}` }).catch((error: unknown) => {
  throw noConnection(error);
});

let sqlite: Sqlite3Static | undefined;
let pool: SAHPoolUtil | undefined;
let lostPools = 0;

/** Takes hold of the files in which the databases lie. */
export async function openPool(): Promise<void> {
  sqlite = await loading;
  pool = await takePool(sqlite);
  // A tab closed while it made the pool leaves one with too few files.
  await pool.reserveMinimumCapacity(POOL_FILES);
}

export function closePool(): void {
  pool?.pauseVfs();
}

/** A pool whose files the browser has closed can't be opened again, only another one in its place. */
export function leavePool(): void {
  pool = undefined;
  lostPools += 1;
}

async function takePool(module: Sqlite3Static): Promise<SAHPoolUtil> {
  const options = {
    name: `pool-${lostPools}`,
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
      if (!isStillHeld(error)) throw error;
      if (attempt === OPEN_ATTEMPTS) {
        throw new DeviceError(DeviceErrorCode.HeldElsewhere, error.message);
      }
      await new Promise((resolve) => setTimeout(resolve, OPEN_PAUSE));
    }
  }
}

/** Safari has a name of its own for it. */
const isStillHeld = (error: unknown): error is DOMException =>
  error instanceof DOMException &&
  ['NoModificationAllowedError', 'InvalidStateError'].includes(error.name);

export function openDatabase(name: DatabaseName): Database {
  if (!pool) throw new Error('The databases are closed');
  const database = new pool.OpfsSAHPoolDb(`/${name}`);
  try {
    // The log needs shared memory unless the lock is exclusive, so the order counts.
    database.exec('PRAGMA locking_mode = exclusive');
    database.exec('PRAGMA journal_mode = wal');
    database.exec('PRAGMA synchronous = normal');
    return database;
  } catch (error) {
    database.close();
    throw error;
  }
}

export const exportDatabase = (name: DatabaseName): Uint8Array<ArrayBuffer> =>
  new Uint8Array(pool?.exportFile(`/${name}`) ?? []);

/** Leaves room for a new database of this name. The old one must be closed. */
export function dropDatabase(name: DatabaseName): void {
  for (const ending of ['', '-wal', '-journal']) pool?.unlink(`/${name}${ending}`);
}

/** Closed files fail like those on a full disk; only their size tells the one from the other. */
export function areFilesClosed(): boolean {
  try {
    exportDatabase('device');
    return false;
  } catch (error) {
    return error instanceof DOMException && error.name === 'InvalidStateError';
  }
}

/** The storage below tells a full disk like any other failed write: as an input or output error. */
export const isDiskFull = (error: unknown): error is Error =>
  hasCode(error, 'SQLITE_FULL') || hasCode(error, 'SQLITE_IOERR');

export const isDamaged = (error: unknown): boolean =>
  hasCode(error, 'SQLITE_CORRUPT') || hasCode(error, 'SQLITE_NOTADB');

function hasCode(error: unknown, name: keyof CAPI): boolean {
  if (!sqlite || !(error instanceof sqlite.SQLite3Error)) return false;
  return (error.resultCode & 0xff) === sqlite.capi[name];
}
