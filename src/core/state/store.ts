import { Injectable, signal, untracked, type OnDestroy, type Signal } from '@angular/core';
import { enableMapSet, freeze, produce, type Draft } from 'immer';
import { Subject, type Observable } from 'rxjs';
import { shallowEqual } from '../util/equality';
import { type Memory, type Owner, registerMemory } from './memories';
import { RecordMap } from './record-map';
import { recordWrite, transaction } from './transaction';

enableMapSet();

export type Change<State> = Partial<State> | ((draft: Draft<State>) => void);

const registry = new Map<string, Store<object>>();

/** Throws for a name that no living store has. */
export function storeNamed(storeName: string): Store<object> {
  const store = registry.get(storeName);
  if (!store) throw new Error(`There is no store named "${storeName}"`);
  return store;
}

/** Holds one immutable record under a name. It lives as long as the scope that provides it. */
@Injectable()
export abstract class Store<State extends object> implements Memory, OnDestroy {
  readonly storeName: string;
  readonly owner: Owner;

  private readonly initialState: State;
  private readonly current;
  private readonly changed = new Subject<void>();
  private readonly forgetMemory: () => void;

  readonly state: Signal<State>;
  /** Emits after each transaction that wrote this store. */
  readonly changes$: Observable<void> = this.changed.asObservable();

  // eslint-disable-next-line @angular-eslint/prefer-inject -- the subclass passes these
  constructor(storeName: string, owner: Owner, initialState: State) {
    this.storeName = storeName;
    this.owner = owner;
    this.initialState = freeze(initialState, true);
    this.current = signal(this.initialState);
    this.state = this.current.asReadonly();
    registry.set(storeName, this);
    this.forgetMemory = registerMemory(this);
  }

  getValue(): State {
    return untracked(this.current);
  }

  /** Takes the fields to replace, or a function that edits a draft. */
  update(change: Change<State>): void {
    const previous = this.getValue();
    this.write(applyChange(previous, change));
  }

  reset(): void {
    this.write(this.initialState);
  }

  keep(): () => void {
    const state = this.getValue();
    return () => this.write(state);
  }

  ngOnDestroy(): void {
    if (registry.get(this.storeName) === this) registry.delete(this.storeName);
    this.forgetMemory();
    this.changed.complete();
  }

  /** Sees every write and answers what the store keeps. If it throws, nothing changes. */
  protected preUpdate(_previous: State, next: State): State {
    return next;
  }

  protected write(proposed: State): void {
    transaction(() => {
      const previous = this.getValue();
      const next = this.preUpdate(previous, freeze(proposed, true));
      if (shallowEqual(previous, next)) return;
      recordWrite(this.changed, () => this.current.set(previous));
      this.current.set(freeze(next, true));
    });
  }
}

function applyChange<Value extends object>(value: Value, change: Change<Value>): Value {
  if (typeof change !== 'function') {
    const next = { ...value, ...change };
    return shallowEqual(value, next) ? value : next;
  }
  return produce(value, (draft) => {
    change(draft);
  });
}

export interface EntityState<Entity extends object> {
  readonly entities: RecordMap<Entity>;
}

/** Keeps records by id in the order in which they were added, and root fields beside them. */
export abstract class EntityStore<
  Entity extends object,
  Root extends object = object,
> extends Store<EntityState<Entity> & Root> {
  constructor(
    storeName: string,
    owner: Owner,
    initialRoot: Root,
    private readonly idOf: (entity: Entity) => string,
  ) {
    super(storeName, owner, { ...initialRoot, entities: RecordMap.from<Entity>() });
  }

  /** Replaces all entities; the given order is the new order. */
  set(entities: readonly Entity[]): void {
    const next = RecordMap.from(this.prepare(entities));
    const present = this.getValue().entities;
    this.writeEntities(present.equals(next, Object.is) ? present : next);
  }

  /** Adds new entities at the end; those already there are replaced in their place. */
  upsert(entities: readonly Entity[]): void {
    this.writeEntities(this.getValue().entities.with(this.prepare(entities)));
  }

  /** Ids without an entity are skipped. */
  updateEntities(ids: readonly string[], change: Change<Entity>): void {
    const present = ids.map((id) => this.getValue().entities.get(id)).filter((entity) => !!entity);
    this.upsert(present.map((entity) => applyChange(entity, change)));
  }

  remove(ids: readonly string[]): void {
    this.writeEntities(this.getValue().entities.without(ids));
  }

  /** Sees every new entity and answers what the store keeps. */
  protected preAdd(entity: Entity): Entity {
    return entity;
  }

  /** Sees every entity that replaces another and answers what the store keeps. */
  protected preUpdateEntity(_previous: Entity, next: Entity): Entity {
    return next;
  }

  private prepare(entities: readonly Entity[]): [string, Entity][] {
    const present = this.getValue().entities;
    return entities.map((entity) => {
      const id = this.idOf(entity);
      const previous = present.get(id);
      if (previous === entity) return [id, entity];
      return [id, previous ? this.preUpdateEntity(previous, entity) : this.preAdd(entity)];
    });
  }

  private writeEntities(entities: RecordMap<Entity>): void {
    this.write({ ...this.getValue(), entities });
  }
}
