import { Location } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { singleFlight } from '@/core/async/concurrency-pool';
import { DeviceBackService } from '@/core/dom/device-back';
import type { Day } from '@/core/util/dates';
import type { PageOrientation } from '@/products/features/page-orientation-select';
import type { ProductSelection } from '@/products/selection/product-selection';
import { PageStickySections } from '@/ui/controls/layouts/page-layouts';
import { NavbarTransaction } from '@/ui/navigation/navbar-bars';
import { CalendarDays } from '../../settings/calendar-days';
import { ProductSettings } from '../../settings/product-settings';
import { ProductSettingsForm } from '../../settings/product-settings-form';

/** What changes all pages waits here until the customer confirms it. Special days need no waiting. */
@Component({
  selector: 'lv-manual-mode-mobile-product-settings',
  imports: [
    CalendarDays,
    NavbarTransaction,
    PageStickySections,
    ProductSettingsForm,
    TranslatePipe,
  ],
  template: `
    <lv-page-sticky-sections>
      <lv-navbar-transaction lv-page-sticky-header (lvCancel)="leave()" (confirm)="confirm()">
        {{ 'MANUAL_MODE.MOBILE_CHANGE_PRODUCT.HEADER' | translate }}
      </lv-navbar-transaction>
      <main lv-page-content>
        <lv-product-settings-form
          [startDate]="startDate()"
          [orientation]="orientation()"
          [product]="chosenProduct() ?? settings.product()"
          (startDateChange)="chosenStartDate.set($event)"
          (orientationChange)="chosenOrientation.set($event)"
          (productChange)="chosenProduct.set($event)"
        />
        @if (startDate(); as date) {
          <lv-sidebar-events [startDate]="date" />
        }
      </main>
    </lv-page-sticky-sections>
  `,
  styles: `
    :host {
      display: block;
      height: 100dvh;
    }

    main {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-5);
      max-width: 600px;
      margin: 0 auto;
      padding: var(--space-4);
    }

    lv-sidebar-events {
      padding: 0;
    }
  `,
})
export class ProductSettingsScreen {
  private readonly location = inject(Location);
  protected readonly settings = inject(ProductSettings);

  protected readonly chosenStartDate = signal<Day | undefined>(undefined);
  protected readonly chosenOrientation = signal<PageOrientation | undefined>(undefined);
  protected readonly chosenProduct = signal<ProductSelection | undefined>(undefined);
  protected readonly startDate = computed(
    () => this.chosenStartDate() ?? this.settings.startDate(),
  );
  protected readonly orientation = computed(
    () => this.chosenOrientation() ?? this.settings.orientation(),
  );

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => this.leave());
  }

  protected readonly confirm = singleFlight(async () => {
    const startDate = this.chosenStartDate();
    const product = this.chosenProduct();
    const orientation = this.chosenOrientation();
    if (startDate) await this.settings.changeStartDate(startDate);
    if (product) await this.settings.changeProduct(product);
    if (orientation) await this.settings.turnPages(orientation);
    this.leave();
  });

  protected leave(): void {
    this.location.back();
  }
}
