import { Component, DOCUMENT, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { dropTapsOnNewControls } from '@/core/dom/double-taps';
import { OrientationService } from '@/core/platform-services/orientation-service';
import { appLocale } from '@/core/tenant';
import { SidebarComponent } from '@/dashboard/app-menu/sidebar';
import { Portal } from '@/ui/portal/portal';

@Component({
  selector: 'lv-root',
  imports: [Portal, RouterOutlet, SidebarComponent],
  template: `
    <router-outlet (activate)="removeLoader()" />
    <lv-sidebar />
    <lv-portal />
  `,
  host: { '(document:backbutton)': 'goBack($event)' },
})
export class Root {
  private readonly deviceBackService = inject(DeviceBackService);
  private readonly document = inject(DOCUMENT);

  constructor() {
    inject(TranslateService).use(inject(appLocale)());
    dropTapsOnNewControls(this.document);
    inject(OrientationService).lockDefaultOrientation();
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
