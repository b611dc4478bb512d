import { DestroyRef, inject, Injectable } from '@angular/core';

const SCREEN_PRIORITY = 0;
const DIALOG_PRIORITY = 1;

interface BackHandler {
  readonly priority: number;
  readonly callback: () => void;
  readonly onEscape: () => void;
}

/** Hands a press of the device's back button to what is in front. */
@Injectable({ providedIn: 'root' })
export class DeviceBackService {
  private handlers: readonly BackHandler[] = [];

  registerScreenCallback(callback: () => void, destroyRef = inject(DestroyRef)): void {
    this.register({ priority: SCREEN_PRIORITY, callback, onEscape: callback }, destroyRef);
  }

  registerDialogCallback(
    callback: () => void,
    destroyRef = inject(DestroyRef),
    onEscape = callback,
  ): void {
    this.register({ priority: DIALOG_PRIORITY, callback, onEscape }, destroyRef);
  }

  send(): void {
    this.inFront()?.callback();
  }

  /** Escape means the same, unless what is in front tells them apart. */
  sendEscape(): void {
    this.inFront()?.onEscape();
  }

  /** The latest handler of the highest priority. */
  private inFront(): BackHandler | undefined {
    return this.handlers.toSorted((a, b) => a.priority - b.priority).at(-1);
  }

  private register(handler: BackHandler, destroyRef: DestroyRef): void {
    this.handlers = [...this.handlers, handler];
    destroyRef.onDestroy(() => {
      this.handlers = this.handlers.filter((other) => other !== handler);
    });
  }
}
