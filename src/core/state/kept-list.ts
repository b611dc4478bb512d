import { linkedSignal, type Signal } from '@angular/core';
import { keepEqual } from '../util/equality';

/** A list whose entries stay the same objects for as long as they look the same. */
export function keptList<Entry>(source: () => readonly Entry[]): Signal<readonly Entry[]> {
  return linkedSignal<readonly Entry[], readonly Entry[]>({
    source,
    computation: (latest, previous) => keepEqual(previous?.value, latest),
  }).asReadonly();
}
