import { getDaysInMonth, getISODay, parseISO } from 'date-fns';
import type { Day } from '@/core/util/dates';
import {
  CalendarDayType,
  DAYS_PER_WEEK,
  partsOfDay,
  type SpecialDay,
  Weekday,
} from '@/model/calendar-tables';

/** The days of one month as a grid shows them. */
export interface MonthDays {
  readonly firstWeekday: Weekday;
  /** What each day is, beginning with the 1st. */
  readonly dayTypes: readonly CalendarDayType[];
}

/** Of several marks of a day the last one holds. */
export function monthDaysOf(month: Day, specialDays: readonly SpecialDay[]): MonthDays {
  const firstDay = parseISO(month);
  const firstWeekday = (getISODay(firstDay) - 1) as Weekday;
  const dayTypes: CalendarDayType[] = Array.from(
    { length: getDaysInMonth(firstDay) },
    (_, index) =>
      dayInWeek(index, firstWeekday) === Weekday.SUNDAY
        ? CalendarDayType.WEEKEND
        : CalendarDayType.REGULAR,
  );
  for (const { date, type } of specialDays) dayTypes[partsOfDay(date).dayOfMonth - 1] = type;
  return { firstWeekday, dayTypes };
}

/** Counted from 0, as the day is. */
export function weekInMonth(dayIndex: number, firstWeekday: Weekday): number {
  return Math.floor((dayIndex + firstWeekday) / DAYS_PER_WEEK);
}

export function dayInWeek(dayIndex: number, firstWeekday: Weekday): Weekday {
  return (dayIndex + firstWeekday) % DAYS_PER_WEEK;
}
