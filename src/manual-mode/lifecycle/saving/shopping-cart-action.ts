import { inject, Injectable } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { CommonShoppingCartService } from '@/projects/checkout/common-shopping-cart-service';
import { saveModeWith } from '@/projects/contracts/should-save-project-before-checkout-service';
import { SaveReminderAction } from '@/projects/save-reminder/save-reminder-action';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { FailureNotice } from '@/ui/toast/failure-notice';
import type { ManualModeUserActionEvent, UserAction } from '../../actions/user-action';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModeQuery } from '../../document/query';
import { ManualModeBeforeSaveProjectAction } from './before-save-project-action';

/** Checks the project, saves it where that is needed, and puts it into the shop's cart. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ManualModeShoppingCartAction')
export class ManualModeShoppingCartAction implements UserAction {
  private readonly beforeSave = inject(ManualModeBeforeSaveProjectAction);
  private readonly commonShoppingCartService = inject(CommonShoppingCartService);
  private readonly saveReminderAction = inject(SaveReminderAction);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly portalService = inject(PortalService);
  private readonly failureNotice = inject(FailureNotice);
  private readonly runner = inject(UserActionRunner);

  /** Whatever the order needs of the project is done within this action, not after it. */
  isOrdering = false;
  readonly finishesGestures = true;
  readonly canExecute = inject(ManualModeQuery).hasUnsavedChanges;

  async __execute(event: ManualModeUserActionEvent): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.DEFAULT_SAVE, event);
    this.saveReminderAction.stopScheduler();
    try {
      await this.runner.withoutLoadingSpinner(() =>
        this.failureNotice.watch(() => this.orderProject()),
      );
    } finally {
      await this.saveReminderAction.resumeScheduler();
    }
  }

  private async orderProject(): Promise<void> {
    const project = await waitCovered(this.portalService, () => this.beforeSave.forShoppingCart());
    if (!project) return;
    this.isOrdering = true;
    try {
      await this.commonShoppingCartService.startUpload(
        project,
        saveModeWith(project.enabledFeatures),
      );
    } finally {
      this.isOrdering = false;
    }
  }
}
