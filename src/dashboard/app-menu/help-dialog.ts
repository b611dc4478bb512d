import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { ListElement } from '@/ui/controls/list';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { InformationPage } from '../information/information-page';
import { InformationActions } from './information-actions';

@Component({
  selector: 'lv-help-dialog',
  imports: [InformationPage, ListElement, TranslatePipe],
  template: `
    <lv-information-page class="dialog" titleKey="HELP.TITLE" (back)="close()">
      @if (!isWeb) {
        <lv-list-element
          [textAlignLeft]="true"
          [title]="'HELP.ONBOARDING' | translate"
          (clicked)="goToOnboarding()"
        />
      }
      <lv-list-element
        [textAlignLeft]="true"
        [title]="'CONTACT.TITLE' | translate"
        (clicked)="actions.goToContact()"
      />
      <lv-list-element
        [textAlignLeft]="true"
        [title]="'HELP.FAQ.FEEDBACK' | translate"
        (clicked)="actions.goToFeedback()"
      />
      <lv-list-element
        [textAlignLeft]="true"
        [title]="'HELP.FAQ.TITLE' | translate"
        (clicked)="actions.goToFAQ()"
      />
    </lv-information-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
@NamedLogger('HelpDialogComponent')
export class HelpDialogComponent extends PortalOverlay {
  protected readonly actions = inject(InformationActions);
  protected readonly isWeb = inject(PlatformInformationService).isWeb();

  constructor() {
    super();
    inject(Logger).info(this, 'showing help');
  }

  protected async goToOnboarding(): Promise<void> {
    await this.actions.goToOnboarding();
    this.close();
  }

  override onDeviceBack(): void {
    this.close();
  }
}
