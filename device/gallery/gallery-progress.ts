/** What the gallery is busy with, for the device sheet. */
export interface GalleryProgress {
  readonly kind: 'import' | 'samples';
  readonly total: number;
  readonly done: number;
  /** Names of files that are no photos or cannot be read. */
  readonly skipped: readonly string[];
  /** The photo that was finished last. */
  readonly latest?: string;
  readonly state: 'running' | 'finished' | 'stopped' | 'full';
}

type Listener = (progress: GalleryProgress) => void;

const listeners = new Set<Listener>();
let current: GalleryProgress | undefined;
let stopper: AbortController | undefined;

export const currentProgress = (): GalleryProgress | undefined => current;

export function watchProgress(listener: Listener): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Begins a piece of work. Work that still runs goes on and counts into the same progress. */
export function startProgress(kind: GalleryProgress['kind'], total: number): AbortSignal {
  if (current?.state !== 'running' || !stopper) {
    stopper = new AbortController();
    current = { kind, total: 0, done: 0, skipped: [], state: 'running' };
  }
  report({ total: (current?.total ?? 0) + total });
  return stopper.signal;
}

export function report(change: Partial<GalleryProgress>): void {
  if (!current) return;
  current = { ...current, ...change };
  for (const listener of [...listeners]) listener(current);
}

export const reportDone = (latest: string): void =>
  report({ done: (current?.done ?? 0) + 1, latest });

export const reportSkipped = (name: string): void =>
  report({ done: (current?.done ?? 0) + 1, skipped: [...(current?.skipped ?? []), name] });

/** Ends the work when nothing of it is left, or at once for a reason. */
export function endProgress(state: 'finished' | 'stopped' | 'full' = 'finished'): void {
  if (current?.state !== 'running') return;
  if (state === 'finished' && current.done < current.total) return;
  report({ state });
  if (state !== 'finished') stopper?.abort();
}
