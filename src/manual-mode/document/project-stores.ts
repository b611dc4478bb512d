import { Injectable } from '@angular/core';

/** Those stores that belong to the open project, so that the next one takes nothing over. */
@Injectable({ providedIn: 'root' })
export class ProjectStores {
  private readonly stores = new Set<{ reset(): void }>();

  /** To be called by the store itself. */
  add(store: { reset(): void }): void {
    this.stores.add(store);
  }

  reset(): void {
    for (const store of this.stores) store.reset();
  }
}
