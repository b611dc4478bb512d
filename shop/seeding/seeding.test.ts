import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { ContentBundle, ContentResource, ShopContent } from '../content-types.ts';
import { buildContent } from '../testing/fixture-content.ts';
import { testSettings } from '../testing/test-shop.ts';
import { findFaults } from './check.ts';
import { contentContext, contentDate } from './content-state.ts';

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
];

for (const [name, change, expected] of faults) {
  test(`the check finds ${name}`, () => {
    const found = findFaults({ ...sound, ...change(sound) }, context);
    assert.match(found.join('\n'), expected);
  });
}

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
