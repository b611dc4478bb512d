import { computed, inject, Injectable, linkedSignal, type Signal, signal } from '@angular/core';
import { FontFiles } from '@/resources/fonts/font-files';

/** Counts how often images that were missing may have come back; those of texts need their fonts. */
@Injectable({ providedIn: 'root' })
export class ReturnedImages {
  private readonly fontArrivals = inject(FontFiles).arrivals;
  private readonly returns = signal(0);
  readonly count = computed(() => this.returns() + this.fontArrivals());

  look(): void {
    this.returns.update((count) => count + 1);
  }
}

/**
 * Changes whenever a picture that has failed is worth another try. What is lost with a connection
 * often fails only when that is back.
 */
export function triesOfPicture(hasFailed: () => boolean): Signal<number> {
  return linkedSignal<number, number>({
    source: inject(ReturnedImages).count,
    computation: (count, previous) =>
      previous === undefined || hasFailed() ? count : previous.value,
  }).asReadonly();
}
