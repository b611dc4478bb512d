import { DeviceErrorCode, hasErrorCode } from '../errors';
import { WorkerLine } from '../workers/worker-line';
import type {
  DatabaseCall,
  DatabaseName,
  SqlRow,
  SqlStatement,
  SqlValue,
} from './database-protocol';
import { requireOwnStorage } from './storage-owner';

export type { DatabaseName, SqlRow, SqlStatement, SqlValue } from './database-protocol';

/** In milliseconds; nobody sees a page that falls asleep. */
const LAST_STATEMENTS_TAKE = 200;

/**
 * The databases of the device, in a worker of their own. Calls run in the order they are made and
 * answer after their commit. Only the page may use this; workers hand their records to the page.
 */
let line: WorkerLine<DatabaseCall, unknown> | undefined;
let state: 'closed' | 'opening' | 'open' | 'resting' = 'closed';
let opened = Promise.withResolvers<undefined>();
let statementsUnderWay = 0;

/** Statements that found their files closed. Nothing of them was written, and they go first. */
const interrupted: PromiseWithResolvers<undefined>[] = [];

export const areDatabasesOpen = (): boolean => state === 'open';

/** Whoever holds the databases is the device. A page that has slept may have lost them. */
export const whenDatabasesAreOpen = (): Promise<unknown> => opened.promise;

/** Loads the database's program; the files stay untouched until they are opened. */
export function prepareDatabases(): WorkerLine<DatabaseCall, unknown> {
  line ??= new WorkerLine(
    new Worker(new URL('./database.worker', import.meta.url), { type: 'module' }),
  );
  return line;
}

/** Opens both databases. Statements sent before wait for it. */
export async function openDatabases(): Promise<void> {
  state = 'opening';
  const opener = prepareDatabases();
  try {
    await opener.run({ type: 'open' });
  } catch (error) {
    if (opener === line) throw error;
    // The databases were put to rest meanwhile, and whoever wakes them answers this, too.
    return void (await opened.promise);
  }
  state = 'open';
  for (const statement of interrupted.splice(0)) statement.resolve(undefined);
  opened.resolve(undefined);
}

/** Lets go of the files after the statements sent before, so that another window can open them. */
export async function closeDatabases(): Promise<void> {
  state = 'closed';
  await prepareDatabases().run({ type: 'close' });
}

/**
 * Lets go of the files before this returns, for a page that is frozen next, and its workers with it.
 * Statements wait until the databases are woken.
 */
export function restDatabases(): void {
  if (state === 'open') opened = Promise.withResolvers();
  else if (state !== 'opening' || statementsUnderWay > 0) return;
  state = 'resting';
  if (statementsUnderWay > 0) return closeWhileWaiting();
  line?.close();
  line = undefined;
}

export async function wakeDatabases(): Promise<void> {
  if (state === 'resting') await openDatabases();
}

/** Of a worker that was ended nobody could say what it has written, so it gets time to finish. */
function closeWhileWaiting(): void {
  void line?.run({ type: 'close' });
  const end = performance.now() + LAST_STATEMENTS_TAKE;
  while (performance.now() < end);
}

/** Runs one statement of any kind and answers its rows. */
export async function queryDatabase<Row extends SqlRow = SqlRow>(
  database: DatabaseName,
  statement: string,
  values?: readonly SqlValue[],
): Promise<Row[]> {
  return (await runStatement({ type: 'query', database, statement, values })) as Row[];
}

/** Runs all statements or none, and answers how many rows changed. */
export async function executeSet(
  database: DatabaseName,
  set: readonly SqlStatement[],
): Promise<number> {
  return (await runStatement({ type: 'execute', database, set })) as number;
}

async function runStatement(call: DatabaseCall): Promise<unknown> {
  await opened.promise;
  statementsUnderWay += 1;
  try {
    return await prepareDatabases().run(call);
  } catch (error) {
    if (state === 'closed' || !hasErrorCode(error, DeviceErrorCode.StorageClosed)) throw error;
    await whenOpenAgain();
    return await prepareDatabases().run(call);
  } finally {
    statementsUnderWay -= 1;
  }
}

function whenOpenAgain(): Promise<unknown> {
  const statement = Promise.withResolvers<undefined>();
  interrupted.push(statement);
  if (state === 'open') void openAgain();
  return statement.promise;
}

/** Safari ends its storage while a page is in the background, and with it every open file. */
async function openAgain(): Promise<void> {
  state = 'resting';
  opened = Promise.withResolvers();
  try {
    await requireOwnStorage();
    await openDatabases();
  } catch (error) {
    // The next statement tries again.
    state = 'open';
    for (const statement of interrupted.splice(0)) statement.reject(error);
    opened.resolve(undefined);
  }
}
