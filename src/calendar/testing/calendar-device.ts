import { TestBed } from '@angular/core/testing';
import { newCalendar } from '@/analysis/layout/testing/layout-products';
import { yearMonthDate } from '@/model/calendar-tables';
import { isPhotoEntry } from '@/model/project/library';
import type { ProjectRequest } from '@/products/creation/project-creator';
import { newCatalogue } from '@/products/testing/catalogue-fixture';
import { newPagedProjectDevice, newPhotos } from '@/projects/testing/paged-project-device';
import type { ProjectDevice } from '@/projects/testing/project-device';
import { CalendarProjectCreator } from '../creation/calendar-project-creator';
import {
  type CalendarDesignSettings,
  calendarLayoutSettings,
} from '../design-settings/calendar-design-settings';
import { CalendarProjectSetupPersistor } from '../project/calendar-project-setup';
import { CalendarProjectQuery } from '../project/calendar-project-store';
import { provideCalendar } from '../provide-calendar';

export const calendar = newCalendar({ maxImagesPerPageManual: 3, maxImagesPerPageAI: 2 }, 12);

/** A device with a shop that sells one calendar. */
export function newCalendarDevice(
  products = [calendar],
  catalogue = newCatalogue({ products }),
): ProjectDevice {
  return newPagedProjectDevice({
    products,
    catalogue,
    otherResources: { 'grid-drawing': {} },
    providers: [provideCalendar()],
  });
}

/** From November 2027 on. */
export async function createCalendar(request: Partial<ProjectRequest> = {}) {
  TestBed.inject(CalendarProjectSetupPersistor).setupStartDate(yearMonthDate(2027, 10));
  await TestBed.inject(CalendarProjectCreator).createProject({
    product: calendar,
    addons: [],
    resources: newPhotos(24),
    withAi: false,
    ...request,
  });
  return currentCalendar();
}

export function currentCalendar() {
  const project = TestBed.inject(CalendarProjectQuery).project();
  if (!project?.layout) throw new Error('There is no calendar');
  return { ...project, layout: project.layout };
}

/** Styles and colours by what they lead to; that is what is stored of them. */
export function looksOf(settings: CalendarDesignSettings, product = calendar) {
  return { ...settings, color: undefined, style: calendarLayoutSettings(settings, product) };
}

/** The names of the photos that each month has been given. */
export function photosOfMonths(): string[][] {
  const { library, sections } = currentCalendar();
  const names = new Map(library.filter(isPhotoEntry).map(({ id, resource }) => [id, resource.id]));
  return sections.map(({ items }) =>
    items.map((id) => names.get(id)?.replace('gallery-', '') ?? ''),
  );
}
