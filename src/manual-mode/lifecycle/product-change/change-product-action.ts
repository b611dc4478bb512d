import { inject, Injectable } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { isPageBasedProduct, isPagedProduct } from '@/model/project/product';
import type { ProductMetadata } from '@/products/catalogue/catalogue-model';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import type {
  FollowupAction,
  ManualModeUserActionEvent,
  UserAction,
} from '../../actions/user-action';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModeFeatureAvailableQuery } from '../../document/features';
import { ManualModeHistory } from '../../document/history';
import { ManualModeQuery } from '../../document/query';
import { VariantContextQuery } from '../../page-layouts/variant-context-query';
import { SpineTitleQuestion } from '../../pages/spine-title-question';
import { SmartLayoutShuffleAllAction } from '../../smart-layout/smart-layout-user-actions';
import type { ManualModeTabId } from '../../view/active-tabs';
import { ChangeProductQuestions } from './change-product-questions';
import { ChangedProjectOpener } from './changed-project-opener';
import { DocumentOnProductQuery } from './document-on-product-query';
import { ProductChangeQuery } from './product-change-query';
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
  private readonly targetTemplateQuery = inject(TargetTemplateQuery);
  private readonly opener = inject(ChangedProjectOpener);
  private readonly changeQuery = inject(ProductChangeQuery);
  private readonly questions = inject(ChangeProductQuestions);
  private readonly spineTitleQuestion = inject(SpineTitleQuestion);
  private readonly history = inject(ManualModeHistory);
  private readonly runner = inject(UserActionRunner);
  private readonly shuffleAllAction = inject(SmartLayoutShuffleAllAction);
  private readonly analyticsService = inject(AnalyticsService);

  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isChangeProductFeatureActive;

  async __execute(event: ManualModeUserActionEvent, request: ChangeProductRequest): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.CHANGE_PRODUCT, event);
    const target = await this.productDataRepository.getProduct(request.data.key);
    if (!isPagedProduct(target)) return;
    const context = await this.contextQuery.contextFor(this.query.nodes(), target);
    const document = await this.documentQuery.documentOn(context);
    if (!(await this.spineTitleQuestion.mayBecome(document))) return;
    const { type } = this.query.selectedProduct();
    const change = await this.changeQuery.changeTo(document, target);
    if (!(await this.ask(() => this.questions.mayChange(type, change)))) return;

    const template = await this.ask(() => this.templateFor(target));
    if (template.status === DialogOutcome.Cancel) return;
    const prepared = await this.ask(() => this.opener.prepare(document, target));
    if (!prepared) return;
    this.history.step(() => this.opener.open(prepared, template.templateId, request.selectedTabId));
    if (!isPageBasedProduct(target)) await this.ask(() => this.questions.askToCheckProduct(change));
  }

  /** Who thinks better of it keeps the photos where they are, too. */
  followupActions({ data }: ChangeProductRequest): readonly FollowupAction[] {
    return this.query.metadata().productKey === data.key ? [this.shuffleAllAction] : [];
  }

  private ask<Answer>(question: () => Promise<Answer>): Promise<Answer> {
    return this.runner.withoutLoadingSpinner(question);
  }

  private async templateFor(target: ProductData): Promise<TargetTemplate> {
    const { projectTemplate } = this.query.metadata().featureData;
    const bundleId = projectTemplate?.projectTemplateBundleId;
    if (bundleId === undefined) return { status: DialogOutcome.Success };
    return this.targetTemplateQuery.findAndDownload(bundleId, target);
  }
}
