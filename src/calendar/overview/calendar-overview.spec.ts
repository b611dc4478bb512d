import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { TranslateService } from '@ngx-translate/core';
import { page } from 'vitest/browser';
import { type ProjectWarning, WarningKind, WarningType } from '@/model/project-warnings';
import { AutomaticModeShoppingCartService } from '@/projects/contracts/automatic-mode-shopping-cart-service';
import { GenericBookProjectValidationActions } from '@/projects/paged-projects/validation/generic-book-project-validation-actions';
import { newPhotos } from '@/projects/testing/paged-project-device';
import { startWithOverview } from '@/projects/testing/start-with-overview';
import { PersistedCalendarDesignQuery } from '../design-settings/persisted-calendar-design';
import { ApplyCalendarProjectLayoutActions } from '../project/calendar-layout';
import { CalendarRegistration } from '../project/calendar-registration';
import { createCalendar, currentCalendar, newCalendarDevice } from '../testing/calendar-device';
import { CalendarOverview } from './calendar-overview';

/** After the cover and the months from November to March. */
const APRIL = 6;

const texts = {
  'CALENDAR.MONTH.APRIL': 'April',
  'CALENDAR.MONTH.NOVEMBER': 'November',
  'CALENDARIUM.MONTHS.SHORT.NOVEMBER': 'Nov',
  'CALENDAR.OPEN_MONTH': 'Photos of {{month}}',
  'CALENDAR.TOAST.NOT_ALL_IMAGES_IN_CALENDAR': '{{nof_images}} left out',
};

/** Comes back with the last warnings, since the customer wants to see them before ordering. */
const gotoUploadWithValidation = async () => {
  const placeableResourceId =
    currentCalendar().layout.pages[APRIL]?.resources[0]?.placeableResourceId;
  const warnings = [
    { type: WarningKind.Page, warning: WarningType.EMPTY_PAGE, pageIndex: 2 },
    { type: WarningKind.PlacedResource, warning: WarningType.IMAGE_NOT_FOUND, placeableResourceId },
  ];
  TestBed.inject(GenericBookProjectValidationActions).setProjectWarnings(
    warnings as ProjectWarning[],
  );
  return true;
};

/** The calendar begins with November. */
async function openOverview() {
  const device = newCalendarDevice();
  await startWithOverview(device, 'calendar', CalendarOverview, [
    { provide: AutomaticModeShoppingCartService, useValue: { gotoUploadWithValidation } },
  ]);
  TestBed.inject(TranslateService).setTranslation('de', texts);
  await createCalendar({ resources: newPhotos(60) });
  TestBed.inject(CalendarRegistration).setProjectStore();
  await RouterTestingHarness.create('/calendar');
  await expect.element(month('November')).toBeInTheDocument();
  return { device, router: TestBed.inject(Router) };
}

const month = (name: string) => page.getByRole('button', { name: `Photos of ${name}` });
const list = () => document.querySelector('lv-overview-content') as HTMLElement;
const isInView = (name: string) => expect.element(month(name)).toBeInViewport();
const scrollToApril = async () => {
  list().scrollTo(0, (APRIL / 13) * list().scrollHeight);
  await isInView('April');
};

it('leads from a month to its photos, and once back to that month', async () => {
  const { router } = await openOverview();
  await expect.element(month('November')).toHaveTextContent('Nov');
  await scrollToApril();
  await month('April').click();
  await expect.poll(() => router.url).toBe('/calendar/structure-editor?month=3');
  await router.navigateByUrl('/calendar');
  await isInView('April');
});

it('stays where it is when the design changes', async () => {
  await openOverview();
  await scrollToApril();
  const { scrollTop } = list();
  const designSettings = TestBed.inject(PersistedCalendarDesignQuery).settings();
  TestBed.inject(ApplyCalendarProjectLayoutActions).createNewLayout({
    designSettings: { ...designSettings, title: 'By the sea' },
  });
  await isInView('April');
  expect(list().scrollTop).toBe(scrollTop);
});

it('says once how many photos the calendar has left out', async () => {
  const { device, router } = await openOverview();
  await expect.poll(() => device.toasts).toEqual(['24 left out']);
  await router.navigateByUrl('/calendar/print-preview');
  await router.navigateByUrl('/calendar');
  await isInView('November');
  expect(device.toasts).toEqual(['24 left out']);
});

it('leads from the cart to what keeps the calendar from being ordered', async () => {
  await openOverview();
  await page.getByRole('button', { name: 'SHOPPING_CART.ADD_TO' }).click();
  await isInView('April');
});
