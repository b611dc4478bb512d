import type { InjectOptions } from 'fastify';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Tenant } from '../content-types.ts';
import { customerWithEmail, sampleCustomers } from '../customers/customers.ts';
import { seed } from '../seeding/seed.ts';
import { tenantServer } from '../server/tenant-server.ts';
import type { ShopSettings } from '../settings.ts';
import { Shop, tenantShop } from '../shop.ts';

const scratchFolder = mkdtempSync(join(tmpdir(), 'velmora-shop-'));
process.once('exit', () => rmSync(scratchFolder, { recursive: true, force: true }));

export function testSettings(changes: Partial<ShopSettings> = {}): ShopSettings {
  return {
    host: '127.0.0.1',
    pagePort: 4440,
    dataFolder: mkdtempSync(join(scratchFolder, 'data-')),
    appVersion: '1.2.3',
    contentModule: join(import.meta.dirname, 'fixture-content.ts'),
    ...changes,
  };
}

/** A shop with the fixture's content that answers without opening a port. */
export class TestShop {
  readonly shop: Shop;
  readonly #servers = new Map<Tenant, ReturnType<typeof tenantServer>>();

  private constructor(settings: ShopSettings) {
    this.shop = new Shop(settings);
  }

  static async open(): Promise<TestShop> {
    const settings = testSettings();
    const test = new TestShop(settings);
    await seed(test.shop.database, settings);
    test.shop.isOpen = true;
    return test;
  }

  async close(): Promise<void> {
    await Promise.all([...this.#servers.values()].map((server) => server.close()));
    this.shop.close();
  }

  tenant(tenant: Tenant) {
    return tenantShop(this.shop, tenant);
  }

  /** The number is the place among the sample customers. */
  signIn(number = 0, tenant: Tenant = 'AT'): string {
    const email = sampleCustomers[number]?.email ?? '';
    const customer = customerWithEmail(this.shop.database, email);
    if (!customer) throw new Error(`There is no sample customer ${number}.`);
    return this.tenant(tenant).sessions.open(customer);
  }

  async ask(request: InjectOptions & { readonly session?: string; readonly tenant?: Tenant }) {
    const { session, tenant = 'AT', ...options } = request;
    const server = this.#servers.get(tenant) ?? tenantServer(this.tenant(tenant));
    this.#servers.set(tenant, server);
    const headers = { ...(session && { 'x-authentication': session }), ...options.headers };
    return server.inject({ ...options, headers });
  }
}

export const codeOf = (response: { json: () => unknown }): string | undefined =>
  (response.json() as { globalErrors: { code: string }[] }).globalErrors[0]?.code;
