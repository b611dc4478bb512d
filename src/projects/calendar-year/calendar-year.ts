import { addMonths, endOfMonth, getYear } from 'date-fns';
import { allMonths, type Month } from '@/model/calendar-tables';

const MONTHS_AFTER_FIRST = 11;

/** This year and the two next. */
export function availableStartYears(): readonly number[] {
  const year = getYear(new Date());
  return [year, year + 1, year + 2];
}

export function availableStartMonths(): readonly Month[] {
  return allMonths;
}

/** The years that a calendar covers, which is also its title until the customer gives it one. */
export function calendarYearLabel(startDate: Date): string {
  const first = getYear(startDate);
  const last = getYear(addMonths(startDate, MONTHS_AFTER_FIRST));
  return first === last ? String(first) : `${first}/${last}`;
}

export function titleIsYearLabel(title: string, startDate: Date): boolean {
  return title === calendarYearLabel(startDate);
}

/** The last moment of the twelfth month. */
export function calendarEndDate(startDate: Date): Date {
  return endOfMonth(addMonths(startDate, MONTHS_AFTER_FIRST));
}
