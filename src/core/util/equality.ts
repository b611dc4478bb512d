import { isDraftable } from 'immer';
import { RecordMap } from '../state/record-map';

export function shallowEqual(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (!isObject(a) || !isObject(b)) return false;
  return fieldsEqual(a, b, (one, other) => one === other);
}

/**
 * Compares by structure what a store can hold; files, addresses and the like equal only themselves.
 * Leaves are compared loosely: 1 equals "1" and null equals undefined.
 */
export function deepEqual(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (!isObject(a) || !isObject(b)) return !isObject(a) && !isObject(b) && looselyEqual(a, b);
  if (a instanceof RecordMap) return b instanceof RecordMap && a.equals(b, deepEqual);
  if (a instanceof Map) return b instanceof Map && mapsEqual(a, b);
  if (a instanceof Set) return b instanceof Set && setsEqual(a, b);
  if (a instanceof Date) return b instanceof Date && looselyEqual(a.getTime(), b.getTime());
  if (!isDraftable(a) || !isDraftable(b)) return false;
  return Array.isArray(a) === Array.isArray(b) && fieldsEqual(a, b, deepEqual);
}

/** The new list with those of the previous entries that say the same in the same place. */
export function keepEqual<T>(previous: readonly T[] = [], next: readonly T[]): readonly T[] {
  const kept = next.map((entry, index) => {
    const present = previous[index];
    return present !== undefined && deepEqual(present, entry) ? present : entry;
  });
  return shallowEqual(previous, kept) ? previous : kept;
}

type Fields = Readonly<Record<string, unknown>>;

function isObject(value: unknown): value is Fields {
  return typeof value === 'object' && value !== null;
}

function looselyEqual(a: unknown, b: unknown): boolean {
  // eslint-disable-next-line eqeqeq -- loose on purpose
  return a == b || (Number.isNaN(a) && Number.isNaN(b));
}

function fieldsEqual(a: Fields, b: Fields, areEqual: (a: unknown, b: unknown) => boolean): boolean {
  const keys = Object.keys(a);
  if (keys.length !== Object.keys(b).length) return false;
  return keys.every((key) => Object.hasOwn(b, key) && areEqual(a[key], b[key]));
}

function mapsEqual(a: ReadonlyMap<unknown, unknown>, b: ReadonlyMap<unknown, unknown>): boolean {
  if (a.size !== b.size) return false;
  return [...a].every(([key, value]) => b.has(key) && deepEqual(value, b.get(key)));
}

function setsEqual(a: ReadonlySet<unknown>, b: ReadonlySet<unknown>): boolean {
  if (a.size !== b.size) return false;
  return [...a].every((value) => b.has(value) || [...b].some((other) => deepEqual(value, other)));
}
