export type NonEmptyArray<T> = readonly [T, ...T[]];

export function hasMinLength<T>(list: readonly T[], length = 1): list is NonEmptyArray<T> {
  return list.length >= length;
}

export function assertNonEmpty<T>(list: readonly T[], length = 1): NonEmptyArray<T> {
  if (hasMinLength(list, length)) return list;
  throw new TypeError(
    `NonEmptyArray must have a length of at least 1, but got an array of ${list.length}`,
  );
}

export function hasSingleElement<T>(list: readonly T[]): list is readonly [T] {
  return list.length === 1;
}

/** @public */
export function last<T>(list: readonly T[]): T | undefined {
  return list.at(-1);
}

export function arraysEqual<T>(
  a: readonly T[] | null | undefined,
  b: readonly T[] | null | undefined,
): boolean {
  if (a === b) return true;
  if (!a || !b || a.length !== b.length) return false;
  return a.every((value, index) => value === b[index]);
}

/** @public */
export function findLastIndex<T>(
  list: readonly T[],
  predicate: (value: T) => boolean,
): number | undefined {
  const index = list.findLastIndex(predicate);
  return index < 0 ? undefined : index;
}

export function groupBy<T, Key>(list: readonly T[], keyOf: (value: T) => Key): Map<Key, T[]> {
  return Map.groupBy(list, keyOf);
}

export function groupByToList<T, Key>(
  list: readonly T[],
  keyOf: (value: T) => Key,
): { readonly key: Key; readonly elements: T[] }[] {
  return [...groupBy(list, keyOf)].map(([key, elements]) => ({ key, elements }));
}

/** The first element of each key. */
export function uniqueByToMap<T, Key>(list: readonly T[], keyOf: (value: T) => Key): Map<Key, T> {
  const firstByKey = new Map<Key, T>();
  for (const value of list) {
    const key = keyOf(value);
    if (!firstByKey.has(key)) firstByKey.set(key, value);
  }
  return firstByKey;
}

export function uniqueBy<T>(list: readonly T[], keyOf: (value: T) => unknown): T[] {
  return [...uniqueByToMap(list, keyOf).values()];
}

/** Pieces of `length` elements; the last one may be shorter. */
export function chunk<T>(list: readonly T[], length: number): T[][] {
  if (length === 0) return [];
  const pieceCount = Math.ceil(list.length / length);
  return Array.from({ length: pieceCount }, (_, piece) =>
    list.slice(piece * length, (piece + 1) * length),
  );
}

/** Exactly `count` parts whose lengths differ by at most one, the longer ones first. */
export function splitEvenly<T>(list: readonly T[], count: number): T[][] {
  const shortLength = Math.floor(list.length / count);
  const longParts = list.length % count;
  const startOf = (part: number) => part * shortLength + Math.min(part, longParts);
  return Array.from({ length: count }, (_, part) => list.slice(startOf(part), startOf(part + 1)));
}

export function zip<A, B>(a: readonly A[], b: readonly B[]): [A, B][] {
  const length = Math.min(a.length, b.length);
  return a.slice(0, length).map((value, index) => [value, b[index] as B]);
}

/** Equal records count as one value; the answer is then a copy of it. */
export function mostCommonValue<T>(list: NonEmptyArray<T>): {
  readonly commonValue: T;
  readonly isConsistent: boolean;
} {
  const isRecord = typeof list[0] === 'object' && list[0] !== null;
  const counts = new Map<unknown, number>();
  for (const value of list) {
    const key = isRecord ? JSON.stringify(value) : value;
    counts.set(key, (counts.get(key) ?? 0) + 1);
  }
  const highest = Math.max(...counts.values());
  const common = [...counts.keys()].find((key) => counts.get(key) === highest);
  return {
    commonValue: (isRecord ? JSON.parse(common as string) : common) as T,
    isConsistent: counts.size === 1,
  };
}

/** Shuffles until the order differs from the given one, at most `rounds` times. */
export function shuffleDifferent<T>(list: readonly T[], rounds: number): T[] {
  const shuffled = [...list];
  for (let round = 0; round < rounds; round++) {
    shuffle(shuffled);
    if (!arraysEqual(shuffled, list)) break;
  }
  return shuffled;
}

function shuffle<T>(list: T[]): void {
  for (let end = list.length - 1; end > 0; end--) {
    const chosen = Math.floor(Math.random() * (end + 1));
    [list[end], list[chosen]] = [list[chosen] as T, list[end] as T];
  }
}
