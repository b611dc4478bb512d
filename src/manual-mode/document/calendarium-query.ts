import { computed, inject, Injectable, resource } from '@angular/core';
import { isAnyCalendariumNode, isCalendariumV2Node } from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import { deepEqual } from '@/core/util/equality';
import type { CalendarColors } from '@/model/calendar-tables';
import { CalendariumQuery } from '@/rendering/calendar-grids/calendarium-query';
import type { CalendariumReference } from '@/rendering/calendar-grids/calendariums';
import {
  type AnyCalendariumNode,
  calendariumColorsOf,
  calendariumReferenceOf,
} from './calendarium-conversion';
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
  private readonly shownDesign = resource({
    params: () => {
      const grid = this.selectedPageCalendariumReference();
      return grid?.type === 'new' ? grid.bundleId : undefined;
    },
    loader: ({ params }) => this.calendariumQuery.fetchCalendariumV2Configuration(params),
  });
  readonly selectedPageCalendariumColors = computed(() => {
    const node = this.selectedPageCalendariumNode();
    const design = this.shownDesign.hasValue() ? this.shownDesign.value() : undefined;
    return node && calendariumColorsOf(node, design);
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

  /** The customer's own, else those of the design. */
  async shownColorsOf(grid: AnyCalendariumNode): Promise<CalendarColors> {
    const design = isCalendariumV2Node(grid)
      ? await this.calendariumQuery.fetchCalendariumV2Configuration(grid.custom.calendariumBundleId)
      : undefined;
    return calendariumColorsOf(grid, design);
  }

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
