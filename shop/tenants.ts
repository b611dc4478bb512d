import type { Locale, Tenant } from './content-types.ts';

export interface TenantInfo {
  readonly tenant: Tenant;
  readonly locale: Locale;
  readonly language: 'de' | 'cs' | 'sk';
  /** For `lang` attributes and number formats. */
  readonly languageTag: string;
  readonly currency: 'EUR' | 'CZK';
}

/** In the order of their ports. */
export const tenants: readonly TenantInfo[] = [
  { tenant: 'AT', locale: 'de_AT', language: 'de', languageTag: 'de-AT', currency: 'EUR' },
  { tenant: 'DE', locale: 'de_DE', language: 'de', languageTag: 'de-DE', currency: 'EUR' },
  { tenant: 'CZ', locale: 'cs_CZ', language: 'cs', languageTag: 'cs-CZ', currency: 'CZK' },
  { tenant: 'SK', locale: 'sk_SK', language: 'sk', languageTag: 'sk-SK', currency: 'EUR' },
];

export function infoOf(tenant: Tenant): TenantInfo {
  const info = tenants.find((candidate) => candidate.tenant === tenant);
  if (!info) throw new Error(`There is no tenant ${tenant}.`);
  return info;
}
