import { type Day, formatIsoDate } from '@/core/util/dates';
import { allMonths, type Month, partsOfDay } from '@/model/calendar-tables';

const MONTHS = 12;

/** This year and the two next. */
export function availableStartYears(): readonly number[] {
  const year = new Date().getFullYear();
  return [year, year + 1, year + 2];
}

export function availableStartMonths(): readonly Month[] {
  return allMonths;
}

/** The years that a calendar covers, which is also its title until the customer gives it one. */
export function calendarYearLabel(startDate: Day): string {
  const first = partsOfDay(startDate).year;
  const last = partsOfDay(calendarEndDate(startDate)).year;
  return first === last ? String(first) : `${first}/${last}`;
}

export function titleIsYearLabel(title: string, startDate: Day): boolean {
  return title === calendarYearLabel(startDate);
}

/** The last day of the twelfth month. */
export function calendarEndDate(startDate: Day): Day {
  const { year, month } = partsOfDay(startDate);
  return formatIsoDate(new Date(year, month + MONTHS, 0));
}
