import { Pipe, type PipeTransform, inject } from '@angular/core';
import { COUNTRY_NAMES_CS } from '@/core/country-names/country-names-cs';
import { COUNTRY_NAMES_DE } from '@/core/country-names/country-names-de';
import { COUNTRY_NAMES_SK } from '@/core/country-names/country-names-sk';
import { appLocale } from '@/core/tenant';

const namesByLocale = new Map([
  ['de_AT', COUNTRY_NAMES_DE],
  ['de_DE', COUNTRY_NAMES_DE],
  ['cs_CZ', COUNTRY_NAMES_CS],
  ['sk_SK', COUNTRY_NAMES_SK],
]);

/** The name of a country given by its three-letter code. */
@Pipe({ name: 'lvCountryName' })
export class LvCountryName implements PipeTransform {
  private readonly locale = inject(appLocale);

  transform(code: string): string {
    return namesByLocale.get(this.locale())?.[code] ?? code;
  }
}
