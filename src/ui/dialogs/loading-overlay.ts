import { Component } from '@angular/core';
import { InternetConnectionDeclineException } from '@/core/errors';
import { LoadingScreen } from '../controls/status/loading-screen';
import { WayOut } from '../controls/status/way-out';
import type { Overlay } from '../portal/portal-overlay';
import type { PortalService } from '../portal/portal-service';

export interface LoadingOverlayInput<Value> {
  /** Starts the work when the overlay is open. */
  readonly waitFor: () => Promise<Value>;
  readonly canBeLeft?: boolean;
}

/** Blocks the screen while a piece of work runs, and answers with the work's own outcome. */
@Component({
  imports: [LoadingScreen, WayOut],
  template: `
    <lv-loading-screen [isLoading]="true">
      <lv-way-out [leave]="leave" />
    </lv-loading-screen>
  `,
})
export class LoadingOverlayComponent<Value> implements Overlay<LoadingOverlayInput<Value>, Value> {
  protected leave: (() => void) | undefined;

  onOverlayInit(
    { waitFor, canBeLeft }: LoadingOverlayInput<Value>,
    close: (value: Value) => void,
    reject: (error: unknown) => void,
  ): void {
    if (canBeLeft) this.leave = () => reject(new InternetConnectionDeclineException());
    waitFor().then(close, reject);
  }

  onDeviceBack(): void {}
}

/**
 * Covers the page while a piece of work runs, and answers with its outcome. Where that takes very long,
 * customers can start the application anew, so nothing may wait here that only the memory holds.
 * What `canBeLeft` they can give up instead, as if they had declined to connect: it goes on unseen, so
 * it must neither ask nor lead anywhere by itself.
 */
export function waitCovered<Value>(
  portalService: PortalService,
  waitFor: () => Promise<Value>,
  { canBeLeft = false } = {},
): Promise<Value> {
  return portalService.openDialog<LoadingOverlayInput<Value>, Value>(LoadingOverlayComponent, {
    waitFor,
    canBeLeft,
  });
}
