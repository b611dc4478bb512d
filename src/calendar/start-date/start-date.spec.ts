import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { page } from 'vitest/browser';
import { DeviceBackService } from '@/core/dom/device-back';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { setAppTenantAndLocale } from '@/core/tenant';
import { yearMonthDate } from '@/model/calendar-tables';
import {
  SelectedProductPersistor,
  SelectedProductQuery,
} from '@/products/selection/selected-product-store';
import { newAddOnOption, newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { StaticResourceService } from '@/resources/static-resource-service';
import { Portal } from '@/ui/portal/portal';
import { ToastService } from '@/ui/toast/toast-service';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import {
  EditedCalendarDesignPersistor,
  EditedCalendarDesignStore,
} from '../design-settings/edited-calendar-design-store';
import { emptyCalendarDesign } from '../design-settings/persisted-calendar-design';
import { CalendarProjectSetupQuery } from '../project/calendar-project-setup';
import { CalendarStartDateFinalizer } from './calendar-start-date-finalizer';
import { defaultCalendarStartMonth } from './default-start-month';

it.each([
  { today: new Date(2025, 0, 15), start: '2025-01-01' },
  { today: new Date(2025, 1, 1), start: '2025-03-01' },
  { today: new Date(2025, 6, 31), start: '2025-08-01' },
  { today: new Date(2025, 7, 1), start: '2026-01-01' },
  { today: new Date(2025, 11, 31), start: '2026-01-01' },
])('a calendar made on $today begins with $start', ({ today, start }) => {
  expect(defaultCalendarStartMonth(today)).toEqual(start);
});

@Component({ imports: [Portal], template: '<lv-portal />' })
class Screen {}

describe('a configured calendar', () => {
  const addOns = [newAddOnOption('GOLD')];
  const nextYear = new Date().getFullYear() + 1;
  const grid = { ...emptyCalendarDesign().calendarium, id: 'square' };
  const product = newProductData(newProduct('SQUARE', {}, { type: 'calendar' }), {
    calendariums: [grid],
  });
  const tell = vi.fn();

  async function finish() {
    setAppTenantAndLocale('CZ', 'cs_CZ');
    const getJsonResourceContent = () => Promise.reject(new Error('There are no resources'));
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: PlatformInformationService, useValue: { isWeb: () => false } },
        { provide: StaticResourceService, useValue: { getJsonResourceContent } },
        { provide: ToastService, useValue: { translateAndDisplayMessage: tell } },
      ],
    });
    const fixture = TestBed.createComponent(Screen);
    await fixture.whenStable();
    TestBed.inject(SelectedProductPersistor).setSelectedProductAddOns(addOns);
    const finished = TestBed.inject(CalendarStartDateFinalizer).postProductConfiguration(product);
    await expect.element(page.getByRole('dialog')).toBeVisible();
    return { finished, screen: fixture.nativeElement as HTMLElement };
  }

  it('begins with the chosen month, says before which twelve it shows, and keeps its add-ons', async () => {
    const { finished, screen } = await finish();
    await page.getByRole('button', { name: String(nextYear) }).click();
    await page.getByRole('button', { name: /^CALENDAR.START_MONTH/ }).click();
    await page.getByRole('option', { name: 'CALENDAR.MONTH.OCTOBER' }).click();
    await expect
      .element(page.getByRole('status'))
      .toHaveTextContent(`říjen ${nextYear} – září ${nextYear + 1}`);
    expect(await accessibilityFaultsIn(screen)).toEqual([]);
    await page.getByRole('button', { name: 'COMMON.NEXT' }).click();
    expect(await finished).toBe(true);
    expect(TestBed.inject(CalendarProjectSetupQuery).startDate()).toBe(yearMonthDate(nextYear, 9));
    expect(TestBed.inject(SelectedProductQuery).selectedAddOns()).toEqual(addOns);
    expect(tell).toHaveBeenCalledExactlyOnceWith('CALENDAR.DESIGN.HOLIDAYS.MISSING');
  });

  it('is asked about again with what the customer has said or designed since', async () => {
    const { finished } = await finish();
    await page.getByRole('button', { name: String(nextYear) }).click();
    await page.getByRole('button', { name: 'COMMON.NEXT' }).click();
    await finished;
    const start = TestBed.inject(CalendarProjectSetupQuery).startDate();
    const design = TestBed.inject(EditedCalendarDesignPersistor);
    design.loadFrom({ ...emptyCalendarDesign(), date: start, title: String(nextYear) }, true);
    design.change({ date: yearMonthDate(nextYear, 3) });

    const again = TestBed.inject(CalendarStartDateFinalizer).postProductConfiguration(product);
    const months = page.getByRole('status');
    await expect.element(months).toHaveTextContent(`duben ${nextYear} – březen ${nextYear + 1}`);
    await page.getByRole('button', { name: String(nextYear + 1) }).click();
    await page.getByRole('button', { name: 'COMMON.NEXT' }).click();
    expect(await again).toBe(true);
    const { settings, applied } = TestBed.inject(EditedCalendarDesignStore).getValue();
    expect(settings).toMatchObject({ date: yearMonthDate(nextYear + 1, 3), calendarium: grid });
    expect(applied?.settings).toEqual(settings);
  });

  it('waits when the customer steps back', async () => {
    const { finished } = await finish();
    TestBed.inject(DeviceBackService).send();
    expect(await finished).toBe(false);
  });
});
