import { isDefined } from '../values';

export function getOrSet<Key, Value>(
  map: Map<Key, Value>,
  key: Key,
  fallback: NonNullable<Value>,
): NonNullable<Value> {
  const stored = map.get(key);
  if (isDefined(stored)) return stored;
  map.set(key, fallback);
  return fallback;
}

export function incrementCount<Key>(counts: Map<Key, number>, key: Key): void {
  counts.set(key, (counts.get(key) ?? 0) + 1);
}

/** @public */
export function objectToMap<Value>(record: Readonly<Record<string, Value>>): Map<string, Value> {
  return new Map(Object.entries(record));
}

/** @public */
export function mapToObject<Value>(map: ReadonlyMap<string, Value>): Record<string, Value> {
  return Object.fromEntries(map);
}

/** Among equal keys the last element wins, in that of `es-toolkit` the first one. */
export function minBy<T>(elements: Iterable<T>, keyOf: (element: T) => number): T | undefined {
  let smallest: { readonly element: T; readonly key: number } | undefined;
  for (const element of elements) {
    const key = keyOf(element);
    if (!smallest || key <= smallest.key) smallest = { element, key };
  }
  return smallest?.element;
}

/** @public */
export function findIn<T>(
  elements: Iterable<T>,
  predicate: (element: T) => boolean,
): T | undefined {
  for (const element of elements) if (predicate(element)) return element;
  return undefined;
}

/** Asks for one element after the other. */
export async function findAsync<T>(
  elements: Iterable<T>,
  predicate: (element: T) => Promise<boolean>,
): Promise<T | undefined> {
  for (const element of elements) if (await predicate(element)) return element;
  return undefined;
}

/** A later element with the same id replaces an earlier one. */
export function listToMapById<Id, T extends { readonly id: Id }>(list: readonly T[]): Map<Id, T> {
  return new Map(list.map((element) => [element.id, element]));
}

export function countWhere<T>(elements: Iterable<T>, predicate: (element: T) => boolean): number {
  let count = 0;
  for (const element of elements) if (predicate(element)) count++;
  return count;
}

/** Adds to the sets of `target`. A set whose key is new there is shared, not copied. @public */
export function mergeMapOfSets<Key, Value>(
  target: Map<Key, Set<Value> | null>,
  source: ReadonlyMap<Key, Set<Value>>,
): void {
  for (const [key, values] of source) {
    const present = target.get(key);
    if (present === undefined) target.set(key, values);
    else for (const value of values) present?.add(value);
  }
}
