import { Component, inject } from '@angular/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { InformationActions } from '../app-menu/information-actions';
import type { MenuEntry } from '../app-menu/menu-entry';
import { InformationPage } from './information-page';
import { InformationScreen } from './information-screen';

@Component({
  selector: 'lv-settings',
  imports: [InformationPage],
  template: `
    <lv-information-page titleKey="SETTINGS.TITLE" [entries]="entries" (back)="close()" />
  `,
})
@NamedLogger('SettingsComponent')
export class SettingsComponent extends InformationScreen {
  private readonly navigationService = inject(NavigationService);

  protected readonly entries = this.listEntries();

  override close = (): void => void this.navigationService.leaveSidebarScreen();

  constructor() {
    super();
    inject(Logger).info(this, 'showing settings');
  }

  private listEntries(): readonly MenuEntry[] {
    const { tenantSelection, userStatistics } = inject(InformationActions);
    const isWeb = inject(PlatformInformationService).isWeb();
    return isWeb ? [userStatistics] : [tenantSelection, userStatistics];
  }
}
