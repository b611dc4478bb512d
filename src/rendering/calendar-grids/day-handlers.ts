import { range } from 'es-toolkit';
import {
  CALENDAR_GRID_ROWS,
  CalendarDayType,
  DAYS_PER_WEEK,
  MAX_DAYS_IN_MONTH,
  type Weekday,
  weekdayShortTranslationKey,
} from '@/model/calendar-tables';
import { findElement, requireElement, writeText } from './grid-elements';
import { dayInWeek, type MonthDays, weekInMonth } from './month-days';

export type Translate = (key: string) => string;

/** Writes the days of a month into one kind of templates. */
interface CalendariumHandler {
  supportsCalendarium(svg: Element): boolean;
  populateDays(svg: Element, month: MonthDays, translate: Translate): void;
}

/** Weeks below each other, from Monday to Sunday. */
const CalendariumGridHandler: CalendariumHandler = {
  supportsCalendarium: (svg) => findElement(svg, 'w1-d1') !== undefined,

  populateDays(svg, { dayTypes, firstWeekday }, translate) {
    for (const weekday of range(DAYS_PER_WEEK)) {
      const name = translate(weekdayShortTranslationKey(weekday));
      for (const row of range(1, CALENDAR_GRID_ROWS + 1)) {
        writeText(svg, `w${row}-wd${weekday + 1}`, name);
        requireElement(svg, `w${row}-d${weekday + 1}`).textContent = '';
      }
    }
    dayTypes.forEach((type, index) => {
      const row = weekInMonth(index, firstWeekday) + 1;
      writeDay(svg, `w${row}-d${dayInWeek(index, firstWeekday) + 1}`, index, type);
    });
  },
};

/** All days in one list, whatever their weekday. */
const CalendariumListHandler: CalendariumHandler = {
  supportsCalendarium: (svg) => findElement(svg, 'm-d1') !== undefined,

  populateDays(svg, { dayTypes, firstWeekday }, translate) {
    for (const day of range(1, MAX_DAYS_IN_MONTH + 1)) {
      writeText(svg, `m-wd${day}`, '');
      requireElement(svg, `m-d${day}`).textContent = '';
    }
    dayTypes.forEach((type, index) => {
      writeText(svg, `m-wd${index + 1}`, translate(shortNameKey(index, firstWeekday)));
      writeDay(svg, `m-d${index + 1}`, index, type);
    });
  },
};

const CalendariumHandlers = [CalendariumGridHandler, CalendariumListHandler];

export function populateDays(svg: Element, month: MonthDays, translate: Translate): void {
  const handler = CalendariumHandlers.find((candidate) => candidate.supportsCalendarium(svg));
  if (!handler) throw new Error(`No handler for calendarium with id ${svg.id}`);
  handler.populateDays(svg, month, translate);
}

const DAY_CLASSES: Readonly<Record<CalendarDayType, string | undefined>> = {
  [CalendarDayType.REGULAR]: undefined,
  [CalendarDayType.WEEKEND]: 'weekend',
  [CalendarDayType.HOLIDAY]: 'holiday',
  [CalendarDayType.PERSONAL_DAY]: 'personal-day',
};

function writeDay(svg: Element, id: string, index: number, type: CalendarDayType): void {
  const element = requireElement(svg, id);
  const dayClass = DAY_CLASSES[type];
  element.textContent = String(index + 1);
  if (dayClass) element.classList.add(dayClass);
}

function shortNameKey(index: number, firstWeekday: Weekday): string {
  return weekdayShortTranslationKey(dayInWeek(index, firstWeekday));
}
