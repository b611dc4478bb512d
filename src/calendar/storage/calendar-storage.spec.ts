import { TestBed } from '@angular/core/testing';
import { travelTo } from '@/core/testing/time-zone';
import { CalendarDayType } from '@/model/calendar-tables';
import type { CalendarProjectModel, ProjectModel } from '@/model/project/stored-project';
import { ProjectOpenService } from '@/projects/opening/project-open-service';
import { newPhotos } from '@/projects/testing/paged-project-device';
import { LeftOutPhotosMessage } from '../overview/left-out-photos-message';
import { ApplyCalendarProjectLayoutActions } from '../project/calendar-layout';
import { CalendarProjectQuery } from '../project/calendar-project-store';
import { CalendarRegistration } from '../project/calendar-registration';
import {
  createCalendar,
  currentCalendar,
  looksOf,
  newCalendarDevice,
} from '../testing/calendar-device';

const device = newCalendarDevice();
const party = {
  type: CalendarDayType.PERSONAL_DAY,
  date: '2027-12-24',
  description: 'Party',
} as const;

beforeEach(async () => {
  await device.start();
  const { designSettings } = await createCalendar();
  TestBed.inject(ApplyCalendarProjectLayoutActions).createNewLayout({
    designSettings: { ...designSettings, title: 'Our year', personalDays: [party] },
  });
});

const store = async () =>
  JSON.parse(
    JSON.stringify(await TestBed.inject(CalendarRegistration).toStored()),
  ) as CalendarProjectModel;

/** Without what is new each time. */
function contentOf({
  designSettings,
  layout,
  library,
  sections,
}: ReturnType<typeof currentCalendar>) {
  return {
    design: looksOf(designSettings),
    pages: layout.pages,
    library: new Map(library.map(({ id, selected }) => [id, selected])),
    sections: sections.map(({ items, selected, date }) => ({ items, selected, date })),
  };
}

describe('a stored calendar', () => {
  it('names its months and days as every application reads them', async () => {
    const stored = await store();
    expect(stored).toMatchObject({
      type: 'calendar',
      startDate: '2027-11-01',
      calendariumModelId: 'grid',
      personalDays: [{ date: '2027-12-24', name: 'Party' }],
    });
  });

  it('keeps its months and days when the device travels west', async () => {
    const before = await store();
    await travelTo('America/Los_Angeles');
    expect(await store()).toMatchObject({
      startDate: '2027-11-01',
      personalDays: before.personalDays,
    });
    const { designSettings } = currentCalendar();
    TestBed.inject(ApplyCalendarProjectLayoutActions).createNewLayout({
      designSettings: { ...designSettings, title: 'Our journey' },
    });
    const gridsOf = ({ resources }: CalendarProjectModel) =>
      resources.filter(({ type }) => type === 'calendariumProjectResource');
    expect(gridsOf(await store())).toEqual(gridsOf(before));
  });

  it('opens as it was, and is unsaved only if it comes from an autosave', async () => {
    const before = contentOf(currentCalendar());
    const stored: ProjectModel = await store();
    for (const fromAutosave of [false, true]) {
      (await TestBed.inject(ProjectOpenService).openProject(stored, fromAutosave)).unwrap();
      expect(contentOf(currentCalendar())).toEqual(before);
      expect(TestBed.inject(CalendarProjectQuery).hasUnsavedChanges()).toBe(fromAutosave);
    }
  });

  it('whose grid is no longer offered opens with another one, and with all its photos', async () => {
    const before = contentOf(currentCalendar());
    const text = JSON.stringify(await store());
    const stored = JSON.parse(
      text.replaceAll('"calendariumModelId":"grid"', '"calendariumModelId":"gone"'),
    ) as ProjectModel;
    (await TestBed.inject(ProjectOpenService).openProject(stored, false)).unwrap();
    const { design, pages, sections } = contentOf(currentCalendar());
    expect({ design, sections }).toEqual({ design: before.design, sections: before.sections });
    expect(pages.map(({ resources }) => resources.length)).toEqual(
      before.pages.map(({ resources }) => resources.length),
    );
  });

  it('says nothing about the photos of another one that was never made', async () => {
    await createCalendar({ resources: newPhotos(60) });
    const stored = await store();
    (await TestBed.inject(ProjectOpenService).openProject(stored, false)).unwrap();
    TestBed.inject(LeftOutPhotosMessage).show();
    expect(device.toasts).toEqual([]);
  });
});
