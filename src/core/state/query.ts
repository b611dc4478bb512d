import { computed, untracked, type Signal } from '@angular/core';
import { toSignal, type ToSignalOptions } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, map, Observable, type Subscribable } from 'rxjs';
import { arraysEqual } from '../util/arrays';
import { shallowEqual } from '../util/equality';
import type { EntityState, EntityStore, Store } from './store';

type Equal<T> = (a: T, b: T) => boolean;

/** Reads a store. Streams give the current value first and then every change. */
export class Query<State extends object> {
  readonly state: Signal<State>;

  /** Listens before the first value goes out, so that a reader who writes at once is heard. */
  private readonly currentAndChanges$ = new Observable<void>((subscriber) => {
    const subscription = this.store.changes$.subscribe(subscriber);
    subscriber.next();
    return subscription;
  });

  constructor(private readonly store: Store<State>) {
    this.state = store.state;
  }

  getValue(): State {
    return this.store.getValue();
  }

  select(): Observable<State>;
  select<T>(selector: (state: State) => T): Observable<T>;
  select<Key extends keyof State>(property: Key): Observable<State[Key]>;
  select<Key extends keyof State>(properties: readonly Key[]): Observable<Pick<State, Key>>;
  select(selector: Selector<State>): Observable<unknown>;
  select(selector?: Selector<State>): Observable<unknown> {
    const read = readerOf(selector);
    return this.watch(
      () => read(this.getValue()),
      Array.isArray(selector) ? shallowEqual : Object.is,
    );
  }

  protected watch<T>(read: () => T, areEqual: Equal<T> = Object.is): Observable<T> {
    return this.currentAndChanges$.pipe(map(read), distinctUntilChanged(areEqual));
  }
}

export type Selector<State> =
  ((state: State) => unknown) | keyof State | readonly (keyof State)[] | undefined;

/** Turns each form of a selector into a function of the state. */
export function readerOf<State extends object>(
  selector: Selector<State>,
): (state: State) => unknown {
  if (selector === undefined) return (state) => state;
  if (typeof selector === 'function') return selector;
  if (typeof selector !== 'object') return (state) => state[selector];
  return (state) => Object.fromEntries(selector.map((property) => [property, state[property]]));
}

export interface SelectAllOptions<Entity> {
  readonly filterBy?: (entity: Entity) => boolean;
  readonly sortBy?: (a: Entity, b: Entity) => number;
  readonly limitTo?: number;
}

export class EntityQuery<Entity extends object, Root extends object = object> extends Query<
  EntityState<Entity> & Root
> {
  /** All entities in store order. */
  readonly all: Signal<readonly Entity[]>;

  constructor(store: EntityStore<Entity, Root>) {
    super(store);
    const entities = computed(() => this.state().entities);
    this.all = computed(() => [...entities().values()]);
  }

  getAll(options: SelectAllOptions<Entity> = {}): readonly Entity[] {
    const { filterBy, sortBy, limitTo } = options;
    let entities = untracked(this.all);
    if (filterBy) entities = entities.filter(filterBy);
    if (sortBy) entities = entities.toSorted(sortBy);
    return limitTo === undefined ? entities : entities.slice(0, limitTo);
  }

  getEntity(id: string): Entity | undefined {
    return this.getValue().entities.get(id);
  }

  hasEntity(id: string): boolean {
    return this.getValue().entities.has(id);
  }

  /** In the order of the ids; those without an entity are left out. */
  getMany(ids: readonly string[]): Entity[] {
    return ids.map((id) => this.getEntity(id)).filter((entity) => entity !== undefined);
  }

  selectAll(options?: SelectAllOptions<Entity>): Observable<readonly Entity[]> {
    return this.watch(() => this.getAll(options), arraysEqual);
  }

  selectEntity(id: string): Observable<Entity | undefined> {
    return this.watch(() => this.getEntity(id));
  }

  selectMany(ids: readonly string[]): Observable<readonly Entity[]> {
    return this.watch(() => this.getMany(ids), arraysEqual);
  }
}

export function selectSignal<State extends object>(query: Query<State>): Signal<State>;
export function selectSignal<State extends object, T>(
  query: Query<State>,
  selector: (state: State) => T,
): Signal<T>;
export function selectSignal<State extends object>(
  query: Query<State>,
  selector?: (state: State) => unknown,
): Signal<unknown> {
  return selector ? computed(() => selector(query.state())) : query.state;
}

/** @public */
export function selectAllSignal<Entity extends object, Root extends object>(
  query: EntityQuery<Entity, Root>,
): Signal<readonly Entity[]> {
  return query.all;
}

/** @public */
export function selectAllAsObjectSignal<Entity extends object, Root extends object>(
  query: EntityQuery<Entity, Root>,
): Signal<Readonly<Record<string, Entity>>> {
  const entities = computed(() => query.state().entities);
  return computed(() => Object.fromEntries(entities()));
}

/** Fails at once for a stream that has no current value. */
export function toSignalSync<T>(
  stream: Subscribable<T>,
  options?: Pick<ToSignalOptions<T>, 'injector' | 'manualCleanup' | 'equal'>,
): Signal<T> {
  return toSignal(stream, { ...options, requireSync: true });
}
