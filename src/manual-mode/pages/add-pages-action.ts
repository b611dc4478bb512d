import { computed, inject, Injectable, type Signal } from '@angular/core';
import { pageNodeById } from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import {
  nextVariantByPages,
  pageCountDifference,
  variantWithPageCount,
} from '@/products/catalogue/product-variants';
import type { ManualModeUserActionEvent, UserAction } from '../actions/user-action';
import { ManualModeFeatureAvailableQuery } from '../document/features';
import { ManualModeHistory } from '../document/history';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeProductInfoQuery } from '../document/product-info-query';
import { ManualModeQuery } from '../document/query';
import type { ManualModeDocument } from '../document/state';
import { ManualModePersistor } from '../document/store';
import type { VariantContext } from '../page-layouts/adapt-to-variant';
import { addedPageTemplateFor, type ProjectTemplate } from '../page-layouts/project-template';
import { ManualModeSmartLayoutActions } from '../smart-layout/manual-mode-smart-layout-actions';
import {
  areNewPagesLaidOut,
  initializeSmartLayoutPageSettings,
} from '../smart-layout/smart-layout-settings';
import { applyPageTemplateToPage } from '../templates/apply-page-template';
import { ManualModeTemplateGalleryQuery } from '../templates/manual-mode-template-gallery-query';
import { PageTemplatePreparation } from '../templates/page-template-preparation';
import { ManualModeWarningPersistor } from '../view/warning-settings';
import { withPagesAddedAt } from './page-structure';

export interface AddPagesArgs {
  readonly targetPageId: string;
  readonly addPagesAfter: boolean;
  /** Of the whole project; without it the project grows by one step. */
  readonly newPageCount?: number;
}

/** Goes to a variant of the product with more pages. */
@Injectable({ providedIn: 'root' })
@NamedLogger('AddPagesAction')
export class AddPagesAction implements UserAction<AddPagesArgs> {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly featureQuery = inject(ManualModeFeatureAvailableQuery);
  private readonly templateQuery = inject(ManualModeTemplateGalleryQuery);
  private readonly preparation = inject(PageTemplatePreparation);
  private readonly smartLayout = inject(ManualModeSmartLayoutActions);
  private readonly warningPersistor = inject(ManualModeWarningPersistor);
  private readonly history = inject(ManualModeHistory);
  private readonly persistor = inject(ManualModePersistor);
  private readonly productInfoQuery = inject(ManualModeProductInfoQuery);
  private readonly analyticsService = inject(AnalyticsService);

  private readonly variantKey = computed(() => this.query.metadata().productVariantKey);

  readonly canExecute = computed(
    () => this.variantKey() !== undefined && this.featureQuery.isAddRemovePageFeatureActive(),
  );

  private readonly nextVariantKey = computed(() => {
    const [product, key] = [this.query.selectedProduct(), this.variantKey()];
    return key === undefined ? undefined : nextVariantByPages(product, key)?.productVariantKey;
  });

  /** How many spreads come with the next step; 0 when the project cannot grow. */
  readonly nextAddPagesCount = computed(() => {
    const [product, key] = [this.query.selectedProduct(), this.variantKey()];
    return (pageCountDifference(product, key, this.nextVariantKey()) ?? 0) / 2;
  });
  /** What the texts say that offer it. */
  readonly textValues = computed(() => ({
    nof_pages: this.nextAddPagesCount(),
    price: this.productInfoQuery.pricesByVariant().get(this.nextVariantKey() ?? '') ?? 'none',
  }));
  readonly isBelowMaxPageCount = computed(() => this.nextAddPagesCount() > 0);

  canExecuteBefore(pageId: Signal<string>): Signal<boolean> {
    return computed(() => this.canGrow() && pageId() !== this.pageQuery.firstPage());
  }

  canExecuteAfter(pageId: Signal<string>): Signal<boolean> {
    return computed(() => this.canGrow() && pageId() !== this.pageQuery.lastPage());
  }

  /** The key of the text that says why no pages can be added there; empty where they can. */
  executeBlockTranslation(pageId: Signal<string>): Signal<string> {
    return computed(() => {
      if (!this.isBelowMaxPageCount()) return 'MANUAL_MODE.TOOLTIP.ADD_BLOCK_PAGE_COUNT';
      if (pageId() === this.pageQuery.firstPage()) {
        return 'MANUAL_MODE.TOOLTIP.ADD_BLOCK_BEFORE_COVER';
      }
      return pageId() === this.pageQuery.lastPage()
        ? 'MANUAL_MODE.TOOLTIP.ADD_BLOCK_AFTER_LAST_COVER_INNER'
        : '';
    });
  }

  async __execute(event: ManualModeUserActionEvent, args: AddPagesArgs): Promise<void> {
    const { ADD_PAGES_AFTER, ADD_PAGES_BEFORE } = AnalyticsEvent;
    const analyticsEvent = args.addPagesAfter ? ADD_PAGES_AFTER : ADD_PAGES_BEFORE;
    this.analyticsService.trackAndLogEvent(this, analyticsEvent, event);
    const variantKey = this.newVariantKey(args);
    const target = this.pageQuery.pages().indexOf(args.targetPageId);
    if (variantKey === undefined || target === -1) return;

    const template = await this.templateQuery.fetchChosenProjectTemplate();
    const { pageTemplates, context } = await this.preparation.prepare(
      template?.pageTemplates ?? [],
    );
    const document = this.query.persistedData();
    const index = args.addPagesAfter ? target + 1 : target;
    const added = withPagesAddedAt(document, index, variantKey, context);
    const newPages = added.app.pages.filter((id) => !document.app.pages.includes(id));
    if (newPages.length === 0) return;
    const designed = template
      ? withTemplates(added, newPages, { ...template, pageTemplates }, context)
      : this.withSmartLayout(added, newPages);
    this.warningPersistor.addEmptyPageIdsToIgnore(newPages);
    this.history.step(() => this.persistor.setPersistedState(designed));
    this.smartLayout.smartLayoutExecuted();
  }

  private canGrow(): boolean {
    return this.canExecute() && this.isBelowMaxPageCount();
  }

  private newVariantKey({ newPageCount }: AddPagesArgs): string | undefined {
    const [product, key] = [this.query.selectedProduct(), this.variantKey()];
    if (key === undefined) return undefined;
    const variant =
      newPageCount === undefined
        ? nextVariantByPages(product, key)
        : variantWithPageCount(product, newPageCount);
    return variant?.productVariantKey;
  }

  private withSmartLayout(
    document: ManualModeDocument,
    pageIds: readonly string[],
  ): ManualModeDocument {
    if (!this.featureQuery.isSmartLayoutFeatureActive()) return document;
    const { nodes, app } = document;
    const { featureData } = app.metadata;
    const isEnabled = areNewPagesLaidOut(featureData.smartLayout);
    const smartLayout = {
      ...featureData.smartLayout,
      ...initializeSmartLayoutPageSettings(
        pageIds,
        nodes,
        this.query.selectedProduct(),
        () => isEnabled,
      ),
    };
    const metadata = { ...app.metadata, featureData: { ...featureData, smartLayout } };
    return { nodes, app: { ...app, metadata } };
  }
}

function withTemplates(
  document: ManualModeDocument,
  pageIds: readonly string[],
  template: ProjectTemplate,
  context: VariantContext,
): ManualModeDocument {
  return pageIds.reduce((changed, pageId) => {
    const { contentLayout = '' } = pageNodeById(changed.nodes, pageId)?.custom.contentArea ?? {};
    const page = addedPageTemplateFor(template, contentLayout);
    return page ? applyPageTemplateToPage(changed, pageId, page.template, context) : changed;
  }, document);
}
