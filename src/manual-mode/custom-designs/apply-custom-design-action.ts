import { inject, Injectable } from '@angular/core';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { deepEqual } from '@/core/util/equality';
import { isRichTextProjectResource } from '@/model/project/stored-resources';
import {
  CustomDesignResourceAvailabilityService,
  CustomDesignResourceCheck,
} from '@/projects/design-bundles/custom-design-resource-availability-service';
import type { ManualModeUserActionEvent, UserAction } from '../actions/user-action';
import { ManualModeFeatureAvailableQuery } from '../document/features';
import { ManualModeHistory } from '../document/history';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { applyDesignToPage } from '../page-layouts/apply-design';
import { DesignTrials } from '../page-layouts/design-trials';
import { LostContentQuery } from '../page-layouts/lost-content';
import { PageDesignNotice } from '../page-layouts/page-design-notice';
import { type PageDesign, PageDesignKind } from '../page-layouts/page-design';
import { VariantContextQuery } from '../page-layouts/variant-context-query';
import { ManualModeSmartLayoutActions } from '../smart-layout/manual-mode-smart-layout-actions';
import { ManualModeRichTextNormalizerActions } from '../texts/rich-text-normalizer-actions';
import { inUsualNotation } from '../texts/rich-text-normalizer-service';
import type { CustomDesign } from './custom-design';

export interface ApplyCustomDesignArgs {
  /** The shown page, or all that the design fits. */
  readonly type: 'SELECTED' | 'ALL';
  readonly customDesign: CustomDesign;
  readonly layoutDistinction: PageOrHalf;
}

@Injectable({ providedIn: 'root' })
@NamedLogger('ApplyCustomDesignAction')
export class ApplyCustomDesignAction implements UserAction<ApplyCustomDesignArgs> {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly availabilityService = inject(CustomDesignResourceAvailabilityService);
  private readonly textNormalizer = inject(ManualModeRichTextNormalizerActions);
  private readonly contextQuery = inject(VariantContextQuery);
  private readonly trials = inject(DesignTrials);
  private readonly lostContentQuery = inject(LostContentQuery);
  private readonly notice = inject(PageDesignNotice);
  private readonly smartLayout = inject(ManualModeSmartLayoutActions);
  private readonly history = inject(ManualModeHistory);
  private readonly persistor = inject(ManualModePersistor);
  private readonly analyticsService = inject(AnalyticsService);

  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isCustomDesignFeatureActive;

  async __execute(
    event: ManualModeUserActionEvent,
    { type, customDesign, layoutDistinction: side }: ApplyCustomDesignArgs,
  ): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.APPLY_CUSTOM_DESIGN, event);
    const { productKey, contentLayoutIds } = customDesign.layout;
    const product = this.query.selectedProduct();
    if (productKey !== product.key) return this.notice.open('APPLY_PAGE_LAYOUT.WRONG_PRODUCT');
    const pages = type === 'ALL' ? this.pageQuery.pageNodes() : [this.pageQuery.selectedPageNode()];
    const pageIds = pages
      .filter(({ custom }) => contentLayoutIds.includes(custom.contentArea.contentLayout))
      .map(({ id }) => id);
    if (pageIds.length === 0) return this.notice.open('APPLY_PAGE_LAYOUT.WRONG_TARGET_PAGE');

    const layout = await this.prepare(customDesign);
    if (!layout) return;
    const place = `own design ${pageIds.join(' ')} ${side}`;
    const before = this.trials.documentBefore(place);
    const context = await this.contextQuery.contextFor(before.nodes, product, {
      added: [layout],
    });
    const kind = PageDesignKind.CustomDesign;
    const designed = pageIds.reduce(
      (document, pageId) => applyDesignToPage(document, { pageId, side }, layout, kind, context),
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

  /** Tells customers when the design has lost something. Answers nothing when they stop. */
  private async prepare(customDesign: CustomDesign): Promise<PageDesign | undefined> {
    const product = this.query.selectedProduct();
    const check = await this.availabilityService.validateResources(customDesign, product);
    if (check.status === CustomDesignResourceCheck.CANCEL) return undefined;
    const { layout } = check.customDesign;
    const normalized = await this.textNormalizer.normalizePredefinedLayout(layout);
    const isIncomplete = check.status === CustomDesignResourceCheck.MISSING_RESOURCES;
    if (isIncomplete || !deepEqual(textsOf(layout), textsOf(normalized))) {
      await this.notice.open('CUSTOM_DESIGN.MISSING_RESOURCES');
    }
    return normalized;
  }
}

function textsOf({ resources }: PageDesign): readonly string[] {
  return resources.filter(isRichTextProjectResource).map(({ content }) => inUsualNotation(content));
}
