import { inject, Injectable, signal } from '@angular/core';
import type { NodeMap } from '@/canvas/document/manual-mode-node';
import type { PageSide } from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { arraysEqual } from '@/core/util/arrays';
import type { ManualModeUserActionEvent, UserAction } from '../actions/user-action';
import { ManualModeFeatureDataQuery } from '../document/features';
import { ManualModeHistory } from '../document/history';
import { ManualModePageQuery } from '../document/page-query';
import { ProjectPhotosStore } from '../document/project-photos';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { ManualModeSmartLayoutActions } from '../smart-layout/manual-mode-smart-layout-actions';
import { SmartLayoutAction } from '../smart-layout/smart-layout-user-actions';
import { ManualModeRichTextNormalizerActions } from '../texts/rich-text-normalizer-actions';
import { applyLayoutToPageNodes } from './apply-layout';
import { ManualModePredefinedLayoutDataQuery } from './manual-mode-predefined-layout-data-query';
import { PageDesignNotice } from './page-design-notice';
import { type PageLayout, PageLayoutKind } from './page-layout';

export interface ApplyPageLayoutArgs {
  readonly layout: PageLayout;
  readonly layoutDistinction: PageSide;
}

interface Trial {
  /** The page and its side. */
  readonly place: string;
  readonly before: NodeMap;
  /** All that is the same for as long as the customer has done nothing else. */
  readonly after: readonly unknown[];
}

/**
 * Arranges the shown page after a layout of the shop. Who tries one after another gets each with all
 * that lay there before the first, though some of them had no place for it.
 */
@Injectable({ providedIn: 'root' })
@NamedLogger('ApplyPageLayoutAction')
export class ApplyPageLayoutAction implements UserAction<ApplyPageLayoutArgs> {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly galleryStore = inject(ProjectPhotosStore);
  private readonly layoutDataQuery = inject(ManualModePredefinedLayoutDataQuery);
  private readonly smartLayoutActions = inject(ManualModeSmartLayoutActions);
  private readonly textNormalizer = inject(ManualModeRichTextNormalizerActions);
  private readonly notice = inject(PageDesignNotice);
  private readonly history = inject(ManualModeHistory);
  private readonly persistor = inject(ManualModePersistor);
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);
  private readonly analyticsService = inject(AnalyticsService);

  private lastTrial: Trial | undefined;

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
    const place = `${pageId} ${side}`;
    const before = this.nodesBefore(place);
    const nodes = applyLayoutToPageNodes(
      before,
      data,
      normalized,
      pageId,
      PageLayoutKind.Layout,
      side,
      this.featureDataQuery.rotatePageFeature().rotation,
    );
    this.history.step(() => {
      this.persistor.setNodes(nodes);
      this.smartLayoutActions.leaveToCustomer(pageId, side);
    });
    this.lastTrial = { place, before, after: this.present() };
    this.notice.tellLostPhotos(before);
  }

  private nodesBefore(place: string): NodeMap {
    const { lastTrial } = this;
    const goesOn = lastTrial?.place === place && arraysEqual(lastTrial.after, this.present());
    return goesOn ? lastTrial.before : this.query.nodes();
  }

  private present(): readonly unknown[] {
    return [this.query.nodes(), this.galleryStore.getValue().removedIds];
  }

  private mismatchOf({ productKey, contentLayoutIds }: PageLayout) {
    if (productKey !== this.query.selectedProduct().key) return 'APPLY_PAGE_LAYOUT.WRONG_PRODUCT';
    const { contentLayout } = this.pageQuery.selectedPageNode().custom.contentArea;
    return contentLayoutIds.includes(contentLayout)
      ? undefined
      : 'APPLY_PAGE_LAYOUT.WRONG_TARGET_PAGE';
  }
}
