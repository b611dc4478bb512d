import { Pipe, type PipeTransform, inject } from '@angular/core';
import { COUNTRY_NAMES_CS } from '@/core/country-names/country-names-cs';
import { COUNTRY_NAMES_DE } from '@/core/country-names/country-names-de';
import { COUNTRY_NAMES_SK } from '@/core/country-names/country-names-sk';
import { appLocale, languageOfLocale } from '@/core/tenant';

const countryNames = { de: COUNTRY_NAMES_DE, cs: COUNTRY_NAMES_CS, sk: COUNTRY_NAMES_SK };

/** The name of a country given by its three-letter code. */
@Pipe({ name: 'lvCountryName' })
export class LvCountryName implements PipeTransform {
  private readonly locale = inject(appLocale);

  transform(code: string): string {
    const language = languageOfLocale(this.locale());
    return (language && countryNames[language][code]) ?? code;
  }
}
