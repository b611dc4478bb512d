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
