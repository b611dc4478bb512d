import { Component, computed, inject, type Type } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoadingScreen } from '../controls/status/loading-screen';
import type { Overlay } from '../portal/portal-overlay';
import { PortalService } from '../portal/portal-service';

export interface LoadingOverlayInput<Value> {
  /** Starts the work when the overlay is open. */
  readonly waitFor: () => Promise<Value>;
}

/**
 * Blocks the screen while a piece of work runs, and answers with the work's own outcome. While the
 * work asks the customer something, nothing turns behind the question.
 */
@Component({
  imports: [LoadingScreen],
  template: '<lv-loading-screen [isLoading]="isOnTop()" />',
})
export class LoadingOverlayComponent<Value> implements Overlay<LoadingOverlayInput<Value>, Value> {
  private readonly dialogs = toSignal(inject(PortalService).dialogs$, { requireSync: true });
  protected readonly isOnTop = computed(() => this.dialogs().at(-1)?.instance === this);

  onOverlayInit(
    { waitFor }: LoadingOverlayInput<Value>,
    close: (value: Value) => void,
    reject: (error: unknown) => void,
  ): void {
    waitFor().then(close, reject);
  }

  onDeviceBack(): void {}
}

/** The overlay for `openDialog`, typed by what the work answers. */
export function loadingOverlay<Value>(): Type<LoadingOverlayComponent<Value>> {
  return LoadingOverlayComponent;
}
