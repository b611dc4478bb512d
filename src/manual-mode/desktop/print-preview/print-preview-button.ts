import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEvent, AnalyticsEventSource } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { IconPreview } from '@/ui/icons/project-icons';
import { NavbarActionWithIcon } from '@/ui/navigation/navbar-actions';
import { PortalService } from '@/ui/portal/portal-service';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeShoppingCartAction } from '../../lifecycle/saving/shopping-cart-action';
import { ManualModePageChangeActions } from '../../view/page-change';
import { PrintPreviewDialogComponent } from './print-preview-dialog';

/** Leads to the pages as they will be printed, and back to the one that was shown last. */
@Component({
  selector: 'lv-top-menu-print-preview',
  imports: [IconPreview, NavbarActionWithIcon, TranslatePipe],
  template: `
    <lv-navbar-action-with-icon (dispatch)="navigateToPrintPreview()">
      <icon-preview lv-navbar-action-icon />
      <span lv-navbar-action-label>{{ 'MANUAL_MODE_PREVIEW.LABEL' | translate }}</span>
    </lv-navbar-action-with-icon>
  `,
})
@NamedLogger('PrintPreviewButton')
export class PrintPreviewButton {
  private readonly portalService = inject(PortalService);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly pageChange = inject(ManualModePageChangeActions);
  private readonly shoppingCartAction = inject(ManualModeShoppingCartAction);
  private readonly runner = inject(UserActionRunner);
  private readonly analyticsService = inject(AnalyticsService);

  protected async navigateToPrintPreview(): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.MANUAL_BOOK_PREVIEW, {});
    const result = await this.portalService.openDialog(PrintPreviewDialogComponent);
    this.pageChange.navigateToPageByIndex(this.pageQuery.pages().indexOf(result.selectedPageId));
    if (!result.openShoppingCart) return;
    const event = { source: AnalyticsEventSource.PRINT_PREVIEW };
    await this.runner.run(this.shoppingCartAction, event);
  }
}
