import { DestroyRef, inject, Injectable } from '@angular/core';

const SCREEN_PRIORITY = 0;
const DIALOG_PRIORITY = 1;

interface BackHandler {
  readonly priority: number;
  readonly callback: () => void;
}

/** Hands a press of the device's back button to what is in front. */
@Injectable({ providedIn: 'root' })
export class DeviceBackService {
  private handlers: readonly BackHandler[] = [];

  registerScreenCallback(callback: () => void, destroyRef = inject(DestroyRef)): void {
    this.register({ priority: SCREEN_PRIORITY, callback }, destroyRef);
  }

  registerDialogCallback(callback: () => void, destroyRef = inject(DestroyRef)): void {
    this.register({ priority: DIALOG_PRIORITY, callback }, destroyRef);
  }

  /** Calls the latest handler of the highest priority. */
  send(): void {
    const byPriority = this.handlers.toSorted((a, b) => a.priority - b.priority);
    byPriority.at(-1)?.callback();
  }

  private register(handler: BackHandler, destroyRef: DestroyRef): void {
    this.handlers = [...this.handlers, handler];
    destroyRef.onDestroy(() => {
      this.handlers = this.handlers.filter((other) => other !== handler);
    });
  }
}
