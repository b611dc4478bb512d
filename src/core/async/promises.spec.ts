import { CancellationToken, TokenCancelledException } from './cancellation-token';
import { CancellablePromise, CompletablePromise, QueryablePromise, settleAll } from './promises';
import { debounce, raceWithTimeout, repeatWithDecreasingInterval, sleep } from './timing';

describe('CancellationToken', () => {
  it('calls back once, in order, and at once when it is already cancelled', () => {
    const token = new CancellationToken();
    const calls: string[] = [];
    token.onCancel(() => calls.push('first'));
    token.onCancel(() => calls.push('second'));
    expect(() => token.throwIfCancelled()).not.toThrow();

    token.setCancelled();
    token.setCancelled();
    token.onCancel(() => calls.push('late'));
    expect(calls).toEqual(['first', 'second', 'late']);
    expect(() => token.throwIfCancelled()).toThrow(TokenCancelledException);
  });

  it('ends its stream also for those who come late', () => {
    const token = new CancellationToken();
    const events: string[] = [];
    const observer = { next: () => events.push('next'), complete: () => events.push('complete') };
    token.observe$().subscribe(observer);
    token.setCancelled();
    token.observe$().subscribe(observer);
    expect(events).toEqual(['next', 'complete', 'complete']);
  });
});

describe('Promises', () => {
  it('know whether they have finished', async () => {
    const good = QueryablePromise.resolve(1);
    const bad = QueryablePromise.reject(new Error('no'));
    expect([good.isCompleted, bad.isCompleted]).toEqual([false, false]);
    expect(await good).toBe(1);
    await expect(bad).rejects.toThrow('no');
    expect([good.isSucceeded, good.isFailed, bad.isSucceeded, bad.isFailed]).toEqual([
      true,
      false,
      false,
      true,
    ]);
  });

  it('settle from outside only once', async () => {
    const promise = new CompletablePromise<number>();
    promise.resolve(1);
    promise.reject(new Error('too late'));
    expect(await promise).toBe(1);
  });

  it('end as soon as nobody wants the work any more', async () => {
    const picture = CancellablePromise.createFromAsync(() => new Promise(() => undefined));
    const waiting = expect(picture).rejects.toThrow(TokenCancelledException);
    picture.cancel();
    await waiting;
  });

  it('end without an uncaught error when only the one who cancels knew of them', () => {
    CancellablePromise.createFromAsync(() => new Promise(() => undefined)).cancel();
  });

  it('answer the values of those that succeeded', async () => {
    const promises = new Map([
      ['a', Promise.resolve(1)],
      ['b', Promise.reject(new Error('no'))],
      ['c', sleep(1).then(() => 3)],
    ]);
    expect([...(await settleAll(promises))]).toEqual([
      ['a', 1],
      ['c', 3],
    ]);
  });
});

describe('Timing', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  it('gives up after the timeout and stops the work', async () => {
    const work = CancellablePromise.create(() => undefined);
    const race = raceWithTimeout(100, work);
    const failure = expect(race).rejects.toThrow('timeout reached after 100ms');
    await vi.advanceTimersByTimeAsync(100);
    await failure;
    expect(work.cancellationToken.cancelled).toBe(true);
  });

  it.each([
    ['the value', () => Promise.resolve('done'), 'done'],
    ['the failure', () => Promise.reject(new Error('broken')), 'broken'],
  ])('answers %s in time and leaves no timer behind', async (_what, start, expected) => {
    const outcome = await raceWithTimeout(100, start()).catch((error: Error) => error.message);
    expect(outcome).toBe(expected);
    expect(vi.getTimerCount()).toBe(0);
  });

  it('debounces to the last call', () => {
    const run = vi.fn();
    const debounced = debounce(run, 250);
    for (const call of [1, 2, 3]) {
      debounced(call);
      vi.advanceTimersByTime(10);
    }
    vi.advanceTimersByTime(239);
    expect(run).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(run.mock.calls).toEqual([[3]]);
  });

  it('repeats faster and faster until it is stopped', () => {
    const start = Date.now();
    const times: number[] = [];
    const stop = repeatWithDecreasingInterval(() => times.push(Date.now() - start), 500, 100, 200);
    vi.advanceTimersByTime(1100);
    stop();
    vi.advanceTimersByTime(1000);
    expect(times).toEqual([500, 800, 900, 1000, 1100]);
  });
});
