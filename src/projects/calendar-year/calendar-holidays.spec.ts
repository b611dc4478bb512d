import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { page } from 'vitest/browser';
import { setAppTenantAndLocale } from '@/core/tenant';
import { CalendarDayType, type SpecialDay, yearMonthDate } from '@/model/calendar-tables';
import { PublicHolidays } from '@/products/holidays/public-holidays';
import { CalendarHolidays } from './calendar-holidays';

const dayIn = (month: number, description: string): SpecialDay => ({
  date: yearMonthDate(2027, month),
  description,
  type: CalendarDayType.HOLIDAY,
});

async function show(holidays: readonly SpecialDay[], offered: readonly SpecialDay[]) {
  setAppTenantAndLocale('CZ', 'cs_CZ');
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: PublicHolidays, useValue: { days: signal(offered), load: vi.fn() } },
    ],
  });
  const list = TestBed.createComponent(CalendarHolidays);
  list.componentRef.setInput('holidays', holidays);
  list.componentRef.setInput('startDate', '2027-01-01');
  list.componentRef.setInput('endDate', '2027-12-31');
  const marked: (readonly SpecialDay[])[] = [];
  list.componentInstance.holidaysChange.subscribe((changed) => {
    marked.push(changed);
    list.componentRef.setInput('holidays', changed);
  });
  await list.whenStable();
  return { list, marked };
}

it.each([
  ['its own holidays', [dayIn(4, 'Tag der Arbeit')], ['Tag der Arbeit']],
  ['those of this country, if it marks none', [], ['Svátek práce']],
])(
  'a calendar from another country lists %s, and marks them again',
  async (_, holidays, expected) => {
    const { list, marked } = await show(holidays, [dayIn(4, 'Svátek práce')]);
    const element = list.nativeElement as HTMLElement;
    const names = [...element.querySelectorAll('.description')].map(
      ({ textContent }) => textContent,
    );
    expect(names).toEqual(expected);
    for (let times = 0; times < 2; times++) await page.getByRole('checkbox').click();
    expect(marked.flat().map(({ description }) => description)).toEqual(expected);
  },
);

it('an old calendar that begins later marks the holidays of all its months again', async () => {
  const offered = [dayIn(11, 'Štědrý den'), dayIn(16, 'Svátek práce')];
  const { list, marked } = await show(offered.slice(0, 1), offered);
  await page.getByRole('checkbox').click();
  list.componentRef.setInput('startDate', '2027-07-01');
  list.componentRef.setInput('endDate', '2028-06-30');
  await list.whenStable();
  await page.getByRole('checkbox').click();
  expect(marked).toEqual([[], offered]);
});

it('a calendar from another country keeps its holidays when it begins later while they are off', async () => {
  const own = [dayIn(4, 'Tag der Arbeit'), dayIn(9, 'Nationalfeiertag')];
  const { list, marked } = await show(own, [dayIn(4, 'Svátek práce')]);
  await page.getByRole('checkbox').click();
  list.componentRef.setInput('startDate', '2027-03-01');
  list.componentRef.setInput('endDate', '2028-02-29');
  await list.whenStable();
  await page.getByRole('checkbox').click();
  expect(marked).toEqual([[], own]);
});
