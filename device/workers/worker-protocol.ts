import { type DeviceErrorRecord, toErrorRecord } from '../errors';

export interface WorkerCall<Task> {
  readonly id: number;
  readonly task: Task;
}

export type WorkerAnswer =
  | { readonly id: number; readonly value: unknown }
  | { readonly id: number; readonly error: DeviceErrorRecord };

/** The part of a worker's global scope that answering needs. */
interface WorkerScope {
  addEventListener(type: 'message', listener: (event: MessageEvent) => void): void;
  postMessage(message: WorkerAnswer): void;
}

/** Inside a worker: answers every task with what `work` makes of it. */
export function answerTasks<Task>(work: (task: Task) => unknown): void {
  const scope = globalThis as unknown as WorkerScope;
  scope.addEventListener('message', ({ data }: MessageEvent<WorkerCall<Task>>) => {
    void answer(work, data).then((message) => scope.postMessage(message));
  });
}

async function answer<Task>(
  work: (task: Task) => unknown,
  { id, task }: WorkerCall<Task>,
): Promise<WorkerAnswer> {
  try {
    return { id, value: await work(task) };
  } catch (error) {
    return { id, error: toErrorRecord(error) };
  }
}
