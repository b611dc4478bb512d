import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { DeviceBackService } from '@/core/dom/device-back';
import { isCalendariumResource } from '@/core/resource-kinds';
import type { Day } from '@/core/util/dates';
import { CalendarDayType, type SpecialDay, yearMonthDate } from '@/model/calendar-tables';
import { isPhotoEntry, type PlaceableResource } from '@/model/project/library';
import { LibraryStore } from '@/photos/library/library-store';
import { CalendarHolidayService } from '@/products/holidays/calendar-holiday-service';
import { PublicHolidays } from '@/products/holidays/public-holidays';
import { SelectedProductPersistor } from '@/products/selection/selected-product-store';
import { UnfinishedWorkHolder } from '@/projects/current-project/unfinished-work';
import { goneTo, openDesignOf } from '@/projects/testing/design-screen';
import { newPhotos } from '@/projects/testing/paged-project-device';
import { StaticResourceService } from '@/resources/static-resource-service';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ApplyChangesDialog } from '@/ui/dialogs/unsaved-changes-dialogs';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import { CalendarProjectCreator } from '../creation/calendar-project-creator';
import { CalendarHistory } from '../project/calendar-history';
import {
  calendar,
  createCalendar,
  currentCalendar,
  newCalendarDevice,
} from '../testing/calendar-device';
import { designSettingsRoutes } from './design-settings-routes';
import { EditedCalendarDesignActions } from './edited-calendar-design-actions';

const device = newCalendarDevice();
const button = (name: string) => page.getByRole('button', { name });
const design = () => currentCalendar().designSettings;
const actions = () => TestBed.inject(EditedCalendarDesignActions);

const designed = {
  path: 'calendar',
  designRoutes: designSettingsRoutes,
  create: createCalendar,
};
const openDesignSettings = (section: string) => openDesignOf(designed, device, section);

async function pickColor(element: number, value: string) {
  await page
    .getByRole('button', { name: /MY_COLORS\.ELEMENT/ })
    .nth(element)
    .click();
  await page.getByRole('textbox').fill(value);
  await button('CONTROLS.CLOSE').click();
}

/** As it was stored when the shop's grids had less room for names. */
function withNarrowGrid(entry: PlaceableResource): PlaceableResource {
  const { resource } = entry;
  if (!isCalendariumResource(resource)) return entry;
  const calendariumData = { ...resource.calendariumData, specialDaysMaxCharsPerLine: 20 };
  return { ...entry, resource: { ...resource, calendariumData } };
}

function cornerOfPreview(): number[] {
  const canvas = document.querySelector<HTMLCanvasElement>('lv-month-preview canvas');
  return [...(canvas?.getContext('2d')?.getImageData(1, 1, 1, 1).data ?? [])];
}

beforeAll(() => page.viewport(390, 844));
afterAll(() => page.viewport(1440, 900));

describe('the design settings of a calendar', () => {
  it('take over own colours for pages and grids together', async () => {
    await openDesignSettings('Color');
    await button('CALENDAR.DESIGN.COLORS.MY_COLORS.NAME').click();
    await pickColor(5, '#AA0000');
    await pickColor(0, '#00BB00');
    await expect.poll(cornerOfPreview).toEqual([0, 187, 0, 255]);
    await button('COMMON.FINISHED').click();
    const ownColors = page.getByRole('button', { name: /^CALENDAR.DESIGN.COLORS.MY_COLORS.TITLE/ });
    await expect.element(ownColors).toHaveAttribute('aria-pressed', 'true');
    await button('COMMON.FINISHED').click();
    await goneTo('/calendar');
    expect(design().calendariumStyle.weekendColor).toBe('#aa0000');
    expect(design().color.isCustom).toBe(true);
  });

  it('leave the calendar and its library alone when a new cover is given up', async () => {
    await openDesignSettings('Cover');
    const before = currentCalendar();
    const [photo] = before.library.filter(isPhotoEntry);
    if (!photo) throw new Error('There is no photo');
    actions().setCoverPhoto('front', photo);
    const held = () => TestBed.inject(UnfinishedWorkHolder).toStored();
    expect(await held()).toMatchObject({ id: before.id });
    device.dialogs.expect(ApplyChangesDialog, () => DialogResult.Deny);
    TestBed.inject(DeviceBackService).send();
    await goneTo('/calendar');
    expect(currentCalendar()).toEqual(before);
    expect(await held()).toBeUndefined();
  });

  it('name days that a stored calendar has no room for, until its design changes', async () => {
    const personalDays = [1, 2].map((date): SpecialDay => ({
      type: CalendarDayType.PERSONAL_DAY,
      date: `2027-11-0${date}`,
      description: 'Anniversary',
    }));
    const create = async () => {
      const template = '<svg><text id="special-days-footer-1" /></svg>';
      Object.assign(TestBed.inject(StaticResourceService), {
        getResourceContent: () => Promise.resolve(template),
      });
      await createCalendar();
      actions().loadDataFromStore(false);
      actions().setPersonalDays(personalDays);
      actions().forcePersist();
      TestBed.inject(LibraryStore).upsert(currentCalendar().library.map(withNarrowGrid));
    };
    await openDesignOf({ ...designed, create }, device, 'Events');
    const note = page.getByText('CALENDAR.DESIGN.EVENTS.WITHOUT_NAME');
    await expect.element(note).toBeVisible();
    actions().setTitle('Our year');
    await expect.element(note).not.toBeInTheDocument();
  });

  it.each(['Title', 'Cover', 'Calendarium', 'Holidays', 'Events', 'Style', 'Color'])(
    'can be used by everybody: %s',
    async (section) => {
      const screen = await openDesignSettings(section);
      await expect.element(page.getByRole('tab', { selected: true })).toBeVisible();
      expect(await accessibilityFaultsIn(screen)).toEqual([]);
    },
  );
});

describe('another first month', () => {
  const moveTo = (date: Day) => {
    actions().loadDataFromStore(false);
    actions().setDate(date);
    actions().forcePersist();
  };

  beforeEach(async () => {
    await device.start();
    await createCalendar();
  });

  it('changes months and year, and one step back brings both back', () => {
    const before = currentCalendar();
    moveTo(yearMonthDate(2028, 0));
    expect(design().title).toBe('2028');
    expect(currentCalendar().sections[1]?.date).toEqual(yearMonthDate(2028, 1));
    TestBed.inject(CalendarHistory).project.undo();
    expect(currentCalendar()).toEqual(before);
  });

  it('brings the holidays of the new year, unless the customer wants none', async () => {
    const holidayIn = (year: number) =>
      ({
        type: CalendarDayType.HOLIDAY,
        date: yearMonthDate(year, 0),
        description: 'New Year',
      }) as const;
    const service = TestBed.inject(CalendarHolidayService);
    vi.spyOn(service, 'loadHolidays').mockResolvedValue([holidayIn(2030)]);
    await TestBed.inject(PublicHolidays).load();
    moveTo(yearMonthDate(2030, 0));
    expect(design().holidays).toEqual([]);
    actions().setHolidays([holidayIn(2028)]);
    actions().forcePersist();
    moveTo(yearMonthDate(2029, 6));
    expect(design().holidays).toEqual([holidayIn(2030)]);
  });

  it('leaves a title alone that the customer has given', () => {
    actions().setTitle('Our year');
    actions().forcePersist();
    moveTo(yearMonthDate(2028, 0));
    expect(design().title).toBe('Our year');
  });
});

it('brings what was designed during the analysis into the calendar', async () => {
  await device.start();
  const resources = newPhotos(24);
  TestBed.inject(SelectedProductPersistor).setSelectedProduct(calendar);
  TestBed.inject(CalendarProjectCreator).initializeAnalysisDesignSettings();
  actions().loadDataFromStore(true);
  actions().setCover('front', 'gallery-7');
  actions().setTitle('Our year');
  actions().persistIfNotInAnalysisMode();

  const { designSettings, library } = await createCalendar({ resources });
  expect(designSettings).toMatchObject({
    title: 'Our year',
    calendarium: calendar.calendariums[0],
  });
  const cover = library.find(({ id }) => id === designSettings.coverImageId);
  expect(cover?.resource.id).toBe('gallery-7');
});
