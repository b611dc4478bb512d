import { Component, inject } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { InformationPage } from '../information/information-page';
import { InformationActions } from './information-actions';

@Component({
  selector: 'lv-help-dialog',
  imports: [InformationPage],
  template: ` <lv-information-page titleKey="HELP.TITLE" [entries]="entries" (back)="close()" /> `,
})
@NamedLogger('HelpDialogComponent')
export class HelpDialogComponent extends PortalOverlay {
  private readonly actions = inject(InformationActions);

  protected readonly entries = [
    ...this.actions.onboarding(() => this.goToOnboarding()),
    this.actions.contact,
    this.actions.feedback,
    this.actions.faq,
  ];

  constructor() {
    super();
    inject(Logger).info(this, 'showing help');
  }

  override onDeviceBack(): void {
    this.close();
  }

  private async goToOnboarding(): Promise<void> {
    await this.actions.goToOnboarding();
    this.close();
  }
}
