import { Injectable, Pipe, type PipeTransform } from '@angular/core';

/** Groups thousands the German way, whatever the locale; services may inject it, too. */
@Pipe({ name: 'lvNumberThousandDivider' })
@Injectable({ providedIn: 'root' })
export class LvNumberThousandDividerPipe implements PipeTransform {
  private readonly numberFormat = new Intl.NumberFormat('de-DE');

  transform(value: number): string {
    return this.numberFormat.format(value);
  }
}
