import { yearMonthDate } from '@/model/calendar-tables';
import { calendarEndDate, calendarYearLabel } from './calendar-year';

describe('the year of a calendar', () => {
  it.each([
    { start: yearMonthDate(2025, 0), label: '2025', end: '2025-12-31' },
    {
      start: yearMonthDate(2025, 1),
      label: '2025/2026',
      end: '2026-01-31',
    },
    {
      start: yearMonthDate(2027, 2),
      label: '2027/2028',
      end: '2028-02-29',
    },
  ])('that covers $label', ({ start, label, end }) => {
    expect(calendarYearLabel(start)).toBe(label);
    expect(calendarEndDate(start)).toEqual(end);
  });
});
