import { Component, computed, inject, input, output } from '@angular/core';
import type { Day } from '@/core/util/dates';
import { ProductSelectableAttributesComponent } from '@/products/attributes/product-selectable-attributes';
import {
  type PageOrientation,
  PageOrientationSelectComponent,
} from '@/products/features/page-orientation-select';
import type { ProductSelection } from '@/products/selection/product-selection';
import { availableStartMonths, availableStartYears } from '@/projects/calendar-year/calendar-year';
import { CalendarStartDateSelection } from '@/projects/calendar-year/start-date-selection';
import { PriceOnProductQuery } from '../lifecycle/product-change/price-on-product-query';

/** Shows the settings of the product that the project offers. */
@Component({
  selector: 'lv-product-settings-form',
  imports: [
    CalendarStartDateSelection,
    PageOrientationSelectComponent,
    ProductSelectableAttributesComponent,
  ],
  template: `
    @if (startDate(); as date) {
      <lv-calendar-start-date-selection
        [availableMonths]="months"
        [availableYears]="years"
        [startDate]="date"
        (startDateChange)="startDateChange.emit($event)"
      />
    }
    @if (orientation(); as current) {
      <lv-page-orientation-select
        [currentOrientation]="current"
        (orientationChange)="orientationChange.emit($event)"
      />
    }
    @if (product(); as selection) {
      <lv-product-selectable-attributes
        [productSelection]="selection"
        [displayOptions]="displayOptions"
        [priceByProduct]="prices()"
        (productSelectionChange)="productChange.emit($event)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-5);
    }
  `,
})
export class ProductSettingsForm {
  readonly startDate = input<Day>();
  readonly orientation = input<PageOrientation>();
  readonly product = input<ProductSelection>();
  readonly startDateChange = output<Day>();
  readonly orientationChange = output<PageOrientation>();
  readonly productChange = output<ProductSelection>();

  protected readonly prices = inject(PriceOnProductQuery).pricesOn(
    computed(() => this.product()?.productGroup.products ?? []),
  );
  protected readonly displayOptions = {
    showHeader: true,
    wrapValues: true,
    makeInactiveUnselectable: true,
  };
  protected readonly months = availableStartMonths();
  protected readonly years = availableStartYears();
}
