import { inject, Injectable } from '@angular/core';
import { listToMapById } from '@/core/util/collections';
import type { PlaceableResource } from '@/model/project/library';
import type { AddOnOption } from '@/model/project/project';
import { maxImagesPerPageManual } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { PagedProductConverter } from '@/projects/paged-projects/paged-product-converter';
import { findProductCalendarium } from '@/rendering/calendar-grids/calendariums';
import { CalendarHistory } from '../project/calendar-history';
import { ApplyCalendarProjectLayoutActions } from '../project/calendar-layout';
import { type CalendarProject, newCalendarProject } from '../project/calendar-project';
import { CalendarProjectPersistor, CalendarProjectQuery } from '../project/calendar-project-store';

@Injectable({ providedIn: 'root' })
export class CalendarProductConverter extends PagedProductConverter<CalendarProject> {
  protected override readonly projectQuery = inject(CalendarProjectQuery);
  protected override readonly projectPersistor = inject(CalendarProjectPersistor);
  protected override readonly layoutActions = inject(ApplyCalendarProjectLayoutActions);
  protected override readonly history = inject(CalendarHistory);

  protected override inFormat(
    project: CalendarProject,
    target: ProductData,
    addOns: readonly AddOnOption[],
  ): CalendarProject {
    const { name, sections, designSettings } = project;
    const calendarium = findProductCalendarium(designSettings.calendarium, target);
    return {
      ...newCalendarProject(target.key, addOns, { ...designSettings, calendarium }),
      name,
      library: withinLimit(project, maxImagesPerPageManual(target)),
      sections,
    };
  }
}

/** Of months with more photos than the new format has room for, the first ones stay selected. */
function withinLimit({ library, sections }: CalendarProject, limit: number): PlaceableResource[] {
  const entries = listToMapById(library);
  const surplus = new Set(
    sections.flatMap(({ items }) => items.filter((id) => entries.get(id)?.selected).slice(limit)),
  );
  return library.map((entry) => (surplus.has(entry.id) ? { ...entry, selected: false } : entry));
}
