import { unzipSync } from 'fflate';
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { gunzipSync } from 'node:zlib';
import { TestShop } from '../testing/test-shop.ts';
import { storeBlob } from './blobs.ts';
import type { OnDemandResourceInfo } from './bundle-info.ts';
import type { ResourceVersionInfo } from './version-tree.ts';

const treeUrl = '/api/public/resource/all/latest/versionInfo';

let shop: TestShop;
before(async () => void (shop = await TestShop.open()));
after(() => shop.close());

async function tree(version = '1.2.3'): Promise<ResourceVersionInfo> {
  const response = await shop.ask({ url: treeUrl, headers: { 'x-client-version': version } });
  return response.json<ResourceVersionInfo>();
}

const nodesOf = (node: ResourceVersionInfo): ResourceVersionInfo[] => [
  node,
  ...node.children.flatMap(nodesOf),
];

function find(root: ResourceVersionInfo, id: string): ResourceVersionInfo {
  const node = nodesOf(root).find(({ resourceId }) => resourceId === id);
  assert.ok(node, `${id} is not in the tree`);
  return node;
}

const load = (url: string | undefined) => shop.ask({ url: new URL(url ?? '').pathname });

test('every file of the tree can be downloaded with the size it names', async () => {
  const files = nodesOf(await tree()).filter((node) => node.url !== undefined);
  assert.ok(files.length > 5);
  for (const { url, size } of files) {
    const response = await load(url);
    assert.equal(response.statusCode, 200, url);
    assert.equal(response.rawPayload.length, size, url);
  }
});

test('pages travel packed to those who can open them, and packages as they are', async () => {
  const ask = (url: string, encoding: string) =>
    shop.ask({ url, headers: { 'accept-encoding': encoding } });
  const [plain, packed] = [await ask('/login', 'identity'), await ask('/login', 'gzip')];
  for (const page of [plain.body, gunzipSync(packed.rawPayload).toString()]) {
    assert.match(page, /^<!doctype html>/);
  }
  const { pathname } = new URL(find(await tree(), 'product-data').url ?? '');
  assert.equal((await ask(pathname, 'gzip')).headers['content-encoding'], undefined);
});

test('a package holds exactly its files, named by their ids', async () => {
  const node = find(await tree(), 'product-data');
  const entries = unzipSync((await load(node.url)).rawPayload);
  assert.deepEqual(
    Object.keys(entries).sort(),
    node.children.map((child) => child.resourceId).sort(),
  );
  const card = entries['product-data-CARD-1.2-de_AT'];
  assert.equal((JSON.parse(Buffer.from(card ?? []).toString()) as { key: string }).key, 'CARD');
});

test('a download that broke off goes on where it was', async () => {
  const { pathname } = new URL(find(await tree(), 'products-selection-json-1.2-de_AT').url ?? '');
  const whole = (await shop.ask({ url: pathname })).rawPayload;
  const askFrom = (start: number) =>
    shop.ask({ url: pathname, headers: { range: `bytes=${start}-`, 'accept-encoding': 'gzip' } });
  const rest = await askFrom(100);
  assert.equal(rest.statusCode, 206);
  assert.deepEqual(rest.rawPayload, whole.subarray(100));
  assert.equal(rest.headers['content-range'], `bytes 100-${whole.length - 1}/${whole.length}`);
  assert.equal((await askFrom(whole.length)).statusCode, 416);
});

test('ids follow the version of the application, with or without a suffix', async () => {
  const id = 'products-selection-json-2.14-de_AT';
  for (const version of ['2.14.0', '2.14.7-beta.1', '2.14.0(345)']) {
    const { url } = find(await tree(version), id);
    assert.equal((await load(url)).statusCode, 200);
  }
});

test('a changed file changes everything above it and nothing beside it', async () => {
  const before = await tree();
  const { database } = shop.shop;
  const checksum = storeBlob(database, { changed: true });
  database.run`
    update resources set checksum = ${checksum}
    where tenant = 'AT' and id like 'product-data-CARD%'`;
  shop.shop.contentChanged();
  const after = await tree();
  const versions = (id: string) => [find(before, id), find(after, id)].map((node) => node.version);
  const hasChanged = (id: string) => new Set(versions(id)).size === 2;
  assert.deepEqual(
    ['all', 'product-data', 'product-data-CARD-1.2-de_AT', 'products'].map(hasChanged),
    [true, true, true, true],
  );
  assert.equal(hasChanged('product-data-PRINT-1.2-de_AT'), false);
  assert.equal((await load(find(before, 'product-data-CARD-1.2-de_AT').url)).statusCode, 404);
});

test('the port decides whose prices an id stands for', async () => {
  const url = '/api/public/resource/prices-1.2/latest';
  const [austrian, czech] = await Promise.all([shop.ask({ url }), shop.ask({ url, tenant: 'CZ' })]);
  assert.notEqual(austrian.payload, czech.payload);
});

test('the fonts keep the version that belongs to their name', async () => {
  const response = await shop.ask({ url: '/api/public/resource/fonts-metadata-1.14-AT/latest' });
  assert.deepEqual(response.json(), { fonts: [] });
});

test('until the content is complete there is no tree at all', async () => {
  shop.shop.isOpen = false;
  const response = await shop.ask({ url: treeUrl });
  shop.shop.isOpen = true;
  assert.equal(response.statusCode, 503);
});

test('every file of a bundle is listed and can be downloaded', async () => {
  const response = await shop.ask({ url: '/api/public/on-demand-resource/versionInfo' });
  const { bundles, files } = response.json<OnDemandResourceInfo>();
  const listed = new Set(files.map(({ id }) => id));
  assert.ok(bundles.flatMap((bundle) => bundle.filesIds).every((id) => listed.has(id)));
  for (const { url, size } of files) {
    assert.equal((await load(url)).rawPayload.length, size);
  }
});

test('devices get the lists of versions packed', async () => {
  for (const url of [treeUrl, '/api/public/on-demand-resource/versionInfo']) {
    const plain = await shop.ask({ url });
    const packed = await shop.ask({ url, headers: { 'accept-encoding': 'gzip, deflate, br' } });
    assert.equal(packed.headers['content-encoding'], 'gzip');
    assert.equal(gunzipSync(packed.rawPayload).toString(), plain.payload);
  }
});

test('the files that every device needs also come in one package', async () => {
  const response = await shop.ask({ url: '/api/public/on-demand-resource/versionInfo' });
  const { bundles, packages } = response.json<OnDemandResourceInfo>();
  const needed = bundles.flatMap(({ mandatory, filesIds }) => (mandatory ? filesIds : []));
  const [mandatory] = packages;
  const archive = (await load(mandatory?.url)).rawPayload;
  assert.ok(needed.length > 0);
  assert.deepEqual(Object.keys(unzipSync(archive)).sort(), [...new Set(needed)].sort());
  assert.equal(archive.length, mandatory?.size);
});
