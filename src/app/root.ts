import { Component, DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { RouteConfigLoadEnd, RouteConfigLoadStart, Router, RouterOutlet } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { filter, map, of, switchMap, timer } from 'rxjs';
import { DeviceBackService } from '@/core/dom/device-back';
import { dropTapsOnNewControls } from '@/core/dom/double-taps';
import { OrientationService } from '@/core/platform-services/orientation-service';
import { appLocale } from '@/core/tenant';
import { SidebarComponent } from '@/dashboard/app-menu/sidebar';
import { LoadingScreen } from '@/ui/controls/status/loading-screen';
import { Portal } from '@/ui/portal/portal';
import { PortalService } from '@/ui/portal/portal-service';
import { ToastService } from '@/ui/toast/toast-service';

/** In milliseconds. On most lines the next screen is there sooner. */
const PATIENCE = 500;

@Component({
  selector: 'lv-root',
  imports: [LoadingScreen, Portal, RouterOutlet, SidebarComponent],
  template: `
    <router-outlet (activate)="removeLoader()" />
    <lv-sidebar />
    <lv-loading-screen [isLoading]="isScreenOnItsWay()" />
    <lv-portal />
  `,
  host: { '(document:backbutton)': 'goBack($event)' },
})
export class Root {
  private readonly deviceBackService = inject(DeviceBackService);
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);

  /** Its code is fetched when it is first opened. The start screen shows that by itself. */
  protected readonly isScreenOnItsWay = toSignal(
    this.router.events.pipe(
      filter((event) => !(event instanceof RouteConfigLoadEnd)),
      map((event) => event instanceof RouteConfigLoadStart && this.router.url !== '/'),
      switchMap((isOnItsWay) => (isOnItsWay ? timer(PATIENCE).pipe(map(() => true)) : of(false))),
    ),
    { initialValue: false },
  );

  constructor() {
    inject(TranslateService).use(inject(appLocale)());
    dropTapsOnNewControls(this.document);
    inject(OrientationService).lockDefaultOrientation();
    const toastService = inject(ToastService);
    inject(PortalService)
      .top$.pipe(takeUntilDestroyed())
      .subscribe(() => toastService.leaveScreen());
  }

  /** It lies beside the application, since the files of the first screen may take their time. */
  protected removeLoader(): void {
    this.document.querySelector('.start-loader')?.remove();
  }

  /** The shell would leave the application; what "back" means is up to the open screen. */
  protected goBack(event: Event): boolean {
    this.deviceBackService.send();
    event.stopPropagation();
    return false;
  }
}
