import { Component, inject } from '@angular/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { InformationActions } from '../app-menu/information-actions';
import { InformationPage } from './information-page';
import { InformationScreen } from './information-screen';

@Component({
  selector: 'lv-legal-information',
  imports: [InformationPage],
  template: `
    <lv-information-page titleKey="LEGAL_INFOS.TITLE" [entries]="entries" (back)="close()" />
  `,
})
@NamedLogger('LegalInformationComponent')
export class LegalInformationComponent extends InformationScreen {
  private readonly navigationService = inject(NavigationService);

  protected readonly entries = inject(InformationActions).legalEntries;

  override close = (): void => void this.navigationService.leaveSidebarScreen();

  constructor() {
    super();
    inject(Logger).info(this, 'show legal information');
  }
}
