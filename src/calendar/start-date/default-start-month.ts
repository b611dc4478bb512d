import type { Day } from '@/core/util/dates';
import { Month, yearMonthDate } from '@/model/calendar-tables';

/** The month with which a calendar most likely begins when it is made on the given day. */
export function defaultCalendarStartMonth(today: Date): Day {
  const year = today.getFullYear();
  const month = today.getMonth() as Month;
  if (month === Month.JANUARY) return yearMonthDate(year, month);
  return month < Month.AUGUST
    ? yearMonthDate(year, month + 1)
    : yearMonthDate(year + 1, Month.JANUARY);
}
