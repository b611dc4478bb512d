import { computed, inject, Injectable } from '@angular/core';
import { isAnyCalendariumNode } from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import { deepEqual } from '@/core/util/equality';
import { CalendariumQuery } from '@/rendering/calendar-grids/calendarium-query';
import type { CalendariumReference } from '@/rendering/calendar-grids/calendariums';
import { calendariumColorsOf, calendariumReferenceOf } from './calendarium-conversion';
import { ManualModePageQuery } from './page-query';
import { ManualModeQuery } from './query';

/** The grids of the open calendar, and those that it could have. */
@Injectable({ providedIn: 'root' })
export class ManualModeCalendariumQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly calendariumQuery = inject(CalendariumQuery);

  readonly allCalendariumNodes = computed(() =>
    [...this.query.nodes().values()].filter(isAnyCalendariumNode),
  );
  readonly selectedPageCalendariumNode = computed(() =>
    this.calendariumOfPage(this.pageQuery.selectedPageId()),
  );
  readonly selectedPageCalendariumReference = computed(
    () => {
      const node = this.selectedPageCalendariumNode();
      return node && calendariumReferenceOf(node);
    },
    { equal: deepEqual },
  );
  readonly selectedPageCalendariumColors = computed(() => {
    const node = this.selectedPageCalendariumNode();
    return node && calendariumColorsOf(node);
  });

  readonly availableCalendariums = this.calendariumQuery.availableCalendariumsFor(
    this.query.selectedProduct,
  );
  readonly legacyCalendariums = this.calendariumQuery.legacyCalendariumsFor(
    this.query.selectedProduct,
  );
  readonly namedCalendariums = computed(() =>
    this.calendariumQuery.namedCalendariums(
      this.availableCalendariums(),
      this.legacyCalendariums(),
    ),
  );

  calendariumReferenceOnFirstPage(): CalendariumReference | undefined {
    for (const pageId of this.pageQuery.pages()) {
      const node = this.calendariumOfPage(pageId);
      if (node) return calendariumReferenceOf(node);
    }
    return undefined;
  }

  private calendariumOfPage(pageId: string) {
    return pageChildren(this.query.nodes(), pageId).find(isAnyCalendariumNode);
  }
}
