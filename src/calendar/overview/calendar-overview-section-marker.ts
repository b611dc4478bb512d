import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Day } from '@/core/util/dates';
import { monthShortTranslationKey, monthTranslationKey, partsOfDay } from '@/model/calendar-tables';
import { OverviewMarker } from '@/projects/overview/overview-marker';
import { MONTH_QUERY_PARAM } from '../structure-editor/month-parameter';

/** The flag on a month's page. */
@Component({
  selector: 'lv-calendar-overview-section-marker',
  imports: [OverviewMarker, TranslatePipe],
  template: `
    <lv-overview-marker
      [label]="'CALENDAR.OPEN_MONTH' | translate: { month: nameKey() | translate }"
      [pageIndex]="pageIndex()"
      [section]="section()"
    >
      {{ shortNameKey() | translate }}
    </lv-overview-marker>
  `,
  styles: `
    lv-overview-marker {
      left: 20px;
    }
  `,
})
export class CalendarOverviewSectionMarker {
  readonly date = input.required<Day>();
  readonly pageIndex = input.required<number>();

  private readonly month = computed(() => partsOfDay(this.date()).month);
  protected readonly nameKey = computed(() => monthTranslationKey(this.month()));
  protected readonly shortNameKey = computed(() => monthShortTranslationKey(this.month()));
  protected readonly section = computed(() => ({ [MONTH_QUERY_PARAM]: this.month() }));
}
