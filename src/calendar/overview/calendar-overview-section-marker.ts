import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { monthTranslationKey } from '@/core/calendar-tables';
import { MONTH_QUERY_PARAM } from '@/core/enums';
import { OverviewMarker } from '@/projects/overview/overview-marker';

/** The flag on a month's page. */
@Component({
  selector: 'lv-calendar-overview-section-marker',
  imports: [OverviewMarker, TranslatePipe],
  template: `
    @let name = monthKey() | translate;
    <lv-overview-marker
      [label]="'CALENDAR.OPEN_MONTH' | translate: { month: name }"
      [pageIndex]="pageIndex()"
      [section]="section()"
    >
      {{ name.slice(0, 3) }}
    </lv-overview-marker>
  `,
  styles: `
    lv-overview-marker {
      left: 20px;
    }
  `,
})
export class CalendarOverviewSectionMarker {
  readonly date = input.required<Date>();
  readonly pageIndex = input.required<number>();

  protected readonly monthKey = computed(() => monthTranslationKey(this.date().getMonth()));
  protected readonly section = computed(() => ({ [MONTH_QUERY_PARAM]: this.date().getMonth() }));
}
