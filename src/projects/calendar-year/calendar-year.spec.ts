import { yearMonthDate } from '@/model/calendar-tables';
import { calendarEndDate, calendarYearLabel } from './calendar-year';

describe('the year of a calendar', () => {
  it.each([
    { start: yearMonthDate(2025, 0), label: '2025', end: new Date(2025, 11, 31, 23, 59, 59, 999) },
    {
      start: yearMonthDate(2025, 1),
      label: '2025/2026',
      end: new Date(2026, 0, 31, 23, 59, 59, 999),
    },
    {
      start: yearMonthDate(2027, 2),
      label: '2027/2028',
      end: new Date(2028, 1, 29, 23, 59, 59, 999),
    },
  ])('that covers $label', ({ start, label, end }) => {
    expect(calendarYearLabel(start)).toBe(label);
    expect(calendarEndDate(start)).toEqual(end);
  });
});
