import type { BundleRemoval } from '../resources/bundle-info.ts';
import type { ProductChanges } from '../resources/catalogue-changes.ts';
import type { Database } from '../storage/database.ts';

export const cartErrors = [
  'hub.customerFlagged',
  'hub.productInactive',
  'hub.productInvalid',
  'hub.cartQuantity',
  'hub.cartMaxEntries',
  'hub.cartMaxTotalPrice',
] as const;

/** By the last word of their addresses: what a customer could find done twice. */
export const losableAnswers = [
  'createShoppingCartProject',
  'uploads',
  'confirmUpload',
  'addToCart',
  'updateCloudProject',
] as const;

/** Where the shop departs from its normal behaviour, so that the application's answers can be seen. */
export interface Switches {
  readonly versionNotSupported: boolean;
  readonly cartError: (typeof cartErrors)[number] | '';
  readonly invalidPhotoSize: boolean;
  /** Milliseconds that every answer waits. */
  readonly delay: number;
  readonly silent: boolean;
  /** What is done, while the application never hears of it. */
  readonly lostAnswer: (typeof losableAnswers)[number] | '';
  readonly products: ProductChanges;
  readonly bundles: Readonly<Record<string, BundleRemoval>>;
}

export const normalBehaviour: Switches = {
  versionNotSupported: false,
  cartError: '',
  invalidPhotoSize: false,
  delay: 0,
  silent: false,
  lostAnswer: '',
  products: {},
  bundles: {},
};

export function readSwitches(database: Database): Switches {
  const rows = database.all<{ name: string; value: string }>`select name, value from switches`;
  const changed = rows.map(({ name, value }) => [name, JSON.parse(value) as unknown]);
  return { ...normalBehaviour, ...(Object.fromEntries(changed) as Partial<Switches>) };
}

export function storeSwitches(database: Database, switches: Switches): void {
  database.transaction(() => {
    database.run`delete from switches`;
    for (const [name, value] of Object.entries(switches)) {
      database.run`insert into switches values (${name}, ${JSON.stringify(value)})`;
    }
  });
}
