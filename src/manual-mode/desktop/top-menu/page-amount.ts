import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { pageCountOfVariantKey, variantsByPageCount } from '@/products/catalogue/product-variants';
import { Select, SelectOption } from '@/ui/controls/choices/select';
import { VerticalDivider } from '@/ui/controls/layouts/vertical-divider';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeProductInfoQuery } from '../../document/product-info-query';
import { ManualModeQuery } from '../../document/query';
import { AddPagesAction } from '../../pages/add-pages-action';
import { RemovePagesAction } from '../../pages/remove-pages-action';

const EVENT = { source: AnalyticsEventSource.TOP_MENU };

/** How many pages the project has. They come and go before the last one. */
@Component({
  selector: 'lv-top-menu-change-page-amount',
  imports: [Select, SelectOption, TranslatePipe, VerticalDivider],
  template: `
    @if (isOffered()) {
      <lv-vertical-divider />
      <lv-select
        [style]="'small'"
        [title]="'MANUAL_MODE.ACTION.CHANGE_PAGE_AMOUNT.TITLE' | translate"
        [value]="current()"
        [labelMapper]="labelOf"
        (valueChange)="change($event)"
      >
        @for (variant of variants(); track variant.productVariantKey) {
          <lv-select-option [value]="variant.pageCount">
            {{ variant.pageCount }}
            <span class="price" [textContent]="prices().get(variant.productVariantKey)"></span>
          </lv-select-option>
        }
      </lv-select>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      align-self: stretch;
    }

    .price {
      margin-left: auto;
      padding-left: var(--space-4);
      font-variant-numeric: tabular-nums;
    }
  `,
})
export class PageAmount {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly runner = inject(UserActionRunner);
  private readonly addPagesAction = inject(AddPagesAction);
  private readonly removePagesAction = inject(RemovePagesAction);
  private readonly translateService = inject(TranslateService);

  protected readonly isOffered = this.addPagesAction.canExecute;
  protected readonly prices = inject(ManualModeProductInfoQuery).pricesByVariant;
  protected readonly variants = computed(() => variantsByPageCount(this.query.selectedProduct()));
  protected readonly current = computed(() =>
    pageCountOfVariantKey(this.query.selectedProduct(), this.query.metadata().productVariantKey),
  );

  protected readonly labelOf = (nof_pages: number): string =>
    String(
      this.translateService.instant('MANUAL_MODE.ACTION.CHANGE_PAGE_AMOUNT.PAGES_LABEL', {
        nof_pages,
      }),
    );

  protected async change(newPageCount: number): Promise<void> {
    const [current, targetPageId] = [this.current(), this.pageQuery.lastPage()];
    if (current === undefined || targetPageId === undefined || newPageCount === current) return;
    if (newPageCount > current) {
      const args = { targetPageId, addPagesAfter: false, newPageCount };
      await this.runner.run(this.addPagesAction, EVENT, args);
    } else {
      await this.runner.run(this.removePagesAction, EVENT, { targetPageId, newPageCount });
    }
  }
}
