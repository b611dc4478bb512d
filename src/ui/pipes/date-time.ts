import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { appLocale, formatLocaleOf } from '@/core/tenant';
import type { Day } from '@/core/util/dates';

/** A day as the application's country writes it. */
@Pipe({ name: 'lvDate' })
@Injectable({ providedIn: 'root' })
export class LvDate implements PipeTransform {
  private readonly locale = formatLocaleOf(inject(appLocale)());
  private readonly formats = {
    numeric: this.formatWith('numeric'),
    '2-digit': this.formatWith('2-digit'),
  };

  /** Days below each other are easier to compare with two digits each. */
  transform(date: Date | Day | number, digits: 'numeric' | '2-digit' = 'numeric'): string {
    return this.formats[digits].format(typeof date === 'string' ? new Date(date) : dayInUtc(date));
  }

  private formatWith(digits: 'numeric' | '2-digit'): Intl.DateTimeFormat {
    return new Intl.DateTimeFormat(this.locale, {
      day: digits,
      month: digits,
      year: 'numeric',
      timeZone: 'UTC',
    });
  }
}

/** A format keeps the time zone in which it was made, where days would be others after a journey. */
function dayInUtc(date: Date | number): number {
  const local = new Date(date);
  return Date.UTC(local.getFullYear(), local.getMonth(), local.getDate());
}

/** A day and the time on it; services may inject it, too. */
@Pipe({ name: 'lvDateTime' })
@Injectable({ providedIn: 'root' })
export class LvDateTime implements PipeTransform {
  private readonly day = inject(LvDate);
  private readonly timeFormat = new Intl.DateTimeFormat('de', {
    hour: '2-digit',
    minute: '2-digit',
  });

  transform(date: Date | number): string;
  transform(date: Date | number | null | undefined): string | undefined;
  transform(date: Date | number | null | undefined): string | undefined {
    if (date == null) return undefined;
    return `${this.day.transform(date)}, ${this.timeFormat.format(date)}`;
  }
}
