import { readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import type { ContentTenant, Tenant } from './content-types.ts';
import { tenants } from './tenants.ts';

export interface ShopSettings {
  /** The address that the shop listens on. */
  readonly host: string;
  /** Port of the application's page; the tenants follow on the next four. */
  readonly pagePort: number;
  readonly dataFolder: string;
  readonly appVersion: string;
  /** Module with the `buildContent` that fills the shop. */
  readonly contentModule: string;
}

export class SettingsError extends Error {}

const projectFolder = resolve(import.meta.dirname, '..');

export function readSettings(environment: NodeJS.ProcessEnv): ShopSettings {
  return {
    host: environment['VELMORA_HOST'] || '127.0.0.1',
    pagePort: portFrom(environment['VELMORA_PORT'] || '4300'),
    dataFolder: resolve(projectFolder, environment['VELMORA_DATA'] || 'data'),
    appVersion: readAppVersion(),
    contentModule: resolve(import.meta.dirname, 'content/content.ts'),
  };
}

function portFrom(text: string): number {
  const port = Number(text);
  const highest = 65535 - tenants.length;
  if (Number.isInteger(port) && port > 0 && port <= highest) return port;
  throw new SettingsError(`VELMORA_PORT must be a port from 1 to ${highest}, but is "${text}".`);
}

function readAppVersion(): string {
  const manifest: unknown = JSON.parse(
    readFileSync(resolve(projectFolder, 'package.json'), 'utf8'),
  );
  return (manifest as { version: string }).version;
}

/** The host as it stands in addresses; "every network card" is no address. */
function hostInAddresses({ host }: ShopSettings): string {
  if (host === '0.0.0.0' || host === '::') return 'localhost';
  return host.includes(':') ? `[${host}]` : host;
}

export function tenantPort(settings: ShopSettings, tenant: Tenant): number {
  return settings.pagePort + 1 + tenants.findIndex((info) => info.tenant === tenant);
}

export function basePathOf(settings: ShopSettings, tenant: Tenant): string {
  return `http://${hostInAddresses(settings)}:${tenantPort(settings, tenant)}`;
}

export const designAddress = (settings: ShopSettings) =>
  `http://${hostInAddresses(settings)}:${settings.pagePort}/`;

/** The application's page can be opened under each of these. */
export function pageOrigins(settings: ShopSettings): readonly string[] {
  const hosts = new Set([hostInAddresses(settings), '127.0.0.1', 'localhost']);
  return [...hosts].map((host) => `http://${host}:${settings.pagePort}`);
}

export function contentTenants(settings: ShopSettings): readonly ContentTenant[] {
  return tenants.map(({ tenant, locale }) => ({
    tenant,
    locale,
    basePath: basePathOf(settings, tenant),
  }));
}
