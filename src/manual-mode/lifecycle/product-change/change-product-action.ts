import { inject, Injectable } from '@angular/core';
import { GrowingBox } from '@/canvas/rich-text/layout/growing-box';
import { AnalyticsEvent } from '@/core/analytics-events';
import { DialogOutcome } from '@/core/enums';
import { NamedLogger } from '@/core/logger/logger';
import { MissingProductHandlerAction } from '@/core/missing-product-handler';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { isBookProduct, isPageBasedProduct, isPagedProduct } from '@/core/project-model/product';
import { toAddOnReference } from '@/core/project-model/project';
import { isPageBasedProjectModel } from '@/core/project-model/project-guards';
import type { AddOnReference } from '@/core/project-model/stored-project';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { AddOnProductConverterService } from '@/products/add-ons/add-on-product-converter-service';
import type { ProductMetadata } from '@/products/catalogue/catalogue-model';
import { contentAreasOfVariant } from '@/products/catalogue/content-areas';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { FeatureAvailableCheckerService } from '@/products/features/feature-available-checker-service';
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
import { ManualModeCalendariumConversionQuery } from '../../model/manual-mode-calendarium-conversion-query';
import { ManualModeClipboardPersistor } from '../../model/manual-mode-clipboard';
import {
  ManualModeFeatureAvailableQuery,
  ManualModeFeatureDataPersistor,
} from '../../model/manual-mode-features';
import { ManualModeHistory } from '../../model/manual-mode-history';
import { ManualModeQuery } from '../../model/manual-mode-query';
import type { ManualModeDocument } from '../../model/manual-mode-state';
import type { VariantContext } from '../../page-layouts/adapt-to-variant';
import { VariantContextQuery } from '../../page-layouts/variant-context-query';
import { adaptPageCountToVariant } from '../../pages/page-structure';
import { SmartLayoutShuffleAllAction } from '../../smart-layout/smart-layout-user-actions';
import {
  ManualModeInitializationActions,
  type PreparedProject,
  withMetadata,
} from '../manual-mode-initialization-actions';
import { ChangeProductQuestions } from './change-product-questions';
import {
  keptSmartLayout,
  losesSpineText,
  variantKeyFor,
  withKeptShapes,
  withWholeTexts,
} from './changed-product';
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
  private readonly calendariumConversionQuery = inject(ManualModeCalendariumConversionQuery);
  private readonly growingBox = inject(GrowingBox);
  private readonly featureAvailableChecker = inject(FeatureAvailableCheckerService);
  private readonly addOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly addOnConverter = inject(AddOnProductConverterService);
  private readonly storedProject = inject(StoredManualProject);
  private readonly missingFeatureHandlerService = inject(MissingFeatureHandlerService);
  private readonly targetTemplateQuery = inject(TargetTemplateQuery);
  private readonly initializationActions = inject(ManualModeInitializationActions);
  private readonly questions = inject(ChangeProductQuestions);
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
    const { productVariantKey } = this.query.metadata();
    const variantKey = variantKeyFor(this.query.selectedProduct(), productVariantKey, target);
    if (!(await this.ask(() => this.mayRemoveContent(context, variantKey)))) return;

    const document = await this.documentFor(context, variantKey);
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

  private async mayRemoveContent(
    { layouts }: VariantContext,
    variantKey: string,
  ): Promise<boolean> {
    const { nodes, app } = this.query.persistedData();
    const losesText = losesSpineText(nodes, layouts);
    if (losesText && !(await this.questions.mayRemoveSpineText())) return false;
    const surplus = app.pages.length - contentAreasOfVariant(layouts.product, variantKey).length;
    const { type } = this.query.selectedProduct();
    return surplus <= 0 || this.questions.mayRemovePages(surplus, type);
  }

  private async documentFor(
    context: VariantContext,
    variantKey: string,
  ): Promise<ManualModeDocument> {
    const before = this.query.persistedData();
    const { layouts } = context;
    const { product } = layouts;
    const metadata = {
      ...before.app.metadata,
      productKey: product.key,
      selectedAddOns: this.addOnsFor(product),
    };
    const onProduct = { ...before, app: { ...before.app, metadata } };
    const { nodes, app } = adaptPageCountToVariant(onProduct, variantKey, context);
    const current = await this.calendariumConversionQuery.queryUpdatedCalendariums(nodes, layouts);
    const keepsPhotos = this.featureAvailableChecker.isKeepAspectRatioActive(
      product.allowedFeatures,
    );
    const kept = withKeptShapes(before.nodes, current, keepsPhotos);
    const shaped = { nodes: await withWholeTexts(before.nodes, kept, this.growingBox), app };
    const smartLayout = keptSmartLayout(shaped, product);
    const productVariantKey = isBookProduct(product) ? variantKey : metadata.productVariantKey;
    const featureData = { ...metadata.featureData, smartLayout };
    return {
      ...shaped,
      app: { ...app, metadata: { ...metadata, productVariantKey, featureData } },
    };
  }

  /** Those that the other product lacks go without a word, as they are chosen with it. */
  private addOnsFor({ addOns = [] }: ProductData): AddOnReference[] {
    const { selectedAddOns } = this.query.metadata();
    const selected = this.addOnOptionsQuery.availableAddOnOptionsOfSelectedAddOns(selectedAddOns);
    const offered = this.addOnOptionsQuery.availableAddOnOptionsOfGroups(addOns);
    return this.addOnConverter
      .convertSelectedAddonsToNewProduct(selected, offered)
      .map(toAddOnReference);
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
    this.initializationActions.fillStores(prepared, true);
    this.clipboardPersistor.reset();
    this.featureDataPersistor.setSelectedProjectTemplate(templateId);
    const tabId = templateId === undefined ? selectedTabId : ManualModeTabId.TEMPLATE_TAB;
    if (tabId) this.activeTabsPersistor.setActiveTabId(tabId);
  }
}
