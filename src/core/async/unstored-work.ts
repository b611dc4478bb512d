import { CompletablePromise } from './promises';

/** What is lost with this window, as nothing but its memory holds it. */
export type UnstoredWork = 'project' | 'photos' | 'import';

const LOCK = 'device.unstored.';

/**
 * Tells it the next window, which reads it from the locks: a frozen page could not answer. Answers
 * how to end that.
 */
export function noteUnstored(work: UnstoredWork): () => void {
  const end = new CompletablePromise<void>();
  void navigator.locks.request(LOCK + work, { mode: 'shared' }, () => end);
  return end.resolve;
}

export async function findUnstored(): Promise<ReadonlySet<UnstoredWork>> {
  const { held = [] } = await navigator.locks.query();
  const names = held.flatMap(({ name = '' }) => (name.startsWith(LOCK) ? name : []));
  return new Set(names.map((name) => name.slice(LOCK.length) as UnstoredWork));
}
