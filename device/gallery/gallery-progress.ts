import { noteUnstored } from '@/core/async/unstored-work';
import { givesTruePixels } from './true-pixels';

/** A file that is no photo, or a photo that nobody can read or print. */
export interface SkippedFile {
  readonly name: string;
  readonly reason: 'noPhoto' | 'unreadable' | 'tooLarge';
}

/** What the gallery is busy with, for the device sheet. */
export interface GalleryProgress {
  readonly kind: 'import' | 'samples';
  readonly total: number;
  readonly done: number;
  readonly skipped: readonly SkippedFile[];
  /** The photo that was finished last. */
  readonly latest?: string;
  readonly state: 'running' | 'finished' | 'stopped' | 'full' | 'noise';
}

type Listener = (progress: GalleryProgress) => void;

const listeners = new Set<Listener>();
let current: GalleryProgress | undefined;
let stopper: AbortController | undefined;
let endNote: (() => void) | undefined;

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
    endNote = noteUnstored('import');
  }
  report({ total: (current?.total ?? 0) + total });
  if (!givesTruePixels()) endProgress('noise');
  return stopper.signal;
}

function report(change: Partial<GalleryProgress>): void {
  if (!current) return;
  current = { ...current, ...change };
  for (const listener of [...listeners]) listener(current);
}

/** For what turned out to be there already. */
export const reportFewer = (count: number): void =>
  report({ total: (current?.total ?? 0) - count });

export const reportDone = (latest: string): void =>
  report({ done: (current?.done ?? 0) + 1, latest });

export function reportFailed(file: SkippedFile): void {
  reportSkipped([file]);
  report({ done: (current?.done ?? 0) + 1 });
}

export const reportSkipped = (files: readonly SkippedFile[]): void =>
  report({ skipped: [...(current?.skipped ?? []), ...files] });

/** Ends the work when nothing of it is left, or at once for a reason. */
export function endProgress(
  state: Exclude<GalleryProgress['state'], 'running'> = 'finished',
): void {
  if (current?.state !== 'running') return;
  if (state === 'finished' && current.done < current.total) return;
  endNote?.();
  report({ state });
  if (state !== 'finished') stopper?.abort();
}
