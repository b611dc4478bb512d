import { InjectionToken } from '@angular/core';

/** @public */
export const TENANT_AT = 'AT';
/** @public */
export const TENANT_DE = 'DE';
/** @public */
export const TENANT_CZ = 'CZ';
/** @public */
export const TENANT_SK = 'SK';

export type Tenant = typeof TENANT_AT | typeof TENANT_DE | typeof TENANT_CZ | typeof TENANT_SK;

export const LOCALE_DE_AT = 'de_AT';
/** @public */
export const LOCALE_DE_DE = 'de_DE';
/** @public */
export const LOCALE_CS_CZ = 'cs_CZ';
/** @public */
export const LOCALE_SK_SK = 'sk_SK';

export type AppLocale =
  typeof LOCALE_DE_AT | typeof LOCALE_DE_DE | typeof LOCALE_CS_CZ | typeof LOCALE_SK_SK;

/** The first locale of a tenant is the one the application speaks. @public */
export const TENANT_LOCALES: Readonly<Record<Tenant, readonly [AppLocale, ...AppLocale[]]>> = {
  [TENANT_AT]: [LOCALE_DE_AT],
  [TENANT_DE]: [LOCALE_DE_DE],
  [TENANT_CZ]: [LOCALE_CS_CZ],
  [TENANT_SK]: [LOCALE_SK_SK],
};

/** Each locale has texts of its own; some of them share a language. */
export type AppLanguage = 'de' | 'cs' | 'sk';

const LANGUAGES: ReadonlyMap<string, AppLanguage> = new Map<AppLocale, AppLanguage>([
  [LOCALE_DE_AT, 'de'],
  [LOCALE_DE_DE, 'de'],
  [LOCALE_CS_CZ, 'cs'],
  [LOCALE_SK_SK, 'sk'],
]);

let current = { tenant: '', locale: '' };

/** Answers the tenant the application runs for; empty while none is chosen. */
export const appTenant = new InjectionToken<() => string>('appTenant', {
  providedIn: 'root',
  factory: () => () => current.tenant,
});

/** For functions that nobody injects into. */
export const currentLocale = (): string => current.locale;

/** Answers the locale the application speaks; empty while no tenant is chosen. */
export const appLocale = new InjectionToken<() => string>('appLocale', {
  providedIn: 'root',
  factory: () => currentLocale,
});

export function setAppTenantAndLocale(tenant: string, locale: string): void {
  current = { tenant, locale };
}

export function isTenant(tenant: string): tenant is Tenant {
  return Object.hasOwn(TENANT_LOCALES, tenant);
}

/** The locale a tenant starts with; empty for an unknown tenant. */
export function localeOfTenant(tenant: string): AppLocale | '' {
  return isTenant(tenant) ? TENANT_LOCALES[tenant][0] : '';
}

export function languageOfLocale(locale: string): AppLanguage | undefined {
  return LANGUAGES.get(locale);
}

/**
 * How numbers and dates are written. Austrians part thousands with a point, as Germans do, though
 * their own locale says otherwise.
 */
export function formatLocaleOf(locale: string): string {
  return pageLanguageOf(locale === LOCALE_DE_AT || locale === '' ? LOCALE_DE_DE : locale);
}

/** The locale as the page's `lang` attribute writes it. */
export function pageLanguageOf(locale: string): string {
  return locale.replace('_', '-');
}
