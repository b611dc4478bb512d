import { getDaysInMonth } from 'date-fns';
import { CalendarDayType, DAYS_PER_WEEK, type SpecialDay, Weekday } from '@/model/calendar-tables';

/** The days of one month as a grid shows them. */
export interface MonthDays {
  readonly firstWeekday: Weekday;
  /** What each day is, beginning with the 1st. */
  readonly dayTypes: readonly CalendarDayType[];
}

/** Of several marks of a day the last one holds. */
export function monthDaysOf(month: Date, specialDays: readonly SpecialDay[]): MonthDays {
  const firstWeekday = firstWeekdayOf(month);
  const dayTypes: CalendarDayType[] = Array.from({ length: getDaysInMonth(month) }, (_, index) =>
    dayInWeek(index, firstWeekday) === Weekday.SUNDAY
      ? CalendarDayType.WEEKEND
      : CalendarDayType.REGULAR,
  );
  for (const { date, type } of specialDays) dayTypes[date.getDate() - 1] = type;
  return { firstWeekday, dayTypes };
}

/** Counted from 0, as the day is. */
export function weekInMonth(dayIndex: number, firstWeekday: Weekday): number {
  return Math.floor((dayIndex + firstWeekday) / DAYS_PER_WEEK);
}

export function dayInWeek(dayIndex: number, firstWeekday: Weekday): Weekday {
  return (dayIndex + firstWeekday) % DAYS_PER_WEEK;
}

function firstWeekdayOf(month: Date): Weekday {
  const sundayFirst = new Date(month.getFullYear(), month.getMonth(), 1).getDay();
  return (sundayFirst + DAYS_PER_WEEK - 1) % DAYS_PER_WEEK;
}
