import { inject, Injectable, signal } from '@angular/core';
import { isRaisedTextNode } from '@/canvas/document/node-kinds';
import { pageNodeById } from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { countWhere } from '@/core/util/collections';
import { isBookProduct } from '@/model/project/product';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { PageRegionKind } from '@/products/catalogue/page-geometry';
import { variantsByPageCount } from '@/products/catalogue/product-variants';
import { NewDesignsNotice } from '@/resources/on-demand-download/new-designs-notice';
import type { ManualModeUserActionEvent, UserAction } from '../actions/user-action';
import { ManualModeFeatureDataPersistor } from '../document/features';
import { ManualModeHistory } from '../document/history';
import { ManualModeQuery } from '../document/query';
import type { ManualModeDocument } from '../document/state';
import { ManualModePersistor } from '../document/store';
import type { VariantContext } from '../page-layouts/adapt-to-variant';
import { DesignTrials } from '../page-layouts/design-trials';
import { losesContent, type LostContent, LostContentQuery } from '../page-layouts/lost-content';
import { PageDesignNotice } from '../page-layouts/page-design-notice';
import { PageTemplateStrategy, type ProjectTemplate } from '../page-layouts/project-template';
import { ProjectTemplateQuery } from '../page-layouts/project-template-query';
import { adaptPageCountToVariant } from '../pages/page-structure';
import { ManualModeSmartLayoutActions } from '../smart-layout/manual-mode-smart-layout-actions';
import { SmartLayoutAction } from '../smart-layout/smart-layout-user-actions';
import { applyPageTemplateToPage } from './apply-page-template';
import { PageTemplatePreparation } from './page-template-preparation';
import { ProjectTemplateQuestion } from './project-template-question';

const ALL_PAGES = 'project template';

/**
 * Gives all pages the design of a template, and more pages where it has more. Answers whether the
 * customer has agreed to what this takes away and costs.
 */
@Injectable({ providedIn: 'root' })
@NamedLogger('ApplyProjectTemplateAction')
export class ApplyProjectTemplateAction implements UserAction<string, boolean> {
  private readonly query = inject(ManualModeQuery);
  private readonly templateQuery = inject(ProjectTemplateQuery);
  private readonly preparation = inject(PageTemplatePreparation);
  private readonly addOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly trials = inject(DesignTrials);
  private readonly lostContentQuery = inject(LostContentQuery);
  private readonly question = inject(ProjectTemplateQuestion);
  private readonly notice = inject(PageDesignNotice);
  private readonly newDesignsNotice = inject(NewDesignsNotice);
  private readonly smartLayout = inject(ManualModeSmartLayoutActions);
  private readonly history = inject(ManualModeHistory);
  private readonly persistor = inject(ManualModePersistor);
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);
  private readonly analyticsService = inject(AnalyticsService);

  readonly canExecute = signal(true);
  readonly followupActions = [inject(SmartLayoutAction)];

  async __execute(event: ManualModeUserActionEvent, bundleId: string): Promise<boolean> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.APPLY_PROJECT_TEMPLATE, {
      ...event,
      template: bundleId,
    });
    const template = await this.templateQuery.fetchProjectTemplate(bundleId);
    const { key } = this.query.selectedProduct();
    if (template.productKey !== key) {
      throw new Error(
        `cannot apply template with different productKey to project project-product: ${key}, template: ${template.productKey}`,
      );
    }
    const before = this.trials.documentBefore(ALL_PAGES);
    const { pageTemplates, context } = await this.preparation.prepare(
      template.pageTemplates,
      before.nodes,
    );
    const designed = withProjectTemplate(before, { ...template, pageTemplates }, context);
    const lost = await this.lostContentQuery.lostBetween(before, designed);
    if (!(await this.mayApply(designed, lost))) return false;
    this.history.step(() => {
      this.persistor.setPersistedState(designed);
      this.featureDataPersistor.setSelectedProjectTemplate(bundleId);
      this.smartLayout.disableSmartLayoutOn(designed.app.pages);
      this.orderRaisedPrintIfUsed();
    });
    this.trials.remember(ALL_PAGES, before);
    this.newDesignsNotice.tellUsed(bundleId);
    this.notice.tellLostContent(lost);
    return true;
  }

  /** Asks nothing again that the customer has agreed to for the template before. */
  private async mayApply(designed: ManualModeDocument, lost: LostContent): Promise<boolean> {
    const present = this.query.persistedData();
    const lostNow = await this.lostContentQuery.lostBetween(present, designed);
    const isLonger = designed.app.pages.length > present.app.pages.length;
    return (!isLonger && !losesContent(lostNow)) || this.question.mayApply(designed, lost);
  }

  private orderRaisedPrintIfUsed(): void {
    const { selectedAddOns } = this.query.metadata();
    const product = this.query.selectedProduct();
    const option = this.addOnOptionsQuery.raisedPrintOptionFor(product, selectedAddOns);
    if (!option) return;
    const addOn = { addOnOptionProductKey: option.productKey };
    const isUsed = [...this.query.nodes().values()].some(isRaisedTextNode);
    if (isUsed) this.persistor.addAddOn(addOn);
    else this.persistor.removeAddOn(addOn);
  }
}

export function withProjectTemplate(
  document: ManualModeDocument,
  template: ProjectTemplate,
  context: VariantContext,
): ManualModeDocument {
  const variantKey = largerVariantFor(document, template, context);
  const strategy = new PageTemplateStrategy(template);
  const grown =
    variantKey === undefined ? document : adaptPageCountToVariant(document, variantKey, context);
  return grown.app.pages.reduce((changed, pageId) => {
    const page = strategy.nextPageTemplateFor(contentLayoutOf(changed, pageId));
    return page ? applyPageTemplateToPage(changed, pageId, page.template, context) : changed;
  }, grown);
}

/** Answers nothing where the book has a spread for each one of the template. */
function largerVariantFor(
  document: ManualModeDocument,
  { initialTemplateStrategyByContentLayoutId: initial }: ProjectTemplate,
  { layouts: { product } }: VariantContext,
): string | undefined {
  if (!isBookProduct(product)) return undefined;
  const { PAGE, FIRST_PAGE, LAST_PAGE } = PageRegionKind;
  const layoutIds = document.app.pages.map((id) => contentLayoutOf(document, id));
  const wanted = initial[PAGE]?.length ?? 0;
  if (wanted <= countWhere(layoutIds, (id) => id === PAGE)) return undefined;
  const singlePages = countWhere(layoutIds, (id) => id === FIRST_PAGE || id === LAST_PAGE);
  const variants = variantsByPageCount(product);
  const fitting = variants.find(({ pageCount }) => pageCount >= 2 * wanted + singlePages);
  return (fitting ?? variants.at(-1))?.productVariantKey;
}

function contentLayoutOf({ nodes }: ManualModeDocument, pageId: string): string {
  return pageNodeById(nodes, pageId)?.custom.contentArea.contentLayout ?? '';
}
