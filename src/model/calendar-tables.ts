import { parseISO } from 'date-fns';
import * as v from 'valibot';
import { type Day, formatIsoDate } from '@/core/util/dates';

export enum CalendarDayType {
  REGULAR,
  WEEKEND,
  HOLIDAY,
  PERSONAL_DAY,
}

export interface CalendarColors {
  readonly backgroundColor: string;
  readonly fontColor: string;
  readonly weekendColor: string;
  readonly holidayColor: string;
  readonly personalDayColor: string;
}

export const DEFAULT_CALENDAR_COLORS: CalendarColors = {
  backgroundColor: '#CDCDCD',
  fontColor: '#333333',
  weekendColor: '#FF0000',
  holidayColor: '#FF0000',
  personalDayColor: '#FF0000',
};

/** The setting slots of a calendar grid. */
export enum CalendarSettingId {
  FontFamily,
  TextColor,
  BackgroundColor,
  SundayColor,
  HolidayColor,
  PersonalDayColor,
}

export enum CalendarSettingKind {
  color,
  fontFamily,
}

export const calendarSettingIdSchema = v.object({ id: v.enum(CalendarSettingId) });

export const calendarSettingDefaultSchema = v.object({
  ...calendarSettingIdSchema.entries,
  default: v.optional(v.unknown()),
});

export const calendarSettingValueSchema = v.object({
  ...calendarSettingIdSchema.entries,
  value: v.unknown(),
});

export type CalendarSettingValue = v.InferOutput<typeof calendarSettingValueSchema>;

export function calendarSettingKindOf(setting: {
  readonly id: CalendarSettingId;
}): CalendarSettingKind {
  return setting.id === CalendarSettingId.FontFamily
    ? CalendarSettingKind.fontFamily
    : CalendarSettingKind.color;
}

/** Whether a colour or font refers to a setting slot instead of being given itself. @public */
export function hasIdProperty(value: unknown): value is { readonly id: unknown } {
  return typeof value === 'object' && value !== null && 'id' in value;
}

export enum Month {
  JANUARY,
  FEBRUARY,
  MARCH,
  APRIL,
  MAY,
  JUNE,
  JULY,
  AUGUST,
  SEPTEMBER,
  OCTOBER,
  NOVEMBER,
  DECEMBER,
}

export const allMonths: readonly Month[] = [
  Month.JANUARY,
  Month.FEBRUARY,
  Month.MARCH,
  Month.APRIL,
  Month.MAY,
  Month.JUNE,
  Month.JULY,
  Month.AUGUST,
  Month.SEPTEMBER,
  Month.OCTOBER,
  Month.NOVEMBER,
  Month.DECEMBER,
];

export enum Weekday {
  MONDAY,
  TUESDAY,
  WEDNESDAY,
  THURSDAY,
  FRIDAY,
  SATURDAY,
  SUNDAY,
}

/** The week rows of a month grid. */
export const CALENDAR_GRID_ROWS = 6;
export const MAX_DAYS_IN_MONTH = 31;
export const DAYS_PER_WEEK = 7;

export function monthTranslationKey(month: Month): string {
  return `CALENDAR.MONTH.${Month[month]}`;
}

/** Cut off, the names of different months may be the same. */
export function monthShortTranslationKey(month: Month): string {
  return `CALENDARIUM.MONTHS.SHORT.${Month[month]}`;
}

export function weekdayShortTranslationKey(weekday: Weekday): string {
  return `CALENDAR.DAY_SHORT.${Weekday[weekday]}`;
}

/** The first day of a month; months count from 0. */
export function yearMonthDate(year: number, month: number): Day {
  return formatIsoDate(new Date(year, month, 1));
}

/** Months count from 0. */
export function partsOfDay(day: Day) {
  const date = parseISO(day);
  return { year: date.getFullYear(), month: date.getMonth(), dayOfMonth: date.getDate() };
}

export function dateOfYearMonth(day: Day): Day {
  return monthAfterStart(0, day);
}

export function isSameMonth(a: Day, b: Day): boolean {
  return a.slice(0, 'yyyy-MM'.length) === b.slice(0, 'yyyy-MM'.length);
}

/** @public */
export function isEntryInMonth(entry: { readonly date: Day }, month: Day): boolean {
  return isSameMonth(entry.date, month);
}

export function entriesOfMonth<Entry extends { readonly date: Day }>(
  entries: readonly Entry[],
  month: Day,
): Entry[] {
  return entries.filter((entry) => isEntryInMonth(entry, month));
}

export function monthAfterStart(months: number, startDate: Day): Day {
  const { year, month } = partsOfDay(startDate);
  return yearMonthDate(year, month + months);
}

/** The month a page shows; the pages are named by their place after the cover, as in "page-3". */
export function monthOfCalendarPage(
  page: { readonly name: string },
  startDate: Day,
): Day | undefined {
  if (page.name.includes('cover')) return undefined;
  return monthAfterStart(Number.parseInt(page.name.split('-')[1] ?? '', 10), startDate);
}

export interface SpecialDay {
  readonly type: CalendarDayType.HOLIDAY | CalendarDayType.PERSONAL_DAY;
  readonly date: Day;
  readonly description: string;
}

/** The days that a calendar marks. */
export interface MarkedDays {
  readonly holidays: readonly SpecialDay[];
  readonly personalDays: readonly SpecialDay[];
}

/** In the order in which every grid lists them: holidays, then personal days. */
export function specialDaysOfMonth(
  { holidays, personalDays }: MarkedDays,
  month: Day,
): readonly SpecialDay[] {
  return entriesOfMonth([...holidays, ...personalDays], month);
}

export interface StoredSpecialDay {
  readonly date: Day;
  readonly name: string;
}

export const holidayToBackend = specialDayToBackend;
export const personalDayToBackend = specialDayToBackend;

export function holidayFromBackend({ date, name }: StoredSpecialDay): SpecialDay {
  return { type: CalendarDayType.HOLIDAY, date, description: name };
}

export function personalDayFromBackend({ date, name }: StoredSpecialDay): SpecialDay {
  return { type: CalendarDayType.PERSONAL_DAY, date, description: name };
}

function specialDayToBackend({ date, description }: SpecialDay): StoredSpecialDay {
  return { date, name: description };
}
