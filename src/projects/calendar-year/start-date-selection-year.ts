import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Day } from '@/core/util/dates';
import { newUuid } from '@/core/values';
import { partsOfDay, yearMonthDate } from '@/model/calendar-tables';
import { Chips } from '@/ui/controls/choices/chips';

/** The years in which a calendar can begin. */
@Component({
  selector: 'lv-calendar-start-date-selection-year',
  imports: [Chips, TranslatePipe],
  template: `
    <span [id]="id">{{ 'CALENDAR.START_YEAR' | translate }}</span>
    <div class="years" role="group" [attr.aria-labelledby]="id">
      @for (year of availableYears(); track year) {
        <lv-chips [selected]="year === selectedYear()" (clicked)="choose(year)">{{
          year
        }}</lv-chips>
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-2);
      justify-items: start;
      font-size: var(--text-sm);
    }

    :host(.center) {
      justify-items: center;
    }

    .years {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
    }
  `,
  host: { '[class.center]': "position() === 'center'" },
})
export class CalendarStartDateSelectionYear {
  readonly startDate = input.required<Day>();
  readonly availableYears = input<readonly number[]>([]);
  readonly position = input<'center' | 'left'>('center');
  readonly startDateChange = output<Day>();

  protected readonly id = newUuid();
  protected readonly selectedYear = computed(() => partsOfDay(this.startDate()).year);

  protected choose(year: number): void {
    this.startDateChange.emit(yearMonthDate(year, partsOfDay(this.startDate()).month));
  }
}
