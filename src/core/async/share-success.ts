/** Runs `create` once for all callers. A failure is not remembered: the next call tries again. */
export function shareSuccess<Value>(create: () => Promise<Value>): () => Promise<Value> {
  let shared: Promise<Value> | undefined;
  return () =>
    (shared ??= create().catch((error: unknown) => {
      shared = undefined;
      throw error;
    }));
}
