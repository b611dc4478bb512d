import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { DeviceBackService } from '@/core/dom/device-back';
import { LEGAL_DOCUMENTS } from '@/core/enums';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { ListElement } from '@/ui/controls/list';
import { InformationActions } from '../app-menu/information-actions';
import { InformationPage } from './information-page';

@Component({
  selector: 'lv-legal-information',
  imports: [InformationPage, ListElement, TranslatePipe],
  template: `
    <lv-information-page titleKey="LEGAL_INFOS.TITLE" (back)="onNavigationBack()">
      @for (document of legalDocuments; track document) {
        <lv-list-element
          [textAlignLeft]="true"
          [title]="document + '.TITLE' | translate"
          (clicked)="actions.goToLegalPage(document)"
        />
      }
      <lv-list-element
        [textAlignLeft]="true"
        [title]="'LICENSE_INFOS.TITLE' | translate"
        (clicked)="actions.goToLicenseInfo()"
      />
    </lv-information-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
@NamedLogger('LegalInformationComponent')
export class LegalInformationComponent {
  private readonly navigationService = inject(NavigationService);

  protected readonly actions = inject(InformationActions);
  protected readonly legalDocuments = LEGAL_DOCUMENTS;

  constructor() {
    inject(Logger).info(this, 'show legal information');
    inject(DeviceBackService).registerScreenCallback(() => this.onNavigationBack());
  }

  protected onNavigationBack(): void {
    void this.navigationService.leaveSidebarScreen();
  }
}
