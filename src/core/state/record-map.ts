import { freeze, immerable } from 'immer';

/** Gives each key a place of its own. Copies of a map share it, so it may only grow. */
class Layout {
  constructor(
    readonly keys: string[] = [],
    readonly places = new Map<string, number>(),
  ) {}

  add(key: string): number {
    const place = this.keys.push(key) - 1;
    this.places.set(key, place);
    return place;
  }

  /** Another layout that begins with the same places. */
  branch(length: number): Layout {
    const places = new Map(this.places);
    for (const key of this.keys.slice(length)) places.delete(key);
    return new Layout(this.keys.slice(0, length), places);
  }
}

/** The keys of what differs between two maps. */
export interface RecordChanges {
  readonly added: readonly string[];
  readonly replaced: readonly string[];
  readonly removed: readonly string[];
}

/**
 * A map of records in the order in which they were added, for state that holds thousands of them:
 * a changed copy costs microseconds, where copying a `Map` or an object takes milliseconds.
 * Change it inside a draft like any `Map`; outside of one it is frozen.
 */
export class RecordMap<Value extends object> implements Map<string, Value> {
  static readonly [immerable] = true;

  readonly [Symbol.toStringTag] = 'RecordMap';

  size = 0;

  private layout = new Layout();
  /** By place; a removed record leaves a gap. */
  private records: (Value | undefined)[] = [];

  static from<Value extends object>(
    entries: Iterable<readonly [string, Value]> = [],
  ): RecordMap<Value> {
    return new RecordMap<Value>().with(entries);
  }

  /** A changed copy; answers the map itself when nothing changes. */
  with(entries: Iterable<readonly [string, Value]>): RecordMap<Value> {
    const copy = this.copy();
    let isChanged = false;
    for (const [key, value] of entries) {
      if (copy.get(key) === value) continue;
      copy.set(key, freeze(value, true));
      isChanged = true;
    }
    return isChanged ? copy.seal() : this;
  }

  /** A copy that lacks the keys; answers the map itself when nothing changes. */
  without(keys: Iterable<string>): RecordMap<Value> {
    const copy = this.copy();
    for (const key of keys) copy.delete(key);
    return copy.size < this.size ? copy.seal() : this;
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

  /** Costs next to nothing for records that are still the same object in the same place. */
  changesSince(previous: RecordMap<Value>): RecordChanges {
    const added: string[] = [];
    const replaced: string[] = [];
    const removed: string[] = [];
    const placeCount = Math.max(this.records.length, previous.records.length);
    for (let place = 0; place < placeCount; place++) {
      const key = this.keyAt(place);
      const previousKey = previous.keyAt(place);
      if (key === previousKey && this.records[place] === previous.records[place]) continue;
      if (key !== undefined && !previous.has(key)) added.push(key);
      else if (key !== undefined && previous.get(key) !== this.get(key)) replaced.push(key);
      if (previousKey !== undefined && !this.has(previousKey)) removed.push(previousKey);
    }
    return { added, replaced, removed };
  }

  get(key: string): Value | undefined {
    const place = this.layout.places.get(key);
    return place === undefined ? undefined : this.records[place];
  }

  has(key: string): boolean {
    return this.get(key) !== undefined;
  }

  /** A new key goes to the end, a known one keeps its place. */
  set(key: string, value: Value): this {
    const isNew = !this.has(key);
    // Rebuilding the map instead would give a draft to each of its records.
    if (isNew && !this.canAdd(key)) this.layout = this.layout.branch(this.records.length);
    const place = isNew ? this.layout.add(key) : (this.layout.places.get(key) ?? 0);
    this.records[place] = value;
    if (isNew) this.size++;
    return this;
  }

  delete(key: string): boolean {
    const place = this.layout.places.get(key);
    if (place === undefined || this.records[place] === undefined) return false;
    this.records[place] = undefined;
    this.size--;
    if (this.size < this.records.length / 2) this.compact();
    return true;
  }

  clear(): void {
    this.layout = new Layout();
    this.records = [];
    this.size = 0;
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

  forEach(callback: (value: Value, key: string, map: Map<string, Value>) => void): void {
    for (const [key, value] of this) callback(value, key, this);
  }

  private keyAt(place: number): string | undefined {
    return this.records[place] === undefined ? undefined : this.layout.keys[place];
  }

  private copy(): RecordMap<Value> {
    const copy = new RecordMap<Value>();
    copy.size = this.size;
    copy.layout = this.layout;
    copy.records = [...this.records];
    return copy;
  }

  private seal(): this {
    Object.freeze(this.records);
    return Object.freeze(this);
  }

  /** A new key fits only behind the newest copy, and a place once given is never given again. */
  private canAdd(key: string): boolean {
    return this.records.length === this.layout.keys.length && !this.layout.places.has(key);
  }

  private compact(): void {
    const entries = [...this.entries()];
    this.layout = new Layout();
    this.records = entries.map(([key, value]) => {
      this.layout.add(key);
      return value;
    });
  }
}
