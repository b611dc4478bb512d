import { Injectable, signal } from '@angular/core';
import { remembersFor } from '@/core/state/memories';

/** The list of all warnings, which also opens for customers who want to see them before an order. */
@Injectable({ providedIn: 'root' })
export class WarningList {
  readonly isOpen = signal(false);

  constructor() {
    remembersFor('open-project', () => this.isOpen.set(false));
  }
}
