import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { appLocale, formatLocaleOf } from '@/core/tenant';

/** A day as the application's country writes it. */
@Pipe({ name: 'lvDate' })
@Injectable({ providedIn: 'root' })
export class LvDate implements PipeTransform {
  private readonly dateFormat = new Intl.DateTimeFormat(formatLocaleOf(inject(appLocale)()), {
    day: 'numeric',
    month: 'numeric',
    year: 'numeric',
  });

  transform(date: Date | number): string {
    return this.dateFormat.format(date);
  }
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
