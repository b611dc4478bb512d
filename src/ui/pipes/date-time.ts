import { Pipe, type PipeTransform, inject } from '@angular/core';
import { format } from 'date-fns';
import { appLocale, pageLanguageOf } from '@/core/tenant';
import { DATE_TIME_FORMAT, DATE_TIME_SECONDS_FORMAT } from '@/core/util/dates';

@Pipe({ name: 'lvDateTime' })
export class LvDateTime implements PipeTransform {
  transform(date: Date | number | null | undefined, pattern = DATE_TIME_FORMAT) {
    return date == null ? undefined : format(date, pattern);
  }
}

@Pipe({ name: 'lvDateTimeSeconds' })
export class LvDateTimeSeconds implements PipeTransform {
  transform(date: Date | number, pattern = DATE_TIME_SECONDS_FORMAT): string {
    return format(date, pattern);
  }
}

/** Day, month and year in the order of the application's locale. */
@Pipe({ name: 'lvDate' })
export class LvDate implements PipeTransform {
  private readonly dateFormat = new Intl.DateTimeFormat(pageLanguageOf(inject(appLocale)()), {
    day: '2-digit',
    month: '2-digit',
    year: 'numeric',
  });

  transform(date: Date | number): string {
    return this.dateFormat.format(date);
  }
}
