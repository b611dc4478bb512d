import { Component, DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { watchDoubleTaps } from '@/core/dom/double-taps';
import { OrientationService } from '@/core/platform-services/orientation-service';
import { appLocale } from '@/core/tenant';
import { SidebarComponent } from '@/dashboard/app-menu/sidebar';
import { Portal } from '@/ui/portal/portal';
import { PortalService } from '@/ui/portal/portal-service';
import { ToastService } from '@/ui/toast/toast-service';
import { ComingScreen } from './coming-screen';

@Component({
  selector: 'lv-root',
  imports: [ComingScreen, Portal, RouterOutlet, SidebarComponent],
  template: `
    <router-outlet (activate)="removeLoader()" />
    <lv-sidebar />
    <lv-coming-screen />
    <lv-portal />
  `,
  host: { '(document:backbutton)': 'goBack($event)' },
})
export class Root {
  private readonly deviceBackService = inject(DeviceBackService);
  private readonly document = inject(DOCUMENT);

  constructor() {
    inject(TranslateService).use(inject(appLocale)());
    watchDoubleTaps(this.document);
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
