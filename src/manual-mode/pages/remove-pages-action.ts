import { computed, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { contentAreasOfVariant } from '@/products/catalogue/content-areas';
import {
  pageCountDifference,
  previousVariantByPages,
  variantWithPageCount,
} from '@/products/catalogue/product-variants';
import { ConfirmDialogComponent, ConfirmDialogResult } from '@/ui/dialogs/confirm-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import type { ManualModeUserActionEvent, UserAction } from '../actions/user-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeFeatureAvailableQuery } from '../document/features';
import { ManualModeHistory } from '../document/history';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { VariantContextQuery } from '../page-layouts/variant-context-query';
import { ManualModeSmartLayoutActions } from '../smart-layout/manual-mode-smart-layout-actions';
import { ManualModePageChangeActions } from '../view/page-change';
import { designedPages } from './page-sequence';
import { pagesToRemove, withoutPages } from './page-structure';
import { SpineTitleQuestion } from './spine-title-question';

export interface RemovePagesArgs {
  /** The shown page without it. */
  readonly targetPageId?: string;
  /** Of the whole project; without it the project shrinks by one step. */
  readonly newPageCount?: number;
}

/** Goes to a variant of the product with fewer pages. */
@Injectable({ providedIn: 'root' })
@NamedLogger('RemovePagesAction')
export class RemovePagesAction implements UserAction<RemovePagesArgs | undefined> {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly featureQuery = inject(ManualModeFeatureAvailableQuery);
  private readonly contextQuery = inject(VariantContextQuery);
  private readonly spineTitleQuestion = inject(SpineTitleQuestion);
  private readonly pageChangeActions = inject(ManualModePageChangeActions);
  private readonly smartLayout = inject(ManualModeSmartLayoutActions);
  private readonly history = inject(ManualModeHistory);
  private readonly persistor = inject(ManualModePersistor);
  private readonly runner = inject(UserActionRunner);
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);
  private readonly analyticsService = inject(AnalyticsService);

  private readonly variantKey = computed(() => this.query.metadata().productVariantKey);

  /** How many spreads go with the next step; 0 when the project cannot shrink. */
  readonly pagesToRemoveCount = computed(() => {
    const [product, key] = [this.query.selectedProduct(), this.variantKey()];
    const previous = key === undefined ? undefined : previousVariantByPages(product, key);
    return (pageCountDifference(product, key, previous?.productVariantKey) ?? 0) / 2;
  });

  readonly isFeatureActive = computed(
    () => this.variantKey() !== undefined && this.featureQuery.isAddRemovePageFeatureActive(),
  );

  /** Neither covers nor the half of a sheet that is glued to one can go. */
  readonly canExecute = computed(() => {
    const { pages, selectedPageId } = this.pageQuery;
    const isGluedPage =
      selectedPageId() === pages()[1] && this.pageQuery.isSelectedPagePartialInnerPage();
    return (
      this.isFeatureActive() &&
      this.pagesToRemoveCount() > 0 &&
      !this.pageQuery.isSelectedPageFirstPage() &&
      !this.pageQuery.isSelectedPageLastPage() &&
      !isGluedPage
    );
  });

  async __execute(event: ManualModeUserActionEvent, args: RemovePagesArgs = {}): Promise<void> {
    const variantKey = this.newVariantKey(args);
    if (variantKey === undefined) return;
    const product = this.query.selectedProduct();
    const pages = this.pageQuery.pages();
    const count = pages.length - contentAreasOfVariant(product, variantKey).length;
    const target = args.targetPageId ?? this.pageQuery.selectedPageId();
    const removed = pagesToRemove(pages, target, count);
    const [first] = removed;
    if (first === undefined || !(await this.mayRemove(removed, target))) return;
    const context = await this.contextQuery.contextFor(this.query.nodes(), product);
    const document = withoutPages(this.query.persistedData(), removed, variantKey, context);
    if (!(await this.spineTitleQuestion.mayBecome(document))) return;

    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.REMOVE_PAGES, event);
    this.history.step(() => {
      this.pageChangeActions.navigateToPageByIndex(pages.indexOf(first) - 1);
      this.persistor.setPersistedState(document);
    });
    this.smartLayout.smartLayoutExecuted();
  }

  private newVariantKey({ newPageCount }: RemovePagesArgs): string | undefined {
    const [product, key] = [this.query.selectedProduct(), this.variantKey()];
    if (key === undefined) return undefined;
    const variant =
      newPageCount === undefined
        ? previousVariantByPages(product, key)
        : variantWithPageCount(product, newPageCount);
    return variant?.productVariantKey;
  }

  /** Asks before anything is lost. */
  private async mayRemove(pageIds: readonly string[], target: string): Promise<boolean> {
    const designed = designedPages(this.query.persistedData());
    if (!pageIds.some((id) => designed.has(id))) return true;
    const part = pageIds[0] === target ? '' : '_LAST_PAGES';
    const values = { nof_pages: pageIds.length };
    const textOf = (key: string) =>
      String(this.translateService.instant(`MANUAL_MODE.TEXT.REMOVE_PAGES_DIALOG.${key}`, values));
    const answer = await this.runner.withoutLoadingSpinner(() =>
      this.portalService.openDialog(ConfirmDialogComponent, {
        title: textOf(`TITLE${part}`),
        text: textOf(`TEXT${part}`),
        confirmLabel: textOf('CONFIRM'),
        denyLabel: String(this.translateService.instant('COMMON.CANCEL')),
      }),
    );
    return answer === ConfirmDialogResult.CONFIRMED;
  }
}
