import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { ContentBundle, Tenant } from '../content-types.ts';
import { Database } from '../storage/database.ts';
import { onDemandInfo } from './bundle-info.ts';
import { storeContent } from './store-content.ts';

const bundle = (text: string): ContentBundle => ({
  id: 'star',
  type: 'Clipart',
  status: 'ACTIVE',
  categories: [],
  mandatory: true,
  assetFileName: 'star',
  productKeyGlobs: [],
  files: [{ id: 'star-svg', type: 'ClipartSVG', mimeType: 'image/svg+xml', content: text }],
});

test('the version of a bundle file grows when the file changes, and only then', () => {
  const database = new Database(':memory:');
  const versionAfter = (text: string, time: string) => {
    const content = { resources: [], bundles: [bundle(text)], categories: [], pages: [] };
    storeContent(database, content, new Date(time));
    return database.get<{ version: number }>`select version from bundle_files`?.version ?? 0;
  };
  const first = versionAfter('<svg/>', '2027-03-01');
  assert.equal(versionAfter('<svg/>', '2027-04-01'), first);
  const second = versionAfter('<svg id="new"/>', '2027-05-01');
  assert.ok(second > first);
  assert.ok(versionAfter('<svg/>', '2027-02-01') > second, 'even when the clock was set back');
});

test('a design for one country is withdrawn in the others, whose projects may still have it', () => {
  const database = new Database(':memory:');
  const bundles: readonly ContentBundle[] = [{ ...bundle('<svg/>'), tenants: ['CZ'] }];
  const content = { resources: [], bundles, categories: [], pages: [] };
  storeContent(database, content, new Date('2027-03-01'));
  const statusIn = (tenant: Tenant) =>
    onDemandInfo(database, { tenant, basePath: '' }, {}).bundles.map(({ status }) => status);
  assert.deepEqual(statusIn('CZ'), ['ACTIVE']);
  assert.deepEqual(statusIn('SK'), ['SOFT_DELETED']);
});
