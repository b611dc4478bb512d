import type { Tenant } from '../content-types.ts';
import type { Database } from '../storage/database.ts';
import { infoOf } from '../tenants.ts';
import { readJson } from './blobs.ts';

/** Of the catalogue's records the shop itself reads only these fields. */
export interface ProductRecord {
  readonly key: string;
  readonly status: 'Active' | 'Inactive';
  readonly type: 'photos' | 'book' | 'calendar' | 'pageBased';
  readonly attributeValues: readonly { readonly key: string; readonly value: string }[];
  readonly allowedFeatures: readonly string[];
  readonly addOns: readonly AddOnGroup[];
  readonly displayInfo: DisplayInfo;
}

interface AddOnGroup {
  readonly type: string;
  readonly options: readonly { readonly productKey: string }[];
}

export interface DisplayInfo {
  readonly name: string;
  readonly subName?: string;
  readonly variantTitle?: string;
  readonly previewImages?: readonly string[];
}

/** One area for each page that is printed. */
interface PageAreas {
  readonly contentAreas?: readonly unknown[];
}

/** The parts of a page, measured from its left edge. */
interface PageLayout {
  readonly id: string;
  readonly designRegions: readonly {
    readonly layoutRegionSets: readonly {
      readonly layoutRegions: readonly { readonly layoutRegionId: string; readonly x: number }[];
    }[];
  }[];
}

export interface ProductData extends ProductRecord, PageAreas {
  readonly contentLayouts?: readonly PageLayout[];
  readonly productVariants: readonly (PageAreas & {
    readonly key: string;
    readonly displayInfo: DisplayInfo;
  })[];
}

export interface Category {
  readonly categoryId: string;
  readonly displayInfo: DisplayInfo;
  readonly subCategories: readonly Category[];
  readonly productGroups: readonly string[];
  readonly contentOrder: readonly string[];
}

export interface ProductSelection {
  readonly products: readonly ProductRecord[];
  readonly addOnOptions: readonly {
    readonly productKey: string;
    readonly status: 'Active' | 'Inactive';
    readonly localizedName: string;
  }[];
  readonly rootCategory: Category;
  readonly productGroups: readonly {
    readonly productGroupId: string;
    readonly products: readonly string[];
  }[];
}

interface DatedPrice {
  readonly price: number;
  readonly promotionPrice?: number;
  readonly validFrom: string;
  readonly validTo?: string;
}

export interface PriceList {
  readonly products: readonly {
    readonly productKey: string;
    readonly prices: readonly DatedPrice[];
  }[];
}

export const selectionId = (tenant: Tenant) =>
  `products-selection-json-<mm>-${infoOf(tenant).locale}`;

export const productDataId = (tenant: Tenant, productKey: string) =>
  `product-data-${productKey}-<mm>-${infoOf(tenant).locale}`;

/** What the tenant sells at this moment, in the tenant's language and currency. */
export class Catalogue {
  readonly #database: Database;
  readonly #tenant: Tenant;
  readonly #parsed = new Map<string, { readonly checksum: string; readonly content: unknown }>();

  constructor(database: Database, tenant: Tenant) {
    this.#database = database;
    this.#tenant = tenant;
  }

  get selection(): ProductSelection {
    const selection = this.#read<ProductSelection>(selectionId(this.#tenant));
    if (!selection) throw new Error(`The catalogue of ${this.#tenant} is missing.`);
    return selection;
  }

  product(productKey: string): ProductRecord | undefined {
    return this.selection.products.find(({ key }) => key === productKey);
  }

  productData(productKey: string): ProductData | undefined {
    return this.#read(productDataId(this.#tenant, productKey));
  }

  /** A promotion that runs wins over the regular price. */
  price(productKey: string, now: Date): DatedPrice | undefined {
    const list = this.#read<PriceList>('prices-<mm>');
    const prices = list?.products.find((entry) => entry.productKey === productKey)?.prices ?? [];
    const valid = prices.filter((price) => isValidAt(now, price));
    return valid.find(({ promotionPrice }) => promotionPrice !== undefined) ?? valid[0];
  }

  #read<Content>(id: string): Content | undefined {
    const row = this.#database.get<{ checksum: string }>`
      select checksum from resources where tenant = ${this.#tenant} and id = ${id}`;
    if (!row) return undefined;
    const known = this.#parsed.get(id);
    if (known?.checksum === row.checksum) return known.content as Content;
    const content = readJson<Content>(this.#database, row.checksum);
    this.#parsed.set(id, { checksum: row.checksum, content });
    return content;
  }
}

export const isValidAt = (now: Date, { validFrom, validTo }: DatedPrice) =>
  new Date(validFrom) <= now && (!validTo || now <= new Date(validTo));
