import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { DeviceBackService } from '@/core/dom/device-back';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { ListElement } from '@/ui/controls/list';
import { InformationPage } from './information-page';

@Component({
  selector: 'lv-settings',
  imports: [InformationPage, ListElement, TranslatePipe],
  template: `
    <lv-information-page titleKey="SETTINGS.TITLE" (back)="onNavigationBack()">
      @if (!isWeb) {
        <lv-list-element
          [textAlignLeft]="true"
          [title]="'TENANT_SELECTION.TITLE' | translate"
          (clicked)="navigationService.redirectToTenantSelection()"
        />
      }
      <lv-list-element
        [textAlignLeft]="true"
        [title]="'USER_STATISTICS.TITLE' | translate"
        (clicked)="navigationService.redirectToUserStatistics()"
      />
    </lv-information-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
@NamedLogger('SettingsComponent')
export class SettingsComponent {
  protected readonly navigationService = inject(NavigationService);
  protected readonly isWeb = inject(PlatformInformationService).isWeb();

  constructor() {
    inject(Logger).info(this, 'showing settings');
    inject(DeviceBackService).registerScreenCallback(() => this.onNavigationBack());
  }

  protected onNavigationBack(): void {
    void this.navigationService.leaveSidebarScreen();
  }
}
