import type { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { setAppTenantAndLocale } from '@/core/tenant';
import { assertDefined } from '@/core/util/assertions';
import { holidayFromBackend } from '@/model/calendar-tables';
import { CALENDARIUM } from '@/products/features/feature-names';
import { CalendarHolidayService } from '@/products/holidays/calendar-holiday-service';
import { gridNode, newDocument, textNode } from './documents';
import { calendar } from './hand-made-products';
import { openDocument } from './open-document';

export const newYear = (year: number) => ({ date: `${year}-01-01`, name: 'Neujahr' });

/** Two months from January 2025 on. The shop knows the holidays of that year and the next one. */
export function openCalendar({
  holidays = [newYear(2025)],
  secondText = 'Sommer 2025',
  providers = [],
}: {
  readonly holidays?: readonly ReturnType<typeof newYear>[];
  readonly secondText?: string;
  readonly providers?: readonly Provider[];
} = {}): void {
  const [grid] = calendar.calendariums;
  assertDefined(grid);
  setAppTenantAndLocale('AT', 'de_AT');
  const document = newDocument(calendar, [
    [
      gridNode('january', grid),
      textNode('title', 'Unser 2025: <strong>2025</strong>!'),
      textNode('other', secondText),
    ],
    [gridNode('february', grid)],
  ]);
  const metadata = {
    ...document.app.metadata,
    enabledFeatures: [CALENDARIUM],
    featureData: { calendarium: { startDate: '2025-01-01', holidays, personalDays: [] } },
  };
  openDocument({ ...document, app: { ...document.app, metadata } }, providers);
  vi.spyOn(TestBed.inject(CalendarHolidayService), 'loadHolidays').mockResolvedValue(
    [2025, 2026].map((year) => holidayFromBackend(newYear(year))),
  );
}
