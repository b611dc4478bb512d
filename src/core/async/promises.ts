import { CancellationToken, TokenCancelledException } from './cancellation-token';

type Resolve<T> = (value: T | PromiseLike<T>) => void;
type Reject = (reason?: unknown) => void;

/** Lets subclasses add something to a promise while callers await them like any other. */
abstract class PromiseWrapper<T> implements Promise<T> {
  abstract readonly [Symbol.toStringTag]: string;

  protected abstract readonly promise: Promise<T>;

  then<Next = T, Failed = never>(
    onFulfilled?: ((value: T) => Next | PromiseLike<Next>) | null,
    onRejected?: ((reason: unknown) => Failed | PromiseLike<Failed>) | null,
  ): Promise<Next | Failed> {
    return this.promise.then(onFulfilled, onRejected);
  }

  catch<Failed = never>(
    onRejected?: ((reason: unknown) => Failed | PromiseLike<Failed>) | null,
  ): Promise<T | Failed> {
    return this.promise.catch(onRejected);
  }

  finally(onFinally?: (() => void) | null): Promise<T> {
    return this.promise.finally(onFinally);
  }
}

/** A promise that can be asked whether it has finished. */
export class QueryablePromise<T> extends PromiseWrapper<T> {
  readonly [Symbol.toStringTag]: string = 'QueryablePromise';

  protected readonly promise: Promise<T>;

  private succeeded = false;
  private failed = false;

  constructor(source: PromiseLike<T> | ((resolve: Resolve<T>, reject: Reject) => void)) {
    super();
    const promise = typeof source === 'function' ? new Promise(source) : Promise.resolve(source);
    this.promise = promise.then(
      (value) => {
        this.succeeded = true;
        return value;
      },
      (reason: unknown) => {
        this.failed = true;
        throw reason;
      },
    );
  }

  static resolve<T>(value: T): QueryablePromise<T> {
    return new QueryablePromise<T>(Promise.resolve(value));
  }

  static reject(reason: unknown): QueryablePromise<never> {
    return new QueryablePromise<never>(Promise.reject(reason));
  }

  get isCompleted(): boolean {
    return this.succeeded || this.failed;
  }

  get isSucceeded(): boolean {
    return this.succeeded;
  }

  get isFailed(): boolean {
    return this.failed;
  }
}

type CancellableExecutor<T> = (
  token: CancellationToken,
  resolve: Resolve<T>,
  reject: Reject,
) => void;

/** Its executor decides how to react when the token is cancelled. */
export class CancellablePromise<T> extends QueryablePromise<T> {
  override readonly [Symbol.toStringTag] = 'CancellablePromise';

  constructor(
    executor: CancellableExecutor<T>,
    readonly cancellationToken: CancellationToken,
  ) {
    super((resolve, reject) => executor(cancellationToken, resolve, reject));
  }

  static create<T>(executor: CancellableExecutor<T>): CancellablePromise<T> {
    return new CancellablePromise(executor, new CancellationToken());
  }

  /** Fails as soon as it is cancelled, however long the work takes to notice. */
  static createFromAsync<T>(
    start: (token: CancellationToken) => Promise<T>,
  ): CancellablePromise<T> {
    return CancellablePromise.create((token, resolve, reject) => {
      token.onCancel(() => reject(new TokenCancelledException()));
      start(token).then(resolve, reject);
    });
  }

  static override resolve<T>(value: T): CancellablePromise<T> {
    return CancellablePromise.create<T>((_token, resolve) => resolve(value));
  }

  static override reject(reason: unknown): CancellablePromise<never> {
    return CancellablePromise.create<never>((_token, _resolve, reject) => reject(reason));
  }

  cancel(): void {
    // When nobody waits for the result, its failure is no uncaught error.
    this.promise.catch(() => undefined);
    this.cancellationToken.setCancelled();
  }
}

/** A promise that is settled from outside. Only the first settlement counts. */
export class CompletablePromise<T> extends PromiseWrapper<T> {
  readonly [Symbol.toStringTag] = 'CompletablePromise';

  readonly resolve: Resolve<T>;
  readonly reject: Reject;

  protected readonly promise: Promise<T>;

  constructor() {
    super();
    const { promise, resolve, reject } = Promise.withResolvers<T>();
    this.promise = promise;
    this.resolve = resolve;
    this.reject = reject;
  }
}

/** Waits for all and answers the values of those that succeeded. @public */
export async function settleAll<Key, T>(
  promises: ReadonlyMap<Key, PromiseLike<T>>,
): Promise<Map<Key, T>> {
  const results = await Promise.allSettled(promises.values());
  const values = new Map<Key, T>();
  [...promises.keys()].forEach((key, index) => {
    const result = results[index];
    if (result?.status === 'fulfilled') values.set(key, result.value);
  });
  return values;
}
