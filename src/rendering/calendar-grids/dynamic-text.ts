import {
  addDays,
  addMonths,
  addYears,
  getDayOfYear,
  getISODay,
  getISOWeek,
  isSameMonth,
  isSunday,
} from 'date-fns';
import { formatIsoDate } from '@/core/util/dates';
import {
  CalendarDayType,
  CalendarSettingId,
  Month,
  type SpecialDay,
  Weekday,
} from '@/model/calendar-tables';
import {
  CalendariumDynamicTextFieldGeneratorType as GeneratorType,
  CalendariumDynamicTextFieldType as Field,
  type CalendariumTextSettings,
  type DynamicTextFieldSettings,
} from './calendarium-v2-configuration';
import type { Translate } from './day-handlers';

interface DynamicText {
  readonly date: Date;
  readonly text: string;
}

/** What a field of a grid shows on a date. */
export type TextOfDate = (date: Date, field: Field) => string;

const MONTH_FIELDS: readonly Field[] = [
  Field.monthLong,
  Field.monthShort,
  Field.monthNumber,
  Field.monthNumberPadded,
];
const YEAR_FIELDS: readonly Field[] = [Field.year, Field.yearShort];
/** Only these tell by their colour that a day is marked. */
const MARKED_FIELDS: readonly Field[] = [Field.dayOfMonth, Field.dayOfMonthPadded, Field.dayOfYear];

/** Nothing for a field that has no date in this month; `month` is its first day. */
export function dynamicTextOf(
  settings: DynamicTextFieldSettings,
  month: Date,
  textOfDate: TextOfDate,
): DynamicText | undefined {
  const date = dateOf(settings, month);
  if (settings.limitToStartMonth && !isSameMonth(date, month)) return undefined;
  return { date, text: textOfDate(date, settings.fieldType) };
}

function dateOf({ fieldType, generatorType, offset }: DynamicTextFieldSettings, month: Date): Date {
  if (MONTH_FIELDS.includes(fieldType)) return addMonths(month, offset);
  if (YEAR_FIELDS.includes(fieldType)) return addYears(month, offset);
  const daysBefore = generatorType === GeneratorType.StartsWithMonday ? getISODay(month) - 1 : 0;
  return addDays(month, offset - daysBefore);
}

/** A day of the customer counts more than a holiday, and that more than a Sunday. */
export function colorOfDate(
  date: Date,
  field: Field,
  textColor: CalendariumTextSettings['textColor'],
  specialDays: readonly SpecialDay[],
): CalendariumTextSettings['textColor'] {
  if (!MARKED_FIELDS.includes(field)) return textColor;
  const day = formatIsoDate(date);
  const marks = specialDays.filter((marked) => marked.date === day).map(({ type }) => type);
  if (marks.includes(CalendarDayType.PERSONAL_DAY)) {
    return { id: CalendarSettingId.PersonalDayColor };
  }
  if (marks.includes(CalendarDayType.HOLIDAY)) return { id: CalendarSettingId.HolidayColor };
  return isSunday(date) ? { id: CalendarSettingId.SundayColor } : textColor;
}

export function textOfDateIn(translate: Translate): TextOfDate {
  const weekday = (length: string, date: Date) =>
    translate(`CALENDARIUM.WEEKDAYS.${length}.${Weekday[getISODay(date) - 1]}`);
  const month = (length: string, date: Date) =>
    translate(`CALENDARIUM.MONTHS.${length}.${Month[date.getMonth()]}`);
  const padded = (value: number) => String(value).padStart(2, '0');
  const texts: Readonly<Record<Field, (date: Date) => string>> = {
    [Field.weekDayLong]: (date) => weekday('LONG', date),
    [Field.weekDayShort]: (date) => weekday('SHORT', date),
    [Field.monthLong]: (date) => month('LONG', date),
    [Field.monthShort]: (date) => month('SHORT', date),
    [Field.monthNumber]: (date) => String(date.getMonth() + 1),
    [Field.monthNumberPadded]: (date) => padded(date.getMonth() + 1),
    [Field.year]: (date) => String(date.getFullYear()),
    [Field.yearShort]: (date) => String(date.getFullYear() % 100),
    [Field.dayOfMonth]: (date) => String(date.getDate()),
    [Field.dayOfMonthPadded]: (date) => padded(date.getDate()),
    [Field.dayOfYear]: (date) => String(getDayOfYear(date)),
    [Field.weekOfYear]: (date) => String(getISOWeek(date)),
  };
  return (date, field) => texts[field](date);
}

const PLACEHOLDERS: Partial<Readonly<Record<Field, string>>> = {
  [Field.monthLong]: 'MMMM',
  [Field.monthShort]: 'MM',
  [Field.monthNumber]: 'MM',
  [Field.monthNumberPadded]: 'MM',
  [Field.year]: 'YYYY',
  [Field.yearShort]: 'YY',
};

/** For samples of a design, which stand for every month. */
export function withPlaceholders(textOfDate: TextOfDate): TextOfDate {
  return (date, field) => PLACEHOLDERS[field] ?? textOfDate(date, field);
}
