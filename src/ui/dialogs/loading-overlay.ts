import { Component, type Type } from '@angular/core';
import { LoadingScreen } from '../controls/status/loading-screen';
import type { Overlay } from '../portal/portal-overlay';
import type { PortalService } from '../portal/portal-service';

export interface LoadingOverlayInput<Value> {
  /** Starts the work when the overlay is open. */
  readonly waitFor: () => Promise<Value>;
}

/** Blocks the screen while a piece of work runs, and answers with the work's own outcome. */
@Component({
  imports: [LoadingScreen],
  template: '<lv-loading-screen [isLoading]="true" />',
})
export class LoadingOverlayComponent<Value> implements Overlay<LoadingOverlayInput<Value>, Value> {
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

/** For what comes before a dialog: until it opens, no second press may open another one. */
export function waitCovered<Value>(
  portalService: PortalService,
  waitFor: () => Promise<Value>,
): Promise<Value> {
  return portalService.openDialog(loadingOverlay<Value>(), { waitFor });
}
