import { inject, Injectable } from '@angular/core';
import { hasContent, markAsTempCloudProject } from '@/core/project-model/cloud-marks';
import type { PlaceableResource } from '@/core/project-model/library';
import { transaction } from '@/core/state/transaction';
import { assertDefined } from '@/core/util/assertions';
import { listToMapById } from '@/core/util/collections';
import type { AddOnDialogResult } from '@/products/add-ons/add-on-product-converter-service';
import { maxImagesPerPageManual } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import type { ProductFormatConverter } from '@/projects/contracts/product-converter';
import { FormatChange } from '@/projects/paged-projects/format-change';
import { findProductCalendarium } from '@/rendering/calendar-grids/calendariums';
import { CalendarHistory } from '../project/calendar-history';
import {
  ApplyCalendarProjectLayoutActions,
  ApplyCalendarProjectLayoutQuery,
} from '../project/calendar-layout';
import { type CalendarProject, newCalendarProject } from '../project/calendar-project';
import { CalendarProjectPersistor, CalendarProjectQuery } from '../project/calendar-project-store';

/** Makes a new calendar of the open one, in another format and with the same look. */
@Injectable({ providedIn: 'root' })
export class CalendarProductConverter implements ProductFormatConverter {
  private readonly formatChange = inject(FormatChange);
  private readonly projectQuery = inject(CalendarProjectQuery);
  private readonly projectPersistor = inject(CalendarProjectPersistor);
  private readonly layoutQuery = inject(ApplyCalendarProjectLayoutQuery);
  private readonly layoutActions = inject(ApplyCalendarProjectLayoutActions);
  private readonly history = inject(CalendarHistory);

  showWarnings(target: ProductData): Promise<AddOnDialogResult> {
    return this.formatChange.showWarnings(this.requireProject(), target);
  }

  async convertProjectTo(target: ProductData): Promise<void> {
    if (!(await this.formatChange.begin(this.requireProject(), target))) return;
    const converted = this.inFormat(this.requireProject(), target);
    const project = this.layoutQuery.calculateLayout(converted, target);
    transaction(() => {
      this.projectPersistor.reset();
      this.layoutActions.setProject(project, target);
      this.history.reset();
    });
  }

  private inFormat(project: CalendarProject, target: ProductData): CalendarProject {
    const { name, sections, designSettings } = project;
    const addOns = this.formatChange.convertAddOns(project, target);
    const calendarium = findProductCalendarium(designSettings.calendarium, target);
    const converted: CalendarProject = {
      ...newCalendarProject(target.key, addOns, { ...designSettings, calendarium }),
      name,
      library: withinLimit(project, maxImagesPerPageManual(target)),
      sections,
    };
    return hasContent(project) ? markAsTempCloudProject(converted) : converted;
  }

  private requireProject(): CalendarProject {
    const project = this.projectQuery.project();
    assertDefined(project, 'There is no calendar that could change its format');
    return project;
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
