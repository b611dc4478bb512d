import { arraysEqual } from './arrays';

/** Computes once for each object; the answer lives as long as the object does. */
export function rememberByObject<Key extends object, Value>(
  compute: (key: Key) => Value,
): (key: Key) => Value {
  const known = new WeakMap<Key, { readonly value: Value }>();
  return (key) => {
    const present = known.get(key) ?? { value: compute(key) };
    known.set(key, present);
    return present.value;
  };
}

/** Computes again only when the list's parts are other objects than the last time. */
export function rememberLatest<Parts extends readonly unknown[], Value>(
  compute: (parts: Parts) => Value,
): (parts: Parts) => Value {
  let latest: { readonly parts: Parts; readonly value: Value } | undefined;
  return (parts) => {
    if (!latest || !arraysEqual(latest.parts, parts)) latest = { parts, value: compute(parts) };
    return latest.value;
  };
}

/** Computes once for each text, and keeps the answers that came last. */
export function rememberRecent<Value>(
  most: number,
  compute: (text: string) => Value,
): (text: string) => Value {
  const known = new Map<string, { readonly value: Value }>();
  return (text) => {
    const present = known.get(text) ?? { value: compute(text) };
    known.delete(text);
    known.set(text, present);
    const [oldest] = known.keys();
    if (oldest !== undefined && known.size > most) known.delete(oldest);
    return present.value;
  };
}
