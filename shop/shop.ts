import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Tenant } from './content-types.ts';
import { readSwitches, storeSwitches, type Switches } from './control/switches.ts';
import { Sessions } from './customers/sessions.ts';
import { PhotoAddresses } from './projects/photo-addresses.ts';
import { PhotoFiles } from './projects/photo-files.ts';
import { changeCatalogue } from './resources/catalogue-changes.ts';
import { Catalogue } from './resources/catalogue.ts';
import { basePathOf, type ShopSettings } from './settings.ts';
import { Database } from './storage/database.ts';
import { infoOf, type TenantInfo } from './tenants.ts';

export interface KeptAnswer {
  readonly json: string;
  /** A tenth as large. */
  readonly packed: Buffer;
}

/** What the four tenants share: one process, one database, one folder of photos. */
export class Shop {
  readonly settings: ShopSettings;
  readonly database: Database;
  readonly photoFiles: PhotoFiles;
  /** False until the content is complete; devices would delete what a partial answer leaves out. */
  isOpen = false;
  #switches: Switches;
  readonly #answers = new Map<string, KeptAnswer>();

  constructor(settings: ShopSettings) {
    mkdirSync(settings.dataFolder, { recursive: true });
    this.settings = settings;
    this.database = new Database(join(settings.dataFolder, 'shop.db'));
    this.photoFiles = new PhotoFiles(settings.dataFolder);
    this.#switches = readSwitches(this.database);
  }

  get switches(): Switches {
    return this.#switches;
  }

  changeSwitches(switches: Partial<Switches>): void {
    this.#switches = { ...this.#switches, ...switches };
    storeSwitches(this.database, this.#switches);
    if (switches.products) changeCatalogue(this.database, this.#switches.products);
    this.contentChanged();
  }

  /** Answers that take a while to put together are kept until the content changes. */
  remember(name: string, make: () => unknown): KeptAnswer {
    const known = this.#answers.get(name);
    if (known) return known;
    const json = JSON.stringify(make());
    const answer = { json, packed: gzipSync(json) };
    this.#answers.set(name, answer);
    return answer;
  }

  contentChanged(): void {
    this.#answers.clear();
  }

  close(): void {
    this.database.close();
  }
}

/** The shop as one tenant's customers see it. */
export interface TenantShop {
  readonly shop: Shop;
  readonly info: TenantInfo;
  readonly basePath: string;
  readonly sessions: Sessions;
  readonly catalogue: Catalogue;
  readonly photoAddresses: PhotoAddresses;
}

export function tenantShop(shop: Shop, tenant: Tenant): TenantShop {
  const basePath = basePathOf(shop.settings, tenant);
  return {
    shop,
    info: infoOf(tenant),
    basePath,
    sessions: new Sessions(shop.database, tenant),
    catalogue: new Catalogue(shop.database, tenant),
    photoAddresses: new PhotoAddresses(shop.database, basePath),
  };
}
