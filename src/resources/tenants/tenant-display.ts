/*
 * Turns a tenant and its stage into a label, a picture path or an answer on equality. The
 * functions keep no state and share only the type of their input.
 */
import type { TenantAndStage } from '@/core/platform-services/tenant-api';
import { isTenant, type Tenant } from '@/core/tenant';

const COUNTRY_NAMES: Readonly<Record<Tenant, string>> = {
  AT: 'Österreich',
  DE: 'Deutschland',
  CZ: 'Česká republika',
  SK: 'Slovensko',
};

/** Every country is called as its people call it, whatever the application speaks. */
export function getTenantDisplayName({ tenant, stage }: TenantAndStage): string {
  // An unknown tenant is no error: 'XX' on 'prod' gives an empty name, and on 'dev' only the
  // suffix.
  const name = isTenant(tenant) ? COUNTRY_NAMES[tenant] : '';
  if (stage === 'dev') return `${name} (LOCAL DEV SERVER)`;
  return stage.endsWith('-live') ? `${name} (LIVE RELOAD)` : name;
}

export function pictureOfTenant({ tenant }: TenantAndStage): string {
  return `assets/tenants/${tenant}.png`;
}

export function isSameTenant(one: TenantAndStage, other: TenantAndStage | undefined): boolean {
  return one.tenant === other?.tenant && one.stage === other.stage;
}
