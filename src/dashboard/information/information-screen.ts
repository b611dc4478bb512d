import { Location } from '@angular/common';
import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';
import { DeviceBackService } from '@/core/dom/device-back';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

/** Has a route of its own, and is a dialog where `InformationOpener` must leave no other screen. */
export abstract class InformationScreen<Data = void> extends PortalOverlay<Data> {
  private readonly location = inject(Location);
  protected readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);

  /** A dialog is given another way back. */
  override close = (): void => this.location.back();

  constructor() {
    super();
    inject(DeviceBackService).registerScreenCallback(() => this.close());
  }

  /** The dialog does not follow to another screen. */
  override onOverlayInit(...overlay: Parameters<PortalOverlay<Data>['onOverlayInit']>): void {
    super.onOverlayInit(...overlay);
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.close());
  }

  override onDeviceBack(): void {
    this.close();
  }
}
