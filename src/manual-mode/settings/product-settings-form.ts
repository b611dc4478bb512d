import { Component, input, output } from '@angular/core';
import {
  type PageOrientation,
  PageOrientationSelectComponent,
} from '@/products/features/page-orientation-select';
import { availableStartMonths, availableStartYears } from '@/projects/calendar-year/calendar-year';
import { CalendarStartDateSelection } from '@/projects/calendar-year/start-date-selection';

/** Shows the settings of the product that the project offers. */
@Component({
  selector: 'lv-product-settings-form',
  imports: [CalendarStartDateSelection, PageOrientationSelectComponent],
  template: `
    @if (startDate(); as date) {
      <lv-calendar-start-date-selection
        [availableMonths]="months"
        [availableYears]="years"
        [startDate]="date"
        (startDateChange)="startDateChange.emit($event)"
      />
    }
    <lv-page-orientation-select
      [currentOrientation]="orientation()"
      (orientationChange)="orientationChange.emit($event)"
    />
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
  readonly startDate = input<Date>();
  readonly orientation = input<PageOrientation>();
  readonly startDateChange = output<Date>();
  readonly orientationChange = output<PageOrientation>();

  protected readonly months = availableStartMonths();
  protected readonly years = availableStartYears();
}
