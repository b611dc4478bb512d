import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { ContentBundle, ContentResource, ShopContent } from '../content-types.ts';
import type { CloudProjectInfo } from '../projects/projects.ts';
import { buildContent } from '../testing/fixture-content.ts';
import { testSettings, TestShop } from '../testing/test-shop.ts';
import { findFaults } from './check.ts';
import { contentContext, contentDate } from './content-state.ts';
import { storeNewContent } from './seed.ts';

const context = contentContext(testSettings(), new Date());
const sound = await buildContent(context);

test('sound content has no faults', () => assert.deepEqual(findFaults(sound, context), []));

type Change = (content: ShopContent) => Partial<ShopContent>;

const withoutResource =
  (id: string): Change =>
  ({ resources }) => ({ resources: resources.filter((entry) => !entry.resourceId.includes(id)) });

const inResource =
  (id: string, from: string, to: string): Change =>
  ({ resources }) => ({
    resources: resources.map((entry) =>
      entry.resourceId.includes(id)
        ? { ...entry, content: JSON.parse(JSON.stringify(entry.content).replaceAll(from, to)) }
        : entry,
    ),
  });

const withBundle =
  (changes: Partial<ContentBundle>): Change =>
  ({ bundles }) => ({ bundles: bundles.map((bundle) => ({ ...bundle, ...changes })) });

const twin = (resourceId: string): ContentResource => ({
  tenants: 'all',
  resourceId,
  mimeType: 'application/json',
  content: {},
});

const faults: readonly [string, Change, RegExp][] = [
  ['no data of a product', withoutResource('product-data-CARD'), /CARD has no product data/],
  ['other features', inResource('product-data-CARD', 'TEXT', 'BORDERS'), /differs in allowedFeat/],
  [
    'no price today',
    inResource('prices', '"validFrom"', '"validTo":"2001","validFrom"'),
    /no price/,
  ],
  ['a group of nothing', inResource('selection', '["PRINT_GROUP"', '["LOST"'), /no group LOST/],
  ['a change to nowhere', inResource('selection', '"value":"PRINT"', '"value":"X"'), /change to X/],
  [
    'two ids for one file',
    ({ resources }) => ({ resources: [...resources, twin('a/b'), twin('a__b')] }),
    /one file on a device/,
  ],
  ['a bundle without its files', withBundle({ files: [] }), /0 files of the type ClipartSVG/],
  ['a reserved category', withBundle({ categories: ['ALL'] }), /reserved category/],
  ['a project without its photo', () => ({ samplePhotos: [] }), /photos that the shop lacks/],
];

for (const [name, change, expected] of faults) {
  test(`the check finds ${name}`, () => {
    const found = findFaults({ ...sound, ...change(sound) }, context);
    assert.match(found.join('\n'), expected);
  });
}

test('the first customer finds sample projects, which stay away once they are deleted', async () => {
  const shop = await TestShop.open();
  const root = '/api/secure/project';
  const request = { tenant: 'SK', session: shop.signIn(0, 'SK') } as const;
  const list = async () =>
    (await shop.ask({ ...request, url: root })).json<readonly CloudProjectInfo[]>();
  const [sample] = await list();
  assert.equal(sample?.name, 'Sommer');
  const daysUntil = (date = '') => Math.round((Date.parse(date) - Date.now()) / 86_400_000);
  assert.deepEqual(
    [daysUntil(sample?.lastModifiedDate), daysUntil(sample?.expirationDate)],
    [-2, 3],
  );
  const preview = new URL(sample?.previewUrl ?? '');
  assert.equal((await shop.ask({ url: preview.pathname + preview.search })).statusCode, 200);

  await shop.ask({ ...request, method: 'DELETE', url: `${root}/${sample?.id}` });
  assert.deepEqual(await storeNewContent(shop.shop), []);
  assert.deepEqual(await list(), []);
  await shop.close();
});

test('content is made anew on Mondays and on New Year’s Day', () => {
  const dates = {
    '2027-03-17': '2027-03-15',
    '2027-03-15': '2027-03-15',
    '2027-01-02': '2027-01-01',
  };
  for (const [today, expected] of Object.entries(dates)) {
    const date = contentDate(new Date(`${today}T18:30:00Z`));
    assert.equal(date.toISOString().slice(0, 10), expected);
  }
});
