import type { InjectionToken, Provider } from '@angular/core';

/** Adds entries to a registry, in their order. */
export function provideEntries<Entry>(
  registry: InjectionToken<readonly Entry[]>,
  ...entries: readonly Entry[]
): Provider[] {
  return entries.map((useValue) => ({ provide: registry, useValue, multi: true }));
}
