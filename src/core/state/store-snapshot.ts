import { produce } from 'immer';
import { storeNamed } from './store';

/** Names properties at any depth: `{ project: ['id', 'name'] }`. */
type PropertyTree = readonly PropertyKey[] | { readonly [property: string]: PropertyTree };

/** A store whose state belongs to a history. */
export interface StoreToSnapshot {
  readonly name: string;
  /** Without them all of the state belongs to the history. */
  readonly properties?: readonly string[] | undefined;
  /** What undo and redo leave as it is, such as the name under which a project was saved. */
  readonly untouched?: PropertyTree | undefined;
}

/** The states of several stores at one moment, by store name. */
export type StoreSnapshot = Readonly<Record<string, object>>;

export function takeSnapshot(stores: readonly StoreToSnapshot[]): StoreSnapshot {
  return Object.fromEntries(stores.map(snapshotOf));
}

function snapshotOf({ name, properties }: StoreToSnapshot): [string, object] {
  const state = storeNamed(name).getValue();
  if (!properties) return [name, state];
  const fields = new Map<string, unknown>(Object.entries(state));
  return [name, Object.fromEntries(properties.map((property) => [property, fields.get(property)]))];
}

export function restoreSnapshot(snapshot: StoreSnapshot, stores: readonly StoreToSnapshot[]): void {
  const restored = Object.entries(asRestored(snapshot, stores));
  for (const [name, state] of restored) storeNamed(name).update(state);
}

/** What a restored snapshot would be, now that other things than the work may have changed. */
export function asRestored(
  snapshot: StoreSnapshot,
  stores: readonly StoreToSnapshot[],
): StoreSnapshot {
  return produce(snapshot, (draft) => {
    for (const { name, untouched = [] } of stores) {
      copyProperties(storeNamed(name).getValue(), draft[name], untouched);
    }
  });
}

function copyProperties(source: unknown, target: unknown, tree: PropertyTree): void {
  if (!isRecord(source) || !isRecord(target)) return;
  if (isList(tree)) {
    for (const property of tree) copyProperty(source, target, property);
  } else {
    for (const [property, subtree] of Object.entries(tree)) {
      copyProperties(source[property], target[property], subtree);
    }
  }
}

function copyProperty(source: Fields, target: Fields, property: PropertyKey): void {
  if (Object.hasOwn(source, property)) target[property] = source[property];
  else Reflect.deleteProperty(target, property);
}

type Fields = Record<PropertyKey, unknown>;

function isRecord(value: unknown): value is Fields {
  return typeof value === 'object' && value !== null;
}

function isList(tree: PropertyTree): tree is readonly PropertyKey[] {
  return Array.isArray(tree);
}
