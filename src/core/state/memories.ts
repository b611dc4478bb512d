import { DestroyRef, inject } from '@angular/core';
import { transaction } from './transaction';

/** The project of one designer. Another designer may take it over before this one is gone. */
const DESIGNERS = ['open-book', 'open-calendar', 'open-photos', 'open-page-based'] as const;
type Designer = (typeof DESIGNERS)[number];

/** With whom a memory ends. */
export type Owner =
  /** Nothing ends it, unless the customer does. */
  | 'device'
  /** The content of the next country takes its place. */
  | 'country'
  | 'account'
  /** Whatever provides it, such as a route. */
  | 'screen'
  /** It ends when that is there, or given up for another product. */
  | 'coming-project'
  /** For what several designers use. */
  | 'open-project'
  | Designer;

export interface Memory {
  readonly owner: Owner;
  reset(): void;
  /** Answers how to return to what is remembered now. */
  keep?(): () => void;
}

const memories = new Set<Memory>();

/** Stores do this by themselves. Answers how to take it back. */
export function registerMemory(memory: Memory): () => void {
  memories.add(memory);
  return () => memories.delete(memory);
}

/** For the constructors of services that remember something outside of stores. */
export function remembersFor(owner: Owner, reset: () => void): void {
  inject(DestroyRef).onDestroy(registerMemory({ owner, reset }));
}

export function endMemoriesOf(...owners: readonly Owner[]): void {
  transaction(() => {
    for (const memory of memories) if (owners.includes(memory.owner)) memory.reset();
  });
}

/**
 * Makes room for the next project, in one transaction with the writes that bring it. Answers how to
 * return to what was there, where the customer can't reach the new one.
 */
export function resetProjectState(): () => void {
  const owners: readonly Owner[] = ['open-project', ...DESIGNERS];
  const returns = [...memories]
    .filter(({ owner }) => owners.includes(owner))
    .map((memory) => memory.keep?.());
  endMemoriesOf(...owners);
  return () => transaction(() => returns.forEach((bringBack) => bringBack?.()));
}

/** Ends what has led to the project, which may have come from another designer. */
export function beginOpenProject(designer: Designer): void {
  endMemoriesOf('coming-project', ...DESIGNERS.filter((other) => other !== designer));
}
