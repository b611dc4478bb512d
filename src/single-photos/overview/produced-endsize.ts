import { inject, Pipe, type PipeTransform } from '@angular/core';
import { floorTo, type Size } from '@/core/geometry/geometry';
import type { MM } from '@/core/geometry/units';
import { appLocale, formatLocaleOf } from '@/core/tenant';

const MM_PER_CM = 10;

/** The size of a print in centimetres, its height first. */
@Pipe({ name: 'producedEndsize' })
export class ProducedEndsize implements PipeTransform {
  private readonly locale = inject(appLocale);

  transform({ width, height }: Size<MM>): string {
    const digits = { minimumFractionDigits: 1, maximumFractionDigits: 1 };
    const { format } = new Intl.NumberFormat(formatLocaleOf(this.locale()), digits);
    const textOf = (length: MM) => format(floorTo(length / MM_PER_CM, 1));
    return `${textOf(height)} × ${textOf(width)} cm`;
  }
}
