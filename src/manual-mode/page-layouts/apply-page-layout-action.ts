import { inject, Injectable, signal } from '@angular/core';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import type { ManualModeUserActionEvent, UserAction } from '../actions/user-action';
import { ManualModeFeatureDataQuery } from '../document/features';
import { ManualModeHistory } from '../document/history';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { ManualModeSmartLayoutActions } from '../smart-layout/manual-mode-smart-layout-actions';
import { SmartLayoutAction } from '../smart-layout/smart-layout-user-actions';
import { ManualModeRichTextNormalizerActions } from '../texts/rich-text-normalizer-actions';
import { applyLayoutToPageNodes } from './apply-layout';
import { DesignTrials } from './design-trials';
import { LostContentQuery } from './lost-content';
import { ManualModePredefinedLayoutDataQuery } from './manual-mode-predefined-layout-data-query';
import { PageDesignNotice } from './page-design-notice';
import { type PageDesign, PageDesignKind } from './page-design';

export interface ApplyPageLayoutArgs {
  readonly layout: PageDesign;
  readonly layoutDistinction: PageOrHalf;
}

/** Arranges the shown page after a layout of the shop. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ApplyPageLayoutAction')
export class ApplyPageLayoutAction implements UserAction<ApplyPageLayoutArgs> {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly layoutDataQuery = inject(ManualModePredefinedLayoutDataQuery);
  private readonly smartLayoutActions = inject(ManualModeSmartLayoutActions);
  private readonly textNormalizer = inject(ManualModeRichTextNormalizerActions);
  private readonly trials = inject(DesignTrials);
  private readonly lostContentQuery = inject(LostContentQuery);
  private readonly notice = inject(PageDesignNotice);
  private readonly history = inject(ManualModeHistory);
  private readonly persistor = inject(ManualModePersistor);
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);
  private readonly analyticsService = inject(AnalyticsService);

  readonly canExecute = signal(true);
  readonly followupActions = [inject(SmartLayoutAction)];

  async __execute(
    event: ManualModeUserActionEvent,
    { layout, layoutDistinction: side }: ApplyPageLayoutArgs,
  ): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.APPLY_PAGE_LAYOUT, {
      ...event,
      layout: layout.id,
    });
    const mismatch = this.mismatchOf(layout);
    if (mismatch) return this.notice.open(mismatch);

    const data = await this.layoutDataQuery.predefinedLayoutDataFor(this.query.selectedProduct());
    const normalized = await this.textNormalizer.normalizePredefinedLayout(layout);
    const pageId = this.pageQuery.selectedPageId();
    const place = `layout ${pageId} ${side}`;
    const before = this.trials.documentBefore(place);
    const nodes = applyLayoutToPageNodes(
      before.nodes,
      data,
      normalized,
      pageId,
      PageDesignKind.Layout,
      side,
      this.featureDataQuery.rotatePageFeature().rotation,
    );
    const lost = await this.lostContentQuery.lostBetween(before, { ...before, nodes });
    this.history.step(() => {
      this.persistor.setNodes(nodes);
      this.smartLayoutActions.leaveToCustomer(pageId, side);
    });
    this.trials.remember(place, before);
    this.notice.tellLostContent(lost);
  }

  private mismatchOf({ productKey, contentLayoutIds }: PageDesign) {
    if (productKey !== this.query.selectedProduct().key) return 'APPLY_PAGE_LAYOUT.WRONG_PRODUCT';
    const { contentLayout } = this.pageQuery.selectedPageNode().custom.contentArea;
    return contentLayoutIds.includes(contentLayout)
      ? undefined
      : 'APPLY_PAGE_LAYOUT.WRONG_TARGET_PAGE';
  }
}
