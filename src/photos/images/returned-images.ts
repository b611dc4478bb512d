import { inject, Injectable, linkedSignal, type Signal, signal, untracked } from '@angular/core';

/** Counts how often images that were missing may have come back. */
@Injectable({ providedIn: 'root' })
export class ReturnedImages {
  private readonly returns = signal(0);
  readonly count = this.returns.asReadonly();

  look(): void {
    this.returns.update((count) => count + 1);
  }
}

/** Changes whenever a picture that has failed is worth another try. */
export function triesOfPicture(hasFailed: () => boolean): Signal<number> {
  return linkedSignal<number, number>({
    source: inject(ReturnedImages).count,
    computation: (count, previous) =>
      previous === undefined || untracked(hasFailed) ? count : previous.value,
  }).asReadonly();
}
