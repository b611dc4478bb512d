import { inject, Injectable, signal } from '@angular/core';
import { isDefined } from '@/core/values';
import { isPagedProduct } from '@/model/project/product';
import type { ProductData } from '@/products/catalogue/product-data';
import { PredefinedLayoutService } from '@/projects/predefined-layouts/predefined-layout-service';
import { CalendariumQuery } from '@/rendering/calendar-grids/calendarium-query';
import { ManualModeDefaultTextSettingsQuery } from '../texts/default-text-settings';
import type { PredefinedLayoutData } from './page-design';

/** Gathers what layouts need to know of a product. */
@Injectable({ providedIn: 'root' })
export class ManualModePredefinedLayoutDataQuery {
  private readonly predefinedLayoutService = inject(PredefinedLayoutService);
  private readonly calendariumQuery = inject(CalendariumQuery);
  private readonly textSettingsQuery = inject(ManualModeDefaultTextSettingsQuery);

  async predefinedLayoutDataFor(product: ProductData): Promise<PredefinedLayoutData> {
    if (!isPagedProduct(product)) throw new Error('can only apply layouts to products with pages');
    const offered = this.calendariumQuery.availableCalendariumsFor(signal(product))();
    const [predefinedLayouts, calendariums] = await Promise.all([
      this.predefinedLayoutService.getDefaultPredefinedLayoutsFor(product),
      Promise.all(
        offered.map((each) => this.calendariumQuery.fetchCalendariumConfiguration(each, product)),
      ),
    ]);
    return {
      product,
      predefinedLayouts,
      calendariums: calendariums.filter(isDefined),
      textDefaults: this.textSettingsQuery.settingsFor(product),
    };
  }
}
