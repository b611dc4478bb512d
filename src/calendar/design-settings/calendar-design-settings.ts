import type { CalendarColors, SpecialDay } from '@/core/calendar-tables';
import {
  type ColorCombination,
  type Design,
  designsEqual,
  designToLayoutSettings,
  ImagesPerPage,
  type LayoutSettings,
} from '@/core/design-settings';
import { layoutStyleResizeFactor } from '@/products/catalogue/product-attributes';
import { deepEqual } from '@/core/util/equality';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';

/** The colours of the pages and of the grids on them, which are chosen together. */
export interface CalendarColorSettings {
  readonly project: ColorCombination;
  readonly calendarium: CalendarColors;
}

/** All that a customer decides about the look of a calendar, and the days that it marks. */
export interface CalendarDesignSettings extends Design {
  /** The first day of the first month. */
  readonly date: Date;
  /** The library entry that stands on the cover. */
  readonly coverImageId: string | undefined;
  readonly calendarium: CalendariumModel;
  readonly calendariumStyle: CalendarColors;
  readonly holidays: readonly SpecialDay[];
  readonly personalDays: readonly SpecialDay[];
}

/** The same look in the form that the layout generator and stored projects use. */
export function calendarLayoutSettings(
  { title, color, style }: CalendarDesignSettings,
  product: Pick<ProductData, 'attributeValues'>,
): LayoutSettings {
  // How many photos a month has is decided by the photos that it was given.
  const design = { title, color, style: { ...style, picturesPerPage: ImagesPerPage.one } };
  return designToLayoutSettings(design, layoutStyleResizeFactor(product));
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
