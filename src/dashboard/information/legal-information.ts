import { Component, inject } from '@angular/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { DeviceBackService } from '@/core/dom/device-back';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { InformationActions } from '../app-menu/information-actions';
import { InformationPage } from './information-page';

@Component({
  selector: 'lv-legal-information',
  imports: [InformationPage],
  template: `
    <lv-information-page
      titleKey="LEGAL_INFOS.TITLE"
      [entries]="entries"
      (back)="onNavigationBack()"
    />
  `,
})
@NamedLogger('LegalInformationComponent')
export class LegalInformationComponent {
  private readonly navigationService = inject(NavigationService);

  protected readonly entries = inject(InformationActions).legalEntries;

  constructor() {
    inject(Logger).info(this, 'show legal information');
    inject(DeviceBackService).registerScreenCallback(() => this.onNavigationBack());
  }

  protected onNavigationBack(): void {
    void this.navigationService.leaveSidebarScreen();
  }
}
