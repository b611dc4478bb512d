import * as v from 'valibot';
import {
  CalendarDayType,
  calendarSettingValueSchema,
  entriesOfMonth,
  holidayFromBackend,
  holidayToBackend,
  monthOfCalendarPage,
  monthTranslationKey,
  weekdayShortTranslationKey,
} from './calendar-tables';

it('keeps the entries of one month of one year', () => {
  const days = ['2024-03-01', '2024-03-31', '2023-03-05'];
  const entries = days.map((date) => ({ date }));
  expect(entriesOfMonth(entries, '2024-03-15')).toEqual(entries.slice(0, 2));
});

it.each([
  ['page-3', '2026-01-01'],
  ['page-0', '2025-10-01'],
  ['front-cover-3', undefined],
])('finds the month of the page "%s" in a calendar from October', (name, month) => {
  expect(monthOfCalendarPage({ name }, '2025-10-31')).toEqual(month);
});

it('stores a holiday by its local day', () => {
  const christmas = {
    type: CalendarDayType.HOLIDAY,
    date: '2025-12-24',
    description: 'X',
  } as const;
  const stored = holidayToBackend(christmas);
  expect(stored).toEqual({ date: '2025-12-24', name: 'X' });
  expect(holidayFromBackend(stored)).toEqual(christmas);
});

it('names months and weekdays, the week starting on Monday', () => {
  expect(monthTranslationKey(11)).toBe('CALENDAR.MONTH.DECEMBER');
  expect(weekdayShortTranslationKey(0)).toBe('CALENDAR.DAY_SHORT.MONDAY');
});

it('accepts settings only for slots that a calendar grid has', () => {
  const isValid = (id: number) => v.is(calendarSettingValueSchema, { id, value: '#000000' });
  expect([0, 5, 9].map(isValid)).toEqual([true, true, false]);
});
