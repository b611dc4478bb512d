import { computed, inject, Injectable } from '@angular/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { Day } from '@/core/util/dates';
import { ProductAvailability } from '@/model/project/product';
import { ProductGroupRepository } from '@/products/catalogue/product-group-repository';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import type { PageOrientation } from '@/products/features/page-orientation-select';
import type { ProductSelection } from '@/products/selection/product-selection';
import { CalendarDateAction } from '../actions/calendar/calendar-days-actions';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeCalendarQuery } from '../document/calendar-query';
import { ManualModeFeatureDataQuery } from '../document/features';
import { ManualModeQuery } from '../document/query';
import { ChangeProductAction } from '../lifecycle/product-change/change-product-action';
import { RotatePageAction } from '../pages/rotate-page-action';
import { ManualModeTabId } from '../view/active-tabs';

const EVENT = { source: AnalyticsEventSource.SIDEBAR };

/** What concerns the product rather than a page. Absent where the project doesn't offer it. */
@Injectable({ providedIn: 'root' })
export class ProductSettings {
  private readonly runner = inject(UserActionRunner);
  private readonly dateAction = inject(CalendarDateAction);
  private readonly rotatePageAction = inject(RotatePageAction);
  private readonly changeProductAction = inject(ChangeProductAction);
  private readonly productRepository = inject(ProductMetadataRepository);
  private readonly groupRepository = inject(ProductGroupRepository);
  private readonly metadata = inject(ManualModeQuery).metadata;
  private readonly calendarQuery = inject(ManualModeCalendarQuery);
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);

  readonly startDate = computed(() => {
    const isOffered = this.dateAction.canExecute() && this.calendarQuery.calendariumFeature();
    return isOffered ? this.calendarQuery.startDate() : undefined;
  });
  readonly orientation = computed(() =>
    this.rotatePageAction.canExecute() ? this.featureDataQuery.currentPageOrientation() : undefined,
  );
  readonly product = computed(() => {
    const key = this.metadata().productKey;
    const product = this.productRepository.getProductMetadataOptional(key);
    const productGroup = this.groupRepository.getProductGroupByProductOptional(key);
    if (!product || !productGroup || !this.changeProductAction.canExecute()) return undefined;
    const productAvailability = this.productRepository.getProductAvailability(key);
    return { product, productGroup, productAvailability };
  });
  readonly areOffered = computed(() => {
    const products = this.product()?.productGroup.products ?? [];
    return Boolean(this.startDate() ?? this.orientation()) || products.length > 1;
  });

  changeStartDate(date: Day): Promise<void> {
    return this.runner.run(this.dateAction, EVENT, date);
  }

  async changeProduct({ product, productAvailability }: ProductSelection): Promise<void> {
    const isPresent = product.key === this.metadata().productKey;
    if (isPresent || productAvailability !== ProductAvailability.AVAILABLE) return;
    const request = { data: product, selectedTabId: ManualModeTabId.SETTINGS_TAB };
    await this.runner.run(this.changeProductAction, EVENT, request);
  }

  turnPages(orientation: PageOrientation): Promise<void> {
    return this.runner.run(this.rotatePageAction, EVENT, orientation);
  }
}
