import { inject, Injectable } from '@angular/core';
import { keptList } from '@/core/state/kept-list';
import type { Day } from '@/core/util/dates';
import { monthOfCalendarPage } from '@/model/calendar-tables';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { shownImages } from '@/projects/paged-projects/raised-titles';
import {
  assignPageResourcesToDesignRegions,
  type OverviewPageLayout,
} from '@/rendering/pages/overview-page-layout';
import { CalendarProjectQuery } from './calendar-project-store';

export interface CalendarPage extends OverviewPageLayout {
  /** The first day of the month; the cover has none. */
  readonly calendarDate: Day | undefined;
}

/** The cover and the months of the open calendar. Those that look the same stay the same objects. */
@Injectable({ providedIn: 'root' })
export class CalendarPagesQuery {
  private readonly projectQuery = inject(CalendarProjectQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly images = shownImages(this.projectQuery.project);

  readonly pages = keptList((): readonly CalendarPage[] => {
    const project = this.projectQuery.project();
    const product = this.selectedProductQuery.selectedProduct();
    if (!project?.layout || !product) return [];
    const { contentAreas } = product;
    const images = this.images();
    return assignPageResourcesToDesignRegions(project.layout, product, contentAreas, images).map(
      (page, index) => {
        const area = contentAreas[index];
        const calendarDate = area && monthOfCalendarPage(area, project.designSettings.date);
        return { ...page, calendarDate };
      },
    );
  });
}
