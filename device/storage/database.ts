import { DeviceError, DeviceErrorCode, fromErrorRecord } from '../errors';
import type {
  DatabaseAnswer,
  DatabaseCall,
  DatabaseName,
  DatabaseRequest,
  SqlRow,
  SqlStatement,
  SqlValue,
} from './database-protocol';

export type { DatabaseName, SqlRow, SqlStatement, SqlValue } from './database-protocol';

/**
 * The databases of the device, in a worker of their own. Calls run in the order they are made and
 * answer after their commit. Only the page may use this; workers hand their records to the page.
 */
let worker: Worker | undefined;
let lastId = 0;
const waiting = new Map<number, PromiseWithResolvers<unknown>>();
const opened = Promise.withResolvers<void>();

/** Opens both databases. Statements sent before wait for it. */
export async function openDatabases(): Promise<void> {
  await send({ type: 'open' });
  opened.resolve();
}

/** Lets go of the files, so that another window can open them. */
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
  worker ??= startWorker();
  const request: DatabaseRequest = { id: (lastId += 1), call };
  const answer = Promise.withResolvers<unknown>();
  waiting.set(request.id, answer);
  worker.postMessage(request);
  return answer.promise;
}

function startWorker(): Worker {
  const started = new Worker(new URL('./database.worker', import.meta.url), { type: 'module' });
  started.addEventListener('message', ({ data }: MessageEvent<DatabaseAnswer>) => settle(data));
  started.addEventListener('error', ({ message }) => failAll(message));
  return started;
}

function settle(answer: DatabaseAnswer): void {
  const call = waiting.get(answer.id);
  waiting.delete(answer.id);
  if ('error' in answer) call?.reject(fromErrorRecord(answer.error));
  else call?.resolve(answer.value);
}

function failAll(message: string): void {
  const error = new DeviceError(DeviceErrorCode.Unavailable, `The database stopped: ${message}`);
  for (const call of waiting.values()) call.reject(error);
  waiting.clear();
}
