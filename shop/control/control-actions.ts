import { omit } from 'es-toolkit';
import { randomBytes } from 'node:crypto';
import * as v from 'valibot';
import { closeAllSessions } from '../customers/sessions.ts';
import { storeBlob } from '../resources/blobs.ts';
import { seed } from '../seeding/seed.ts';
import type { Shop } from '../shop.ts';
import { tenants } from '../tenants.ts';
import { cartErrors, losableAnswers, normalBehaviour } from './switches.ts';

const flag = v.pipe(
  v.union([v.boolean(), v.picklist(['on', 'off'])]),
  v.transform((value) => value === true || value === 'on'),
);
const milliseconds = v.pipe(
  v.union([v.number(), v.pipe(v.string(), v.transform(Number))]),
  v.integer(),
  v.minValue(0),
  v.maxValue(120_000),
);
const key = v.pipe(v.string(), v.nonEmpty());

/** The same actions by button and by JSON. */
export const controlAction = v.variant('action', [
  v.object({ action: v.literal('expireSessions') }),
  v.object({ action: v.literal('versionNotSupported'), value: flag }),
  v.object({ action: v.literal('invalidPhotoSize'), value: flag }),
  v.object({ action: v.literal('silent'), value: flag }),
  v.object({ action: v.literal('lostAnswer'), value: v.picklist(['', ...losableAnswers]) }),
  v.object({ action: v.literal('delay'), value: milliseconds }),
  v.object({ action: v.literal('cartError'), value: v.picklist(['', ...cartErrors]) }),
  v.object({
    action: v.literal('availability'),
    productKey: key,
    value: v.picklist(['', 'INACTIVE', 'WITHDRAWN']),
  }),
  v.object({
    action: v.literal('feature'),
    productKey: key,
    feature: key,
    value: v.picklist(['', 'allow', 'forbid']),
  }),
  v.object({
    action: v.literal('bundle'),
    bundleId: key,
    value: v.picklist(['', 'SOFT_DELETED', 'DELETED']),
  }),
  v.object({ action: v.literal('newBundleFiles'), bundleId: key }),
  v.object({
    action: v.literal('newVersion'),
    value: v.picklist(['catalogue', 'prices', 'texts', 'everything']),
  }),
  v.object({ action: v.literal('largeUpdate'), value: flag }),
  v.object({ action: v.literal('newerProject'), projectId: key }),
  v.object({ action: v.literal('deleteProject'), projectId: key }),
  v.object({ action: v.literal('reset') }),
]);

type ControlAction = v.InferOutput<typeof controlAction>;

const idPatterns = {
  catalogue: 'product%',
  prices: 'prices-%',
  texts: 'i18n-%',
  everything: '%',
};

export async function control(shop: Shop, change: ControlAction): Promise<void> {
  const { database } = shop;
  switch (change.action) {
    case 'expireSessions':
      return closeAllSessions(database);
    case 'availability':
      return changeProduct(shop, change.productKey, { availability: change.value || undefined });
    case 'feature':
      return changeFeature(shop, change.productKey, change.feature, change.value);
    case 'bundle':
      return shop.changeSwitches({
        bundles: changed(shop.switches.bundles, change.bundleId, change.value),
      });
    case 'newBundleFiles':
      database.run`
        update bundle_files set version = version + 1 where id in (
          select value from bundles, json_each(file_ids) where bundles.id = ${change.bundleId})`;
      return shop.contentChanged();
    case 'newVersion':
      database.run`update resources set edition = edition + 1 where id like ${idPatterns[change.value]}`;
      return shop.contentChanged();
    case 'largeUpdate':
      return setLargeUpdate(shop, change.value);
    case 'newerProject':
      database.run`
        update projects
        set content_version = content_version + 1,
          model = json_set(model, '$.contentVersion', content_version + 1,
            '$.customColors', json_array('#e8875b'))
        where id = ${change.projectId} and model <> ''
          and content_version < ${Number.MAX_SAFE_INTEGER}`;
      return;
    case 'deleteProject':
      database.run`delete from projects where id = ${change.projectId}`;
      return;
    case 'reset':
      return reset(shop);
    default:
      return shop.changeSwitches({ [change.action]: change.value });
  }
}

/** An empty value goes back to normal. */
function changed<Value extends string>(
  record: Readonly<Record<string, Value>>,
  name: string,
  value: Value | '',
): Readonly<Record<string, Value>> {
  return value === '' ? omit(record, [name]) : { ...record, [name]: value };
}

type ProductChange = NonNullable<Shop['switches']['products'][string]>;

function changeProduct(shop: Shop, productKey: string, change: ProductChange): void {
  const { products } = shop.switches;
  shop.changeSwitches({
    products: { ...products, [productKey]: { ...products[productKey], ...change } },
  });
}

function changeFeature(shop: Shop, productKey: string, feature: string, value: string): void {
  const known = shop.switches.products[productKey]?.features ?? {};
  const features =
    value === '' ? omit(known, [feature]) : { ...known, [feature]: value === 'allow' };
  changeProduct(shop, productKey, { features });
}

export const largeResourceId = 'large-update';
const largePackageId = 'large-updates';

/**
 * Devices ask before they download 5 MiB, and fetch so large a package file by file. The picture is
 * noise that nobody looks at.
 */
function setLargeUpdate(shop: Shop, isOn: boolean): void {
  const { database } = shop;
  database.transaction(() => {
    database.run`delete from resources where id = ${largeResourceId}`;
    if (!isOn) return;
    const checksum = storeBlob(database, randomBytes(5.5 * 1024 * 1024));
    for (const { tenant } of tenants) {
      database.run`
        insert into resources values (${tenant}, ${largeResourceId}, ${largePackageId},
          'image/png', ${checksum}, ${checksum}, 0)`;
    }
  });
  shop.contentChanged();
}

/** Back to the first start: customers, projects, photos and changes are gone. */
async function reset(shop: Shop): Promise<void> {
  const { database } = shop;
  shop.isOpen = false;
  database.transaction(() => {
    database.run`delete from customers`;
    database.run`delete from bundles`;
    database.run`delete from bundle_files`;
    database.run`delete from facts where name in ('content-state', 'has-samples')`;
  });
  shop.photoFiles.clear();
  shop.changeSwitches(normalBehaviour);
  await seed(database, shop.settings);
  shop.contentChanged();
  shop.isOpen = true;
}
