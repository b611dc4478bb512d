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
