import { hashText } from '@/core/hashed-ids';
import {
  type CalendarColors,
  type MarkedDays,
  partsOfDay,
  type SpecialDay,
  specialDaysOfMonth,
  yearMonthDate,
} from './calendar-tables';

interface MarkedMonth extends MarkedDays {
  readonly year: number;
  /** Counted from 0. */
  readonly month: number;
}

export interface CalendariumCacheParts extends MarkedMonth {
  readonly grid: { readonly svgTemplateId: string; readonly specialDaysMaxCharsPerLine: number };
  readonly colors: CalendarColors;
  readonly appVersion: string;
  readonly gridResourceVersion: string | number;
}

export interface CalendariumV2CacheParts extends MarkedMonth {
  readonly bundleId: string;
  readonly usedFiles: readonly { readonly id: string; readonly version: number }[];
  readonly settings: readonly { readonly id: number; readonly value: unknown }[];
  readonly appVersion: string;
}

export interface TextRenderCacheParts {
  readonly productKey: string;
  readonly layoutRegionId: string;
  readonly fontColor: string;
  readonly fontFamily: string;
  readonly text: string;
  readonly rotation?: number | undefined;
  readonly appVersion: string;
  readonly isRaisedPrint: boolean;
  readonly layoutSettings: unknown;
}

/** The id of a rendered calendar grid of the first generation. */
export function calendariumCacheKey(parts: CalendariumCacheParts): string {
  const { grid, colors } = parts;
  return keyOf([
    grid.svgTemplateId,
    parts.year,
    parts.month,
    colors.backgroundColor,
    colors.fontColor,
    colors.weekendColor,
    colors.holidayColor,
    colors.personalDayColor,
    specialDaysText(parts),
    grid.specialDaysMaxCharsPerLine,
    parts.appVersion,
    parts.gridResourceVersion,
  ]);
}

/** The id of a rendered calendar grid of the second generation. */
export function calendariumV2CacheKey(parts: CalendariumV2CacheParts): string {
  const settings = parts.settings.toSorted((a, b) => a.id - b.id);
  return keyOf([
    parts.bundleId,
    ...parts.usedFiles.map(({ id, version }) => `${id}=${version}`),
    parts.year,
    parts.month,
    ...settings.map(({ id, value }) => `${id}=${JSON.stringify(value)}`),
    specialDaysText(parts),
    parts.appVersion,
  ]);
}

/** The id of a rendered simple text. */
export function textRenderCacheKey(parts: TextRenderCacheParts): string {
  return keyOf([
    parts.productKey,
    parts.layoutRegionId,
    parts.fontColor,
    parts.fontFamily,
    parts.text,
    parts.rotation ?? '',
    parts.appVersion,
    String(parts.isRaisedPrint),
    JSON.stringify(parts.layoutSettings),
  ]);
}

function keyOf(parts: readonly (string | number)[]): string {
  return hashText(parts.join('_'));
}

function specialDaysText(days: MarkedMonth): string {
  const month = yearMonthDate(days.year, days.month);
  return specialDaysOfMonth(days, month).map(specialDayText).join('_');
}

function specialDayText({ type, date, description }: SpecialDay): string {
  const { year, month, dayOfMonth } = partsOfDay(date);
  return [type, year, month, dayOfMonth, description].join('_');
}
