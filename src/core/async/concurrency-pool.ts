import { CompletablePromise } from './promises';

/** The right to run one operation. Give it back when the operation has ended. */
export interface PoolToken {
  readonly release: () => void;
}

/** Bounds how many operations run at once. */
export class ConcurrencyPool {
  private grantedCount = 0;
  private readonly requests: CompletablePromise<PoolToken>[] = [];
  private idleWaiters: CompletablePromise<void>[] = [];

  constructor(private readonly size: number) {
    if (size >= 1) return;
    throw new Error(`Concurrency pool initialized with size ${size} but should be at least 1`);
  }

  get isIdle(): boolean {
    return this.grantedCount === 0 && this.requests.length === 0;
  }

  acquireToken(): Promise<PoolToken> {
    const request = new CompletablePromise<PoolToken>();
    this.requests.push(request);
    this.dispatch();
    return request;
  }

  acquireIdlePromise(): Promise<void> {
    const waiter = new CompletablePromise<void>();
    if (this.isIdle) waiter.resolve();
    else this.idleWaiters.push(waiter);
    return waiter;
  }

  private dispatch(): void {
    if (this.isIdle) {
      for (const waiter of this.idleWaiters) waiter.resolve();
      this.idleWaiters = [];
    }
    if (this.grantedCount >= this.size) return;
    const request = this.requests.shift();
    if (!request) return;
    this.grantedCount++;
    request.resolve(this.createToken());
  }

  private createToken(): PoolToken {
    let isReleased = false;
    const release = () => {
      if (isReleased) return;
      isReleased = true;
      this.grantedCount--;
      this.dispatch();
    };
    return { release };
  }
}

interface Prioritized {
  /** A higher number is served first; it is asked whenever a token comes free. */
  getPriority(): number;
}

export interface PriorityConcurrencyPool {
  acquireToken(priority: Prioritized): Promise<PoolToken>;
}

/** @public */
export function createPriorityConcurrencyPool(size: number): PriorityConcurrencyPool {
  const pool = new ConcurrencyPool(size);
  const waiting: { priority: Prioritized; request: CompletablePromise<PoolToken> }[] = [];

  const serveHighest = (token: PoolToken) => {
    const priorities = waiting.map(({ priority }) => priority.getPriority());
    const [served] = waiting.splice(priorities.indexOf(Math.max(...priorities)), 1);
    served?.request.resolve(token);
  };

  return {
    acquireToken(priority) {
      const request = new CompletablePromise<PoolToken>();
      waiting.push({ priority, request });
      void pool.acquireToken().then(serveHighest);
      return request;
    },
  };
}

type AsyncFunction<Args extends readonly unknown[], T> = (...args: Args) => Promise<T>;

export function limitConcurrency<Args extends readonly unknown[], T>(
  sizeOrPool: number | ConcurrencyPool,
  run: AsyncFunction<Args, T>,
): AsyncFunction<Args, T> {
  const pool = typeof sizeOrPool === 'number' ? new ConcurrencyPool(sizeOrPool) : sizeOrPool;
  return async (...args) => {
    const token = await pool.acquireToken();
    try {
      return await run(...args);
    } finally {
      token.release();
    }
  };
}

/** When one item fails, no further one is started. */
export function runWithWorkers<T>(
  workerCount: number,
  work: (item: T) => Promise<unknown>,
): (items: readonly T[]) => Promise<void> {
  return async (items) => {
    const queue = [...items];
    let failure: { readonly reason: unknown } | undefined;
    const runWorker = async () => {
      while (queue.length > 0) {
        try {
          await work(queue.shift() as T);
        } catch (reason) {
          failure ??= { reason };
          queue.length = 0;
        }
      }
    };
    await Promise.all(Array.from({ length: workerCount }, runWorker));
    if (failure) throw failure.reason;
  };
}

/** Of the calls that wait, only the newest runs; the others get its result. */
export function latestCallWins<Args extends readonly unknown[], T>(
  pool: Pick<ConcurrencyPool, 'acquireToken'>,
  run: AsyncFunction<Args, T>,
): AsyncFunction<Args, T> {
  const ownPool = new ConcurrencyPool(1);
  let pending: CompletablePromise<T>[] = [];

  const runLatest = async (call: CompletablePromise<T>, args: Args) => {
    const ownToken = await ownPool.acquireToken();
    const token = await pool.acquireToken();
    try {
      if (pending.at(-1) !== call) return;
      const served = pending;
      pending = [];
      try {
        const result = await run(...args);
        for (const { resolve } of served) resolve(result);
      } catch (reason) {
        for (const { reject } of served) reject(reason);
      }
    } finally {
      token.release();
      ownToken.release();
    }
  };

  return (...args) => {
    const call = new CompletablePromise<T>();
    pending.push(call);
    void runLatest(call, args);
    return call;
  };
}

/** Calls made while one is running share its result. */
export function singleFlight<Args extends readonly unknown[], T>(
  run: AsyncFunction<Args, T>,
): AsyncFunction<Args, T> {
  let running: Promise<T> | undefined;
  return (...args) => {
    running ??= run(...args).finally(() => (running = undefined));
    return running;
  };
}
