/**
 * A photo needs hundreds of megabytes of numbers for a moment. Using the same memory for the next
 * photo saves most of the time that getting new memory takes.
 */
const free = new Map<number, Float32Array[]>();
let lent: Float32Array[] = [];

/** An empty buffer, until the next `returnBuffers`. */
export function borrowBuffer(length: number): Float32Array {
  const buffer = free.get(length)?.pop()?.fill(0) ?? new Float32Array(length);
  lent.push(buffer);
  return buffer;
}

/** Takes back all buffers once a photo is finished; sizes that it did not need are given up. */
export function returnBuffers(): void {
  free.clear();
  for (const buffer of lent) {
    free.set(buffer.length, [...(free.get(buffer.length) ?? []), buffer]);
  }
  lent = [];
}
