import { computed, inject, Injectable } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { HasCreateModeQuery } from '@/products/features/has-create-mode-query';
import type { ManualModeUserActionEvent, UserAction } from '../actions/user-action';
import { ManualModeHistory } from '../document/history';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { DesignTrials } from '../page-layouts/design-trials';
import { LostContentQuery } from '../page-layouts/lost-content';
import { PageDesignNotice } from '../page-layouts/page-design-notice';
import type { PageTemplate } from '../page-layouts/project-template';
import { ManualModeSmartLayoutActions } from '../smart-layout/manual-mode-smart-layout-actions';
import { SmartLayoutAction } from '../smart-layout/smart-layout-user-actions';
import { applyPageTemplateToPage } from './apply-page-template';
import { PageTemplatePreparation } from './page-template-preparation';

export interface ApplyPageTemplateArgs {
  /** The shown page, or all that the template fits. */
  readonly type: 'SELECTED' | 'ALL';
  readonly pageTemplate: PageTemplate;
}

@Injectable({ providedIn: 'root' })
@NamedLogger('ApplyPageTemplateAction')
export class ApplyPageTemplateAction implements UserAction<ApplyPageTemplateArgs> {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly hasCreateModeQuery = inject(HasCreateModeQuery);
  private readonly preparation = inject(PageTemplatePreparation);
  private readonly trials = inject(DesignTrials);
  private readonly lostContentQuery = inject(LostContentQuery);
  private readonly notice = inject(PageDesignNotice);
  private readonly smartLayout = inject(ManualModeSmartLayoutActions);
  private readonly history = inject(ManualModeHistory);
  private readonly persistor = inject(ManualModePersistor);
  private readonly analyticsService = inject(AnalyticsService);

  readonly canExecute = computed(() =>
    this.hasCreateModeQuery.hasTemplateFeature(this.query.selectedProduct()),
  );
  readonly followupActions = [inject(SmartLayoutAction)];

  async __execute(
    event: ManualModeUserActionEvent,
    { type, pageTemplate }: ApplyPageTemplateArgs,
  ): Promise<void> {
    const { id, productKey, contentLayoutIds } = pageTemplate.template;
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.APPLY_PAGE_TEMPLATE, {
      ...event,
      template: id,
    });
    if (productKey !== this.query.selectedProduct().key) {
      return this.notice.open('APPLY_PAGE_LAYOUT.WRONG_PRODUCT');
    }
    const pages = type === 'ALL' ? this.pageQuery.pageNodes() : [this.pageQuery.selectedPageNode()];
    const pageIds = pages
      .filter(({ custom }) => contentLayoutIds.includes(custom.contentArea.contentLayout))
      .map((page) => page.id);
    if (pageIds.length === 0) return;
    const place = `template ${pageIds.join(' ')}`;
    const before = this.trials.documentBefore(place);
    const { pageTemplates, context } = await this.preparation.prepare([pageTemplate], before.nodes);
    const designed = pageIds.reduce(
      (document, pageId) =>
        pageTemplates.reduce(
          (changed, { template }) => applyPageTemplateToPage(changed, pageId, template, context),
          document,
        ),
      before,
    );
    const lost = await this.lostContentQuery.lostBetween(before, designed);
    this.history.step(() => {
      this.persistor.setPersistedState(designed);
      this.smartLayout.disableSmartLayoutOn(pageIds);
    });
    this.trials.remember(place, before);
    this.notice.tellLostContent(lost);
  }
}
