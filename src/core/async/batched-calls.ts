import { createNamedLogger } from '../logger/logger';
import { CompletablePromise } from './promises';

export interface BatchCall<Args extends readonly unknown[]> {
  readonly callId: number;
  readonly args: Args;
}

export interface BatchResult<T> {
  readonly callId: number;
  readonly result: T;
}

const logger = createNamedLogger('batchCalls');

/** Collects single calls for a short time and answers them with one bulk call. */
export function batchCalls<Args extends readonly unknown[], T>(
  runBulk: (calls: readonly BatchCall<Args>[]) => Promise<readonly BatchResult<T>[]>,
  delay: number,
): (...args: Args) => Promise<T> {
  const missingResult = new Error('Did not get a result for the call from the batch function');
  const waiting = new Map<number, CompletablePromise<T>>();
  let pending: BatchCall<Args>[] = [];
  let nextCallId = 0;

  const takeWaiting = (callId: number) => {
    const call = waiting.get(callId);
    waiting.delete(callId);
    return call;
  };

  const answer = ({ callId, result }: BatchResult<T>) => {
    const call = takeWaiting(callId);
    if (call) return call.resolve(result);
    logger.warn(
      'Could not find result entry for batch result with callId:',
      callId,
      'Did you return multiple results for this call?',
    );
  };

  const runBatch = async () => {
    const calls = pending;
    pending = [];
    let failure: unknown = missingResult;
    try {
      (await runBulk(calls)).forEach(answer);
    } catch (reason) {
      failure = reason;
    }
    for (const { callId } of calls) takeWaiting(callId)?.reject(failure);
  };

  return (...args) => {
    const callId = nextCallId++;
    const call = new CompletablePromise<T>();
    waiting.set(callId, call);
    pending.push({ callId, args });
    if (pending.length === 1) setTimeout(() => void runBatch(), delay);
    return call;
  };
}
