import { computed, inject, Injectable } from '@angular/core';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import { injectWhenCalled } from '@/core/inject-when-called';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { ToastService } from '@/ui/toast/toast-service';
import type { ManualModeUserActionEvent, UserAction } from '../actions/user-action';
import { ManualModeFeatureAvailableQuery } from '../document/features';
import { ManualModePageQuery } from '../document/page-query';

/** Keeps the design of the shown page, or of one half of it. Answers whether it was kept. */
@Injectable({ providedIn: 'root' })
@NamedLogger('SaveCustomDesignAction')
export class SaveCustomDesignAction implements UserAction<PageOrHalf, boolean> {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly toastService = inject(ToastService);
  private readonly logger = inject(Logger);
  // Most hosts keep no designs and never need the code for it.
  private readonly maker = injectWhenCalled(
    async () => (await import('./custom-design-maker')).CustomDesignMaker,
  );

  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isCustomDesignFeatureActive;
  /** The halves of covers belong together. */
  readonly canExecuteForHalves = computed(
    () =>
      this.canExecute() &&
      this.pageQuery.isSelectedPageDoublePage() &&
      !this.pageQuery.isSelectedPageCover() &&
      !this.pageQuery.isSelectedPagePartialInnerPage(),
  );

  async __execute(event: ManualModeUserActionEvent, side: PageOrHalf): Promise<boolean> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.SAVE_CUSTOM_DESIGN, event);
    try {
      return await (await this.maker()).save(side);
    } catch (error) {
      this.logger.error(this, 'the design was not kept', error);
      this.toastService.translateAndDisplayMessage('CUSTOM_DESIGNS.SAVE.ERROR');
      return false;
    }
  }
}
