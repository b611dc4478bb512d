import { TestBed } from '@angular/core/testing';
import {
  appLocale,
  appTenant,
  localeOfTenant,
  pageLanguageOf,
  setAppTenantAndLocale,
} from './tenant';

it('answers the tenant and locale of the moment', () => {
  const [tenant, locale] = [TestBed.inject(appTenant), TestBed.inject(appLocale)];
  expect([tenant(), locale()]).toEqual(['', '']);
  setAppTenantAndLocale('AT', localeOfTenant('AT'));
  expect([tenant(), locale(), pageLanguageOf(locale())]).toEqual(['AT', 'de_AT', 'de-AT']);
});

it('knows no locale for a foreign tenant', () => {
  expect(['FR', '', 'toString'].map(localeOfTenant)).toEqual(['', '', '']);
});
