import { inject, Injectable } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { DialogOutcome } from '@/core/enums';
import { NamedLogger } from '@/core/logger/logger';
import { MissingProductHandlerAction } from '@/core/missing-product-handler';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { isPageBasedProduct, isPagedProduct } from '@/core/project-model/product';
import { isPageBasedProjectModel } from '@/core/project-model/project-guards';
import { countWhere } from '@/core/util/collections';
import type { ProductMetadata } from '@/products/catalogue/catalogue-model';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { pageCountOfVariantKey } from '@/products/catalogue/product-variants';
import { MissingFeatureHandlerService } from '@/products/features/missing-feature-handler-service';
import { StoredManualProject } from '../../actions/saving/stored-manual-project';
import type {
  FollowupAction,
  ManualModeUserActionEvent,
  UserAction,
} from '../../actions/user-action';
import { UserActionRunner } from '../../actions/user-action-runner';
import {
  ManualModeActiveTabsPersistor,
  ManualModeTabId,
} from '../../model/manual-mode-active-tabs';
import { ManualModeClipboardPersistor } from '../../model/manual-mode-clipboard';
import {
  ManualModeFeatureAvailableQuery,
  ManualModeFeatureDataPersistor,
} from '../../model/manual-mode-features';
import { ManualModeHistory } from '../../model/manual-mode-history';
import { ManualModeProductInfoQuery } from '../../model/manual-mode-product-info-query';
import { ManualModeQuery } from '../../model/manual-mode-query';
import type { ManualModeDocument } from '../../model/manual-mode-state';
import { ManualModeWarningPersistor } from '../../model/manual-mode-warnings';
import type { VariantContext } from '../../page-layouts/adapt-to-variant';
import { VariantContextQuery } from '../../page-layouts/variant-context-query';
import { designedPages } from '../../pages/page-sequence';
import { SmartLayoutShuffleAllAction } from '../../smart-layout/smart-layout-user-actions';
import {
  ManualModeInitializationActions,
  type PreparedProject,
  withMetadata,
} from '../manual-mode-initialization-actions';
import { ChangeProductQuestions } from './change-product-questions';
import { losesSpineText } from './changed-product';
import { DocumentOnProductQuery } from './document-on-product-query';
import { removedPages } from './pages-on-product';
import { type TargetTemplate, TargetTemplateQuery } from './target-template-query';

export interface ChangeProductRequest {
  /** The product to change to. */
  readonly data: Pick<ProductMetadata, 'key'>;
  readonly selectedTabId?: ManualModeTabId | undefined;
}

/** Moves the open project to another product. Until the customer has agreed to all, it stays. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ChangeProductAction')
export class ChangeProductAction implements UserAction<ChangeProductRequest> {
  private readonly query = inject(ManualModeQuery);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly contextQuery = inject(VariantContextQuery);
  private readonly documentQuery = inject(DocumentOnProductQuery);
  private readonly storedProject = inject(StoredManualProject);
  private readonly missingFeatureHandlerService = inject(MissingFeatureHandlerService);
  private readonly targetTemplateQuery = inject(TargetTemplateQuery);
  private readonly initializationActions = inject(ManualModeInitializationActions);
  private readonly productInfoQuery = inject(ManualModeProductInfoQuery);
  private readonly questions = inject(ChangeProductQuestions);
  private readonly warningPersistor = inject(ManualModeWarningPersistor);
  private readonly history = inject(ManualModeHistory);
  private readonly clipboardPersistor = inject(ManualModeClipboardPersistor);
  private readonly activeTabsPersistor = inject(ManualModeActiveTabsPersistor);
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);
  private readonly runner = inject(UserActionRunner);
  private readonly shuffleAllAction = inject(SmartLayoutShuffleAllAction);
  private readonly analyticsService = inject(AnalyticsService);

  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isChangeProductFeatureActive;

  async __execute(event: ManualModeUserActionEvent, request: ChangeProductRequest): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.CHANGE_PRODUCT, event);
    const target = await this.productDataRepository.getProduct(request.data.key);
    if (!isPagedProduct(target)) return;
    const context = await this.contextQuery.contextFor(this.query.nodes(), target);
    if (!(await this.ask(() => this.mayRemoveSpineText(context)))) return;
    const document = await this.documentQuery.documentOn(context);
    if (!(await this.ask(() => this.mayChangePages(document, target)))) return;

    const template = await this.ask(() => this.templateFor(target));
    if (template.status === DialogOutcome.Cancel) return;
    const prepared = await this.ask(() => this.prepare(document, target));
    if (!prepared) return;
    this.history.step(() => this.open(prepared, template.templateId, request.selectedTabId));
    if (!isPageBasedProduct(target)) await this.ask(() => this.questions.askToCheckProduct());
  }

  /** Who thinks better of it keeps the photos where they are, too. */
  followupActions({ data }: ChangeProductRequest): readonly FollowupAction[] {
    return this.query.metadata().productKey === data.key ? [this.shuffleAllAction] : [];
  }

  private ask<Answer>(question: () => Promise<Answer>): Promise<Answer> {
    return this.runner.withoutLoadingSpinner(question);
  }

  private async mayRemoveSpineText({ layouts }: VariantContext): Promise<boolean> {
    const isLost = losesSpineText(this.query.nodes(), layouts);
    return !isLost || this.questions.mayRemoveSpineText();
  }

  private async mayChangePages(
    document: ManualModeDocument,
    target: ProductData,
  ): Promise<boolean> {
    const before = this.query.persistedData();
    const source = this.query.selectedProduct();
    const designed = designedPages(before);
    const lost = countWhere(removedPages(before, document), (id) => designed.has(id));
    const pageCountBefore = pageCountOfVariantKey(source, before.app.metadata.productVariantKey);
    const pageCount = pageCountOfVariantKey(target, document.app.metadata.productVariantKey);
    if (lost === 0 && pageCount === pageCountBefore) return true;
    const price = await this.productInfoQuery.priceOf(document);
    return this.questions.mayChangePages(source.type, { lost, pageCount, pageCountBefore, price });
  }

  private async templateFor(target: ProductData): Promise<TargetTemplate> {
    const { projectTemplate } = this.query.metadata().featureData;
    const bundleId = projectTemplate?.projectTemplateBundleId;
    if (bundleId === undefined) return { status: DialogOutcome.Success };
    return this.targetTemplateQuery.findAndDownload(bundleId, target);
  }

  /** Takes out what the other product does not allow, and answers nothing if that may not go. */
  private async prepare(
    document: ManualModeDocument,
    target: ProductData,
  ): Promise<PreparedProject | undefined> {
    const stored = await this.storedProject.current(document);
    const checked = await this.missingFeatureHandlerService.checkForMissingProducts(stored);
    if (checked.action === MissingProductHandlerAction.CancelProjectOpen) return undefined;
    const { modifiedProject } = checked;
    if (!isPageBasedProjectModel(modifiedProject)) return undefined;
    const prepared = await this.initializationActions.prepare(modifiedProject, target);
    const { lastSavedDate } = document.app.metadata;
    return prepared && withMetadata(prepared, { lastSavedDate });
  }

  private open(
    prepared: PreparedProject,
    templateId: string | undefined,
    selectedTabId: ManualModeTabId | undefined,
  ): void {
    const { pages } = this.query.persistedData().app;
    const added = prepared.document.app.pages.filter((id) => !pages.includes(id));
    this.warningPersistor.addEmptyPageIdsToIgnore(added);
    this.initializationActions.fillStores(prepared, true);
    this.clipboardPersistor.reset();
    this.featureDataPersistor.setSelectedProjectTemplate(templateId);
    const tabId = templateId === undefined ? selectedTabId : ManualModeTabId.TEMPLATE_TAB;
    if (tabId) this.activeTabsPersistor.setActiveTabId(tabId);
  }
}
