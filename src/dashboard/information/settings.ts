import { Component, inject } from '@angular/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { DeviceBackService } from '@/core/dom/device-back';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { InformationActions } from '../app-menu/information-actions';
import type { MenuEntry } from '../app-menu/menu-entry';
import { InformationPage } from './information-page';

@Component({
  selector: 'lv-settings',
  imports: [InformationPage],
  template: `
    <lv-information-page
      titleKey="SETTINGS.TITLE"
      [entries]="entries"
      (back)="onNavigationBack()"
    />
  `,
})
@NamedLogger('SettingsComponent')
export class SettingsComponent {
  private readonly navigationService = inject(NavigationService);

  protected readonly entries = this.listEntries();

  constructor() {
    inject(Logger).info(this, 'showing settings');
    inject(DeviceBackService).registerScreenCallback(() => this.onNavigationBack());
  }

  protected onNavigationBack(): void {
    void this.navigationService.leaveSidebarScreen();
  }

  private listEntries(): readonly MenuEntry[] {
    const { tenantSelection, userStatistics } = inject(InformationActions);
    const isWeb = inject(PlatformInformationService).isWeb();
    return isWeb ? [userStatistics] : [tenantSelection, userStatistics];
  }
}
