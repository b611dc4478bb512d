import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { appLocale, formatLocaleOf } from '@/core/tenant';

/** Groups thousands as the application's country does; services may inject it, too. */
@Pipe({ name: 'lvNumberThousandDivider' })
@Injectable({ providedIn: 'root' })
export class LvNumberThousandDividerPipe implements PipeTransform {
  private readonly numberFormat = new Intl.NumberFormat(formatLocaleOf(inject(appLocale)()));

  transform(value: number): string {
    return this.numberFormat.format(value);
  }
}
