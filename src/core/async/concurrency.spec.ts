import { batchCalls, type BatchCall } from './batched-calls';
import {
  ConcurrencyPool,
  createPriorityConcurrencyPool,
  latestCallWins,
  limitConcurrency,
  runWithWorkers,
  singleFlight,
  type PoolToken,
} from './concurrency-pool';
import { CompletablePromise } from './promises';
import { sleep } from './timing';

describe('ConcurrencyPool', () => {
  it('refuses to be empty', () => {
    expect(() => new ConcurrencyPool(0)).toThrow(
      'Concurrency pool initialized with size 0 but should be at least 1',
    );
  });

  it('frees one place per token, however often it is released', async () => {
    const pool = new ConcurrencyPool(2);
    const granted: PoolToken[] = [];
    for (let request = 0; request < 5; request++) {
      void pool.acquireToken().then((token) => granted.push(token));
    }
    await sleep(0);
    expect(granted).toHaveLength(2);
    granted[0]?.release();
    granted[0]?.release();
    await sleep(0);
    expect(granted).toHaveLength(3);
  });

  it('tells when it is idle', async () => {
    const pool = new ConcurrencyPool(1);
    await pool.acquireIdlePromise();
    const token = await pool.acquireToken();
    const whenIdle = vi.fn();
    void pool.acquireIdlePromise().then(whenIdle);
    await sleep(0);
    expect(whenIdle).not.toHaveBeenCalled();
    token.release();
    await sleep(0);
    expect(whenIdle).toHaveBeenCalled();
  });

  it('serves the highest priority as it is when a token comes free', async () => {
    const pool = createPriorityConcurrencyPool(1);
    const first = await pool.acquireToken({ getPriority: () => 0 });
    const priorities = { low: 0, early: 5, late: 5, raised: 0 };
    const served: string[] = [];
    for (const name of Object.keys(priorities) as (keyof typeof priorities)[]) {
      void pool.acquireToken({ getPriority: () => priorities[name] }).then((token) => {
        served.push(name);
        token.release();
      });
    }
    priorities.raised = 10;
    first.release();
    await sleep(5);
    expect(served).toEqual(['raised', 'early', 'late', 'low']);
  });
});

describe('Wrappers', () => {
  it('limit how many run at once, also when some fail', async () => {
    let running = 0;
    let most = 0;
    const work = limitConcurrency(2, async (index: number) => {
      most = Math.max(most, ++running);
      await sleep(1);
      running--;
      if (index === 1) throw new Error('one fails');
      return index;
    });
    const results = await Promise.allSettled([0, 1, 2, 3, 4].map((index) => work(index)));
    expect(results.filter(({ status }) => status === 'fulfilled')).toHaveLength(4);
    expect(most).toBe(2);
  });

  it('stop taking items when one fails', async () => {
    const done: number[] = [];
    const run = runWithWorkers(2, async (item: number) => {
      await sleep(item);
      if (item === 2) throw new Error('two fails');
      done.push(item);
    });
    await expect(run([2, 20, 3, 4])).rejects.toThrow('two fails');
    expect(done).toEqual([20]);
  });

  it('run only the latest of the waiting calls', async () => {
    const started: string[] = [];
    const finish = new CompletablePromise<void>();
    const render = latestCallWins(new ConcurrencyPool(1), async (page: string) => {
      started.push(page);
      await finish;
      return `picture of ${page}`;
    });
    const first = render('a');
    await sleep(0);
    const later = [render('b'), render('c'), render('d')];
    finish.resolve();
    expect(await first).toBe('picture of a');
    expect(new Set(await Promise.all(later))).toEqual(new Set(['picture of d']));
    expect(started).toEqual(['a', 'd']);
  });

  it('let overlapping calls share one run', async () => {
    const load = vi.fn(() => sleep(1).then(() => 'loaded'));
    const shared = singleFlight(load);
    expect(await Promise.all([shared(), shared()])).toEqual(['loaded', 'loaded']);
    expect(load).toHaveBeenCalledOnce();
    await shared();
    expect(load).toHaveBeenCalledTimes(2);
  });
});

describe('batchCalls', () => {
  type Calls = readonly BatchCall<[string]>[];
  const answerAll = async (calls: Calls) =>
    calls.map(({ callId, args: [name] }) => ({ callId, result: `${name}!` }));

  it('answers the calls of a short time with one bulk call', async () => {
    const bulk = vi.fn(answerAll);
    const call = batchCalls(bulk, 5);
    expect(await Promise.all([call('a'), call('b'), call('c')])).toEqual(['a!', 'b!', 'c!']);
    expect(await call('d')).toBe('d!');
    expect(bulk.mock.calls.map(([calls]) => calls.map(({ callId }) => callId))).toEqual([
      [0, 1, 2],
      [3],
    ]);
  });

  it.each([
    ['misses a result', async (calls: Calls) => answerAll(calls.slice(1)), 'Did not get a result'],
    ['fails', async () => Promise.reject(new Error('offline')), 'offline'],
  ])('rejects the call when the bulk call %s', async (_what, bulk, message) => {
    await expect(batchCalls(bulk, 1)('a')).rejects.toThrow(message);
  });
});
