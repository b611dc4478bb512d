import { DestroyRef, inject, Injectable } from '@angular/core';
import { BehaviorSubject, filter, firstValueFrom } from 'rxjs';

/** Lets what would come up by itself wait until the customer has left a menu. */
@Injectable({ providedIn: 'root' })
export class OpenActionMenus {
  private readonly count$ = new BehaviorSubject(0);

  add(destroyRef = inject(DestroyRef)): void {
    this.count$.next(this.count$.value + 1);
    destroyRef.onDestroy(() => this.count$.next(this.count$.value - 1));
  }

  async whenClosed(): Promise<void> {
    await firstValueFrom(this.count$.pipe(filter((count) => count === 0)));
  }
}
