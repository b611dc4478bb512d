import { inject, Injectable } from '@angular/core';
import { NativeDateAdapter } from '@angular/material/core';
import { MatDatepickerIntl } from '@angular/material/datepicker';
import { TranslateService } from '@ngx-translate/core';
import { startOfDay } from 'date-fns';
import { inRange, range } from 'es-toolkit';
import { appLocale, pageLanguageOf } from '@/core/tenant';
import { isDefined } from '@/core/values';

interface Bounds {
  readonly earliest?: Date | undefined;
  readonly latest?: Date | undefined;
}

const MONDAY = 1;
const YEARS_TO_LEAP_DAY = 4;
/** "24.12.2026", "24. 12. 2026" or only "12.2026". */
const WRITTEN_DATE = /^(?:(\d{1,2})[./\s]+)?(\d{1,2})[./\s]+(\d{4})$/;
/** "24.12.26" */
const SHORT_YEAR = /(?<=^\d{1,2}[./\s]+\d{1,2}[./\s]+)(?=\d\d$)/;
/** "24.12." */
const WRITTEN_DAY = /^(\d{1,2})[./\s]+(\d{1,2})[./\s]*$/;

/** Reads and writes dates as our countries do, day before month. */
@Injectable()
export class EuropeanDateAdapter extends NativeDateAdapter {
  constructor() {
    super();
    this.setLocale(pageLanguageOf(inject(appLocale)()) || 'de-AT');
  }

  override getFirstDayOfWeek(): number {
    return MONDAY;
  }

  override parse(text: unknown, bounds: Bounds = {}): Date | null {
    if (typeof text !== 'string' || !text.trim()) return null;
    const written = text.trim().replace(SHORT_YEAR, '20');
    const [, dayOfYear, monthOfYear] = WRITTEN_DAY.exec(written) ?? [];
    if (dayOfYear) {
      return nearestDate(bounds, Number(monthOfYear) - 1, Number(dayOfYear)) ?? this.invalid();
    }
    const [, day = 1, month, year] = WRITTEN_DATE.exec(written) ?? [];
    return existingDate(Number(year), Number(month) - 1, Number(day)) ?? this.invalid();
  }
}

/** Also those that only some months or years have, such as the 31st or the 29th of February. */
export function isWrittenAsDay(text: string): boolean {
  const written = text.trim().replace(SHORT_YEAR, '20');
  const [, day, month] = WRITTEN_DAY.exec(written) ?? WRITTEN_DATE.exec(written) ?? [];
  return inRange(Number(day), 1, 32) && inRange(Number(month), 1, 13);
}

/** Without a year the first day is meant that can be chosen, or else the last one that has been. */
function nearestDate({ earliest, latest }: Bounds, month: number, day: number): Date | undefined {
  const [start, step] = earliest ? [startOfDay(earliest), 1] : [latest ?? new Date(), -1];
  return range(YEARS_TO_LEAP_DAY + 1)
    .map((years) => existingDate(start.getFullYear() + years * step, month, day))
    .filter(isDefined)
    .find((date) => (earliest ? date >= start && date <= (latest ?? date) : date <= start));
}

/** The platform would turn the 31st of February into a day of March. */
function existingDate(year: number, month: number, day: number): Date | undefined {
  const date = new Date(year, month, day);
  return date.getMonth() === month && date.getDate() === day ? date : undefined;
}

@Injectable()
export class TranslatedDatepickerIntl extends MatDatepickerIntl {
  private readonly translate = inject(TranslateService);

  override calendarLabel = this.text('CONTROLS.CALENDAR');
  override closeCalendarLabel = this.text('CONTROLS.CLOSE');
  override prevMonthLabel = this.text('CONTROLS.PREVIOUS');
  override nextMonthLabel = this.text('CONTROLS.NEXT');
  override prevYearLabel = this.text('CONTROLS.PREVIOUS');
  override nextYearLabel = this.text('CONTROLS.NEXT');
  override prevMultiYearLabel = this.text('CONTROLS.PREVIOUS');
  override nextMultiYearLabel = this.text('CONTROLS.NEXT');
  override switchToMonthViewLabel = this.text('CONTROLS.CHOOSE_DAY');
  override switchToMultiYearViewLabel = this.text('CONTROLS.CHOOSE_YEAR');

  private text(key: string): string {
    return String(this.translate.instant(key));
  }
}
