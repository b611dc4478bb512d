import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { DeviceBackService } from '@/core/dom/device-back';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { ListElement } from '@/ui/controls/list';
import { InformationActions } from '../app-menu/information-actions';
import { InformationPage } from './information-page';

@Component({
  selector: 'lv-legal-information',
  imports: [InformationPage, ListElement, TranslatePipe],
  template: `
    <lv-information-page titleKey="LEGAL_INFOS.TITLE" (back)="onNavigationBack()">
      @for (entry of legalEntries; track entry.label) {
        <lv-list-element
          [textAlignLeft]="true"
          [title]="entry.label | translate"
          (clicked)="entry.select()"
        />
      }
    </lv-information-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
@NamedLogger('LegalInformationComponent')
export class LegalInformationComponent {
  private readonly navigationService = inject(NavigationService);

  protected readonly legalEntries = inject(InformationActions).legalEntries;

  constructor() {
    inject(Logger).info(this, 'show legal information');
    inject(DeviceBackService).registerScreenCallback(() => this.onNavigationBack());
  }

  protected onNavigationBack(): void {
    void this.navigationService.leaveSidebarScreen();
  }
}
