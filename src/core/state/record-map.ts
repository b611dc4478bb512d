import { freeze } from 'immer';

/** Gives each key a place of its own. Copies of a map share it, so it may only grow. */
interface Layout {
  readonly keys: string[];
  readonly places: Map<string, number>;
}

/**
 * An immutable map of records in the order in which they were added.
 * A changed copy costs microseconds, where copying a `Map` or an object of 7,000 takes milliseconds.
 */
export class RecordMap<Value extends object> implements ReadonlyMap<string, Value> {
  private constructor(
    private readonly layout: Layout,
    /** By place; a removed record leaves a gap. */
    private readonly records: readonly (Value | undefined)[],
    readonly size: number,
  ) {}

  static from<Value extends object>(
    entries: Iterable<readonly [string, Value]> = [],
  ): RecordMap<Value> {
    return new RecordMap<Value>({ keys: [], places: new Map() }, [], 0).with(entries);
  }

  get(key: string): Value | undefined {
    const place = this.layout.places.get(key);
    return place === undefined ? undefined : this.records[place];
  }

  has(key: string): boolean {
    return this.get(key) !== undefined;
  }

  /** A new key goes to the end, a known one keeps its place. */
  with(entries: Iterable<readonly [string, Value]>): RecordMap<Value> {
    const changes = new Map(entries);
    for (const [key, value] of changes) if (this.get(key) === value) changes.delete(key);
    if (changes.size === 0) return this;
    return this.canTake(changes.keys()) ? this.withChanges(changes) : this.compact(changes);
  }

  without(keys: Iterable<string>): RecordMap<Value> {
    const records = [...this.records];
    let size = this.size;
    for (const key of new Set(keys)) {
      if (!this.has(key)) continue;
      records[this.placeOf(key)] = undefined;
      size--;
    }
    if (size === this.size) return this;
    const remaining = new RecordMap(this.layout, records, size);
    return size < records.length / 2 ? remaining.compact() : remaining;
  }

  /** Whether both hold equal records under the same keys in the same order. */
  equals(other: RecordMap<Value>, areEqual: (a: Value, b: Value) => boolean): boolean {
    if (this === other) return true;
    if (this.size !== other.size) return false;
    const others = other.entries();
    for (const [key, value] of this) {
      const [otherKey, otherValue] = others.next().value ?? [];
      if (key !== otherKey || !otherValue || !areEqual(value, otherValue)) return false;
    }
    return true;
  }

  *entries(): Generator<[string, Value], undefined> {
    for (const [place, record] of this.records.entries()) {
      const key = this.layout.keys[place];
      if (record !== undefined && key !== undefined) yield [key, record];
    }
    return undefined;
  }

  *keys(): Generator<string, undefined> {
    for (const [key] of this.entries()) yield key;
    return undefined;
  }

  *values(): Generator<Value, undefined> {
    for (const record of this.records) if (record !== undefined) yield record;
    return undefined;
  }

  [Symbol.iterator](): Generator<[string, Value], undefined> {
    return this.entries();
  }

  forEach(callback: (value: Value, key: string, map: ReadonlyMap<string, Value>) => void): void {
    for (const [key, value] of this) callback(value, key, this);
  }

  /** A new key fits only behind the newest copy, and a place once given is never given again. */
  private canTake(keys: Iterable<string>): boolean {
    const isNewest = this.records.length === this.layout.keys.length;
    for (const key of keys) {
      if (!this.has(key) && (!isNewest || this.layout.places.has(key))) return false;
    }
    return true;
  }

  private withChanges(changes: Iterable<readonly [string, Value]>): RecordMap<Value> {
    const records = [...this.records];
    let size = this.size;
    for (const [key, value] of changes) {
      if (!this.has(key)) size++;
      records[this.placeOf(key)] = freeze(value, true);
    }
    return new RecordMap(this.layout, records, size);
  }

  private compact(changes: Iterable<readonly [string, Value]> = []): RecordMap<Value> {
    return RecordMap.from([...this, ...changes]);
  }

  private placeOf(key: string): number {
    const { keys, places } = this.layout;
    const known = places.get(key);
    if (known !== undefined) return known;
    places.set(key, keys.length);
    return keys.push(key) - 1;
  }
}
