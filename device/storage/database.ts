import { WorkerLine } from '../workers/worker-line';
import type {
  DatabaseCall,
  DatabaseName,
  SqlRow,
  SqlStatement,
  SqlValue,
} from './database-protocol';

export type { DatabaseName, SqlRow, SqlStatement, SqlValue } from './database-protocol';

/**
 * The databases of the device, in a worker of their own. Calls run in the order they are made and
 * answer after their commit. Only the page may use this; workers hand their records to the page.
 */
let line: WorkerLine<DatabaseCall, unknown> | undefined;
const opened = Promise.withResolvers<undefined>();

/** Loads the database's program; the files stay untouched until they are opened. */
export function prepareDatabases(): WorkerLine<DatabaseCall, unknown> {
  line ??= new WorkerLine(
    new Worker(new URL('./database.worker', import.meta.url), { type: 'module' }),
  );
  return line;
}

/** Opens both databases. Statements sent before wait for it. */
export async function openDatabases(): Promise<void> {
  await send({ type: 'open' });
  opened.resolve(undefined);
}

/** Lets go of the files after the statements sent before, so that another window can open them. */
export async function closeDatabases(): Promise<void> {
  await send({ type: 'close' });
}

/** Runs one statement of any kind and answers its rows. */
export async function queryDatabase<Row extends SqlRow = SqlRow>(
  database: DatabaseName,
  statement: string,
  values?: readonly SqlValue[],
): Promise<Row[]> {
  await opened.promise;
  return (await send({ type: 'query', database, statement, values })) as Row[];
}

/** Runs all statements or none, and answers how many rows changed. */
export async function executeSet(
  database: DatabaseName,
  set: readonly SqlStatement[],
): Promise<number> {
  await opened.promise;
  return (await send({ type: 'execute', database, set })) as number;
}

function send(call: DatabaseCall): Promise<unknown> {
  return prepareDatabases().run(call);
}
