import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Day } from '@/core/util/dates';
import { shallowEqual } from '@/core/util/equality';
import type { SpecialDay } from '@/model/calendar-tables';
import { PublicHolidays } from '@/products/holidays/public-holidays';
import { Checkbox2 } from '@/ui/controls/choices/checkbox';
import { LvDate } from '@/ui/pipes/date-time';

type Days = readonly SpecialDay[];

/** Whether a calendar marks the public holidays, and which ones it has. */
@Component({
  selector: 'lv-calendar-holidays',
  imports: [Checkbox2, LvDate, TranslatePipe],
  template: `
    @if (printable().length > 0) {
      <label>
        <lv-checkbox2
          [checked]="holidays().length > 0"
          [transparentCheckbox]="false"
          (checkedChange)="holidaysChange.emit($event ? printable() : [])"
        />
        {{ 'CALENDAR.DESIGN.HOLIDAYS.PRINT_ALL' | translate }}
      </label>
    } @else {
      <p>{{ 'CALENDAR.DESIGN.HOLIDAYS.NONE' | translate }}</p>
    }
    @if (shown().length > 0) {
      <ul tabindex="0">
        @for (holiday of shown(); track $index) {
          <li>
            <time>{{ holiday.date | lvDate: '2-digit' }}</time>
            <span class="description">{{ holiday.description }}</span>
          </li>
        }
      </ul>
    }
  `,
  styleUrl: './special-days.css',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-4);
    }

    label {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-height: 44px;
      cursor: pointer;
    }
  `,
})
export class CalendarHolidays {
  readonly holidays = input<Days>([]);
  readonly startDate = input.required<Day>();
  readonly endDate = input.required<Day>();
  /** Those of other years as well, for the calendar may still begin with another month. */
  readonly holidaysChange = output<Days>();

  private readonly publicHolidays = inject(PublicHolidays);
  protected readonly offered = this.publicHolidays.days;
  /** A calendar from another country prints those that it was made with, also off and on again. */
  private readonly own = linkedSignal<Days, Days>({
    source: this.holidays,
    computation: (days, before) => (days.length > 0 ? days : (before?.value ?? [])),
  });
  protected readonly printable = computed(() => {
    // An old calendar knows fewer months than those that are offered.
    const isOwn = this.holidays().length > 0 || this.ofCalendar(this.own()).some(this.isForeign);
    return isOwn ? this.own() : this.offered();
  });
  protected readonly shown = computed(() => this.ofCalendar(this.printable()));

  constructor() {
    void this.publicHolidays.load();
  }

  private readonly isForeign = (day: SpecialDay): boolean =>
    !this.offered().some((offered) => shallowEqual(offered, day));

  private ofCalendar(days: Days): Days {
    return days.filter(({ date }) => date >= this.startDate() && date <= this.endDate());
  }
}
