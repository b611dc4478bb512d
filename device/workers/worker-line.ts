import { DeviceError, DeviceErrorCode, fromErrorRecord, noConnection } from '../errors';
import type { WorkerAnswer, WorkerCall } from './worker-protocol';

/** One worker and the tasks it was given, answered in any order. */
export class WorkerLine<Task, Answer> {
  private readonly waiting = new Map<number, PromiseWithResolvers<Answer>>();
  private lastId = 0;
  private stopped: DeviceError | undefined;

  constructor(private readonly worker: Worker) {
    worker.addEventListener('message', ({ data }: MessageEvent<WorkerAnswer>) => this.settle(data));
    worker.addEventListener('error', (event) => {
      // Without a message it is the program itself that did not come.
      this.stop(event.message ? unavailable(event.message) : noConnection('A worker did not load'));
    });
  }

  get isStopped(): boolean {
    return this.stopped !== undefined;
  }

  get load(): number {
    return this.waiting.size;
  }

  run(task: Task): Promise<Answer> {
    if (this.stopped) return Promise.reject(this.stopped);
    const call: WorkerCall<Task> = { id: (this.lastId += 1), task };
    const answer = Promise.withResolvers<Answer>();
    this.waiting.set(call.id, answer);
    this.worker.postMessage(call);
    return answer.promise;
  }

  close(): void {
    this.stop(unavailable('it was closed'));
  }

  private settle(answer: WorkerAnswer): void {
    const call = this.waiting.get(answer.id);
    this.waiting.delete(answer.id);
    if ('error' in answer) call?.reject(fromErrorRecord(answer.error));
    else call?.resolve(answer.value as Answer);
  }

  private stop(reason: DeviceError): void {
    this.worker.terminate();
    this.stopped ??= reason;
    for (const call of this.waiting.values()) call.reject(this.stopped);
    this.waiting.clear();
  }
}

const unavailable = (reason: string): DeviceError =>
  new DeviceError(DeviceErrorCode.Unavailable, `A worker stopped: ${reason}`);
