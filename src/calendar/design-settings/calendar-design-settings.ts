import type { Day } from '@/core/util/dates';
import { deepEqual } from '@/core/util/equality';
import type { CalendarColors, SpecialDay } from '@/model/calendar-tables';
import {
  type ColorCombination,
  type Design,
  designsEqual,
  designToLayoutSettings,
  ImagesPerPage,
  type LayoutSettings,
  type LayoutStyle,
} from '@/model/design-settings';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import { layoutStyleResizeFactor } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { calendarYearLabel, titleIsYearLabel } from '@/projects/calendar-year/calendar-year';

/** The colours of the pages and of the grids on them, which are chosen together. */
export interface CalendarColorSettings {
  readonly project: ColorCombination;
  readonly calendarium: CalendarColors;
}

/** All that a customer decides about the look of a calendar, and the days that it marks. */
export interface CalendarDesignSettings extends Design {
  /** The first day of the first month. */
  readonly date: Day;
  /** The library entry that stands on the cover. */
  readonly coverImageId: string | undefined;
  readonly calendarium: CalendariumModel;
  readonly calendariumStyle: CalendarColors;
  readonly holidays: readonly SpecialDay[];
  readonly personalDays: readonly SpecialDay[];
}

export function calendarColorsOf({
  color,
  calendariumStyle,
}: CalendarDesignSettings): CalendarColorSettings {
  return { project: color, calendarium: calendariumStyle };
}

/** The same look in the form that the layout generator and stored projects use. */
export function calendarLayoutSettings(
  settings: CalendarDesignSettings,
  product: Pick<ProductData, 'attributeValues'>,
): LayoutSettings {
  return designToLayoutSettings(settings, layoutStyleResizeFactor(product));
}

/** How many photos a month has is decided by the photos that it was given. */
export function asCalendarStyle(style: LayoutStyle): LayoutStyle {
  return { ...style, picturesPerPage: ImagesPerPage.one };
}

/**
 * The title goes along as long as it only says the year. An old calendar may know no holidays of
 * the new one.
 */
export function beginningWith(
  { title, date: present, holidays }: CalendarDesignSettings,
  date: Day,
  publicHolidays: readonly SpecialDay[],
): Pick<CalendarDesignSettings, 'date' | 'title' | 'holidays'> {
  return {
    date,
    title: titleIsYearLabel(title, present) ? calendarYearLabel(date) : title,
    holidays: holidays.length > 0 && publicHolidays.length > 0 ? publicHolidays : holidays,
  };
}

export function calendarDesignSettingsEqual(
  a: CalendarDesignSettings,
  b: CalendarDesignSettings,
): boolean {
  return designsEqual(a, b) && deepEqual(ownSettingsOf(a), ownSettingsOf(b));
}

function ownSettingsOf({
  date,
  coverImageId,
  calendarium,
  calendariumStyle,
  holidays,
  personalDays,
}: CalendarDesignSettings) {
  return { date, coverImageId, calendarium, calendariumStyle, holidays, personalDays };
}
