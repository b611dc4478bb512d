/*
 * Pairs a stream with a way to read its current value without subscribing. Each factory builds
 * both halves from the same source: what the stream would emit, and a function that works out the
 * present result. Operators carry the same two halves, and `pipe` applies them side by side. A
 * result is either a value or a cancel, which is how a filter says that there is nothing to show
 * at present. Nothing is cached, so a read runs the whole chain again.
 */
import { untracked, type Signal } from '@angular/core';
import { toObservable, type ToObservableOptions } from '@angular/core/rxjs-interop';
import {
  BehaviorSubject,
  combineLatest,
  distinctUntilChanged,
  filter,
  map,
  observable,
  of,
  startWith,
  switchMap,
  tap,
  type InteropObservable,
  type Observable,
  type Observer,
  type OperatorFunction,
  type Subscribable,
  type Subscription,
} from 'rxjs';
import { isDefined } from '../values';
import {
  readerOf,
  type EntityQuery,
  type Query,
  type SelectAllOptions,
  type Selector,
} from './query';
import { oncePerTransaction } from './transaction';

/**
 * Keeps a value that happens to be undefined apart from having no value at all. `value` gives
 * undefined for both, so code that must tell them apart uses `valueResult`.
 */
type ValueResult<T> = { readonly type: 'next'; readonly value: T } | { readonly type: 'cancel' };

const CANCEL = { type: 'cancel' } as const;

function next<T>(value: T): ValueResult<T> {
  return { type: 'next', value };
}

/** Does the same to a stream and to a current value. */
export interface ValueOperator<In, Out> {
  readonly stream: OperatorFunction<In, Out>;
  readonly value: (value: In) => ValueResult<Out>;
}

/** A stream that also has a current value, computed afresh from its source on every read. */
export class ValueObservable<T> implements Subscribable<T>, InteropObservable<T> {
  /**
   * Only declared, so that no field is created on the instances. A real field could hide the
   * property that is defined on the prototype below.
   */
  declare readonly [Symbol.observable]: () => Subscribable<T>;

  constructor(
    private readonly stream: Observable<T>,
    private readonly currentResult: () => ValueResult<T>,
  ) {}

  /** Absent when an operator such as `filterValue` holds the current value back. */
  get value(): T | undefined {
    const result = this.valueResult();
    return result.type === 'next' ? result.value : undefined;
  }

  valueResult(): ValueResult<T> {
    // Untracked, so that reading inside a `computed` or an effect does not make that depend on the
    // signals behind the source.
    return untracked(this.currentResult);
  }

  subscribe(observer?: Partial<Observer<T>> | ((value: T) => void)): Subscription {
    return this.stream.subscribe(observer);
  }

  asObservable(): Observable<T> {
    return this.stream;
  }

  pipe<A>(a: ValueOperator<T, A>): ValueObservable<A>;
  pipe<A, B>(a: ValueOperator<T, A>, b: ValueOperator<A, B>): ValueObservable<B>;
  pipe<A, B, C>(
    a: ValueOperator<T, A>,
    b: ValueOperator<A, B>,
    c: ValueOperator<B, C>,
  ): ValueObservable<C>;
  pipe<A, B, C, D>(
    a: ValueOperator<T, A>,
    b: ValueOperator<A, B>,
    c: ValueOperator<B, C>,
    d: ValueOperator<C, D>,
  ): ValueObservable<D>;
  pipe(...operators: readonly ValueOperator<unknown, unknown>[]): ValueObservable<unknown> {
    // Applies the operators from left to right, each to the result of the one before. Without
    // operators it answers this same object.
    return operators.reduce<ValueObservable<unknown>>(applyOperator, this);
  }
}

// Makes rxjs take a ValueObservable wherever it takes a stream.
Object.defineProperty(ValueObservable.prototype, observable, {
  value(this: ValueObservable<unknown>) {
    return this.asObservable();
  },
});

function applyOperator<In, Out>(
  source: ValueObservable<In>,
  operator: ValueOperator<In, Out>,
): ValueObservable<Out> {
  return new ValueObservable(source.asObservable().pipe(operator.stream), () => {
    const result = source.valueResult();
    // A cancel is handed on as it is, so the operators after a filter are not called for a value
    // that was held back.
    return result.type === 'next' ? operator.value(result.value) : result;
  });
}

export function valueOf$<T>(source: BehaviorSubject<T>): ValueObservable<T>;
export function valueOf$<State extends object>(source: Query<State>): ValueObservable<State>;
export function valueOf$<State extends object, T>(
  source: Query<State>,
  selector: (state: State) => T,
): ValueObservable<T>;
export function valueOf$<State extends object, Key extends keyof State>(
  source: Query<State>,
  property: Key,
): ValueObservable<State[Key]>;
export function valueOf$<State extends object, Key extends keyof State>(
  source: Query<State>,
  properties: readonly Key[],
): ValueObservable<Pick<State, Key>>;
export function valueOf$<State extends object>(
  source: BehaviorSubject<unknown> | Query<State>,
  selector?: Selector<State>,
): ValueObservable<unknown> {
  if (source instanceof BehaviorSubject) {
    return new ValueObservable(source.asObservable(), () => next(source.value));
  }
  // The same selector serves both halves: `select` applies it for the stream and `read` applies it
  // to the state at the moment of the read.
  const read = readerOf(selector);
  return new ValueObservable(source.select(selector), () => next(read(source.getValue())));
}

export function valueOfAll$<Entity extends object, Root extends object>(
  query: EntityQuery<Entity, Root>,
  options?: SelectAllOptions<Entity>,
): ValueObservable<readonly Entity[]> {
  return new ValueObservable(query.selectAll(options), () => next(query.getAll(options)));
}

type Projector<Entity> = ((entity: Entity) => unknown) | keyof Entity | undefined;

function project<Entity>(entity: Entity, projector: Projector<Entity>): unknown {
  if (projector === undefined) return entity;
  // A projector that is not a function is a property name: 'name' gives the entity's name.
  return typeof projector === 'function' ? projector(entity) : entity[projector];
}

export function valueOfEntity$<Entity extends object, Root extends object>(
  query: EntityQuery<Entity, Root>,
  id: string,
): ValueObservable<Entity | undefined>;
export function valueOfEntity$<Entity extends object, Root extends object, T>(
  query: EntityQuery<Entity, Root>,
  id: string,
  projector: (entity: Entity) => T,
): ValueObservable<T | undefined>;
export function valueOfEntity$<
  Entity extends object,
  Root extends object,
  Key extends keyof Entity,
>(
  query: EntityQuery<Entity, Root>,
  id: string,
  property: Key,
): ValueObservable<Entity[Key] | undefined>;
export function valueOfEntity$<Entity extends object, Root extends object>(
  query: EntityQuery<Entity, Root>,
  id: string,
  projector?: Projector<Entity>,
): ValueObservable<unknown> {
  // A missing entity stays undefined and never reaches the projector, which may therefore rely on
  // getting an entity.
  const read = (entity: Entity | undefined) => entity && project(entity, projector);
  // The comparison comes after the projection, so a change to another property of the entity emits
  // nothing. It goes by identity: a projector that builds a new object each time gets no benefit
  // from it.
  return new ValueObservable(query.selectEntity(id).pipe(map(read), distinctUntilChanged()), () =>
    next(read(query.getEntity(id))),
  );
}

export function valueOfMany$<Entity extends object, Root extends object>(
  query: EntityQuery<Entity, Root>,
  ids: readonly string[],
): ValueObservable<readonly Entity[]>;
export function valueOfMany$<Entity extends object, Root extends object, T>(
  query: EntityQuery<Entity, Root>,
  ids: readonly string[],
  projector: (entity: Entity) => T,
): ValueObservable<readonly T[]>;
export function valueOfMany$<Entity extends object, Root extends object>(
  query: EntityQuery<Entity, Root>,
  ids: readonly string[],
  projector?: (entity: Entity) => unknown,
): ValueObservable<readonly unknown[]> {
  const read = (entities: readonly Entity[]) =>
    entities.map((entity) => project(entity, projector));
  // No `distinctUntilChanged` follows here, since the projection builds a new array each time and
  // two of those are never identical.
  return new ValueObservable(query.selectMany(ids).pipe(map(read)), () =>
    next(read(query.getMany(ids))),
  );
}

export function constantValue$<T>(value: T): ValueObservable<T> {
  return new ValueObservable(of(value), () => next(value));
}

/** @public */
export function signalValue$<T>(
  source: Signal<T>,
  options?: ToObservableOptions,
): ValueObservable<T> {
  const read = () => untracked(source);
  // `toObservable` delivers through an effect and thus not at once. `startWith` gives subscribers
  // a first emission immediately, and `read` replaces its undefined with the signal's present
  // value. The effect's own first emission then repeats that value and is filtered out. Unless
  // `options` brings an injector, this has to be called in an injection context.
  const changes$ = toObservable(source, options).pipe(
    startWith(undefined),
    map(read),
    distinctUntilChanged(),
  );
  return new ValueObservable(changes$, () => next(read()));
}

/** Emits once for all that a transaction changes. */
export function combineValues$<Values extends readonly unknown[]>(
  sources: readonly [...{ [Index in keyof Values]: ValueObservable<Values[Index]> }],
): ValueObservable<Values> {
  const streams = sources.map((source) => source.asObservable());
  // `combineLatest` alone would emit once per changed source and so show new values beside old
  // ones.
  const stream = combineLatest(streams).pipe(oncePerTransaction());
  return new ValueObservable(stream as Observable<unknown> as Observable<Values>, () => {
    const results = sources.map((source) => source.valueResult());
    const values = results.filter((result) => result.type === 'next').map(({ value }) => value);
    // One source without a value cancels the whole, just as `combineLatest` waits until each
    // source has emitted. With results 1 and cancel, one value remains of two, so the answer is a
    // cancel and not a shorter list.
    return values.length < results.length ? CANCEL : next(values as unknown as Values);
  });
}

/** @public */
export function identity<T>(value: T): T {
  return value;
}

/**
 * `change` runs for each subscriber and again on each read, so it should have no side effects;
 * `tapValue` is there for those.
 */
export function mapValue<In, Out>(change: (value: In) => Out): ValueOperator<In, Out> {
  return { stream: map(change), value: (value) => next(change(value)) };
}

/** @public */
export function filterValue<T>(predicate: (value: T) => boolean): ValueOperator<T, T> {
  return {
    stream: filter(predicate),
    // Goes by the present value alone. The stream's subscribers may still hold an earlier value
    // that passed, while a read answers that there is none.
    value: (value) => (predicate(value) ? next(value) : CANCEL),
  };
}

export function filterNotNullValue<T>(): ValueOperator<T, NonNullable<T>> {
  return {
    stream: filter(isDefined),
    value: (value) => (isDefined(value) ? next(value) : CANCEL),
  };
}

/** Runs `effect` for each value of the stream, never for a read of the current value. @public */
export function tapValue<T>(effect: (value: T) => void): ValueOperator<T, T> {
  return { stream: tap(effect), value: next };
}

/**
 * Affects only the stream. A read has no previous value to compare with, so it gives the newest
 * value even if `areEqual` kept that from subscribers.
 */
export function distinctValue<T>(areEqual?: (a: T, b: T) => boolean): ValueOperator<T, T> {
  return { stream: distinctUntilChanged(areEqual), value: next };
}

export function switchMapValue<In, Out>(
  change: (value: In) => ValueObservable<Out>,
): ValueOperator<In, Out> {
  return {
    stream: switchMap((value) => change(value).asObservable()),
    // Calls `change` anew on each read and asks the result for its value without subscribing. If
    // that one holds its value back, so does the whole.
    value: (value) => change(value).valueResult(),
  };
}
