import { strToU8, zipSync } from 'fflate';
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { OnDemandResourceInfo } from '../resources/bundle-info.ts';
import type { ProductSelection } from '../resources/catalogue.ts';
import type { ResourceVersionInfo } from '../resources/version-tree.ts';
import { codeOf, TestShop } from '../testing/test-shop.ts';
import type { ControlState } from './control-state.ts';

const host = '127.0.0.1:4441';

let shop: TestShop;
before(async () => void (shop = await TestShop.open()));
after(() => shop.close());

const control = (payload: object, headers: Readonly<Record<string, string>> = {}) =>
  shop.ask({ method: 'POST', url: '/control/api', payload, headers: { host, ...headers } });

const bundles = async () =>
  (
    await shop.ask({ url: '/api/public/on-demand-resource/versionInfo' })
  ).json<OnDemandResourceInfo>().bundles;

test('nobody but this machine reaches the controls', async () => {
  const url = '/control/api';
  const requests = {
    'another machine': { url, headers: { host }, remoteAddress: '192.168.1.20' },
    'a name that someone else pointed here': { url, headers: { host: 'evil.example:4441' } },
    'a form on another page': { url, headers: { host, origin: 'http://evil.example' } },
    'a form on a page without a name': { url, headers: { host, origin: 'null' } },
  };
  for (const [who, request] of Object.entries(requests)) {
    assert.equal((await shop.ask(request)).statusCode, 403, who);
  }
  const own = await shop.ask({ url, headers: { host, origin: `http://${host}` } });
  assert.equal(own.statusCode, 200);
});

test('an old application is told so until the switch goes back', async () => {
  const check = () => shop.ask({ url: '/api/public/versionCheck' });
  await control({ action: 'versionNotSupported', value: true });
  assert.equal(codeOf(await check()), 'client.VersionNotSupported');
  await control({ action: 'versionNotSupported', value: false });
  assert.equal((await check()).statusCode, 200);
});

test('a withdrawn product leaves no trace in the catalogue and comes back whole', async () => {
  const catalogue = async () => {
    const url = '/api/public/resource/products-selection-json-1.2-de_AT/latest';
    return (await shop.ask({ url })).json<ProductSelection>();
  };
  const before = await catalogue();
  await control({ action: 'availability', productKey: 'PRINT', value: 'WITHDRAWN' });
  assert.ok(!JSON.stringify(await catalogue()).includes('PRINT'));
  await control({ action: 'availability', productKey: 'PRINT', value: '' });
  assert.deepEqual(await catalogue(), before);
});

test('a feature changes in the catalogue and in the data of the product alike', async () => {
  await control({ action: 'feature', productKey: 'CARD', feature: 'TEXT', value: 'forbid' });
  const url = '/api/public/resource/product-data-CARD-1.2-de_AT/latest';
  const data = (await shop.ask({ url })).json<{ allowedFeatures: string[] }>();
  const state = (await control({ action: 'newVersion', value: 'texts' })).json<ControlState>();
  const card = state.products.find(({ key }) => key === 'CARD');
  assert.deepEqual([data.allowedFeatures, card?.allowedFeatures], [[], []]);
});

test('a deleted bundle is gone, a retired one only marked', async () => {
  const statusAfter = async (value: string) => {
    await control({ action: 'bundle', bundleId: 'heart', value });
    return (await bundles()).find(({ id }) => id === 'heart')?.status;
  };
  const statuses = [];
  for (const value of ['DELETED', 'SOFT_DELETED', '']) statuses.push(await statusAfter(value));
  assert.deepEqual(statuses, [undefined, 'SOFT_DELETED', 'ACTIVE']);
});

test('a large update is one that the application asks about first', async () => {
  const sizeOfUpdate = async () => {
    const url = '/api/public/resource/all/latest/versionInfo';
    const tree = (await shop.ask({ url })).json<ResourceVersionInfo>();
    return tree.children.reduce((sum, child) => sum + (child.size ?? 0), 0);
  };
  const normal = await sizeOfUpdate();
  await control({ action: 'largeUpdate', value: true });
  assert.ok((await sizeOfUpdate()) > 5 * 1024 * 1024);
  await control({ action: 'largeUpdate', value: false });
  assert.equal(await sizeOfUpdate(), normal);
});

const json = (content: object) => strToU8(JSON.stringify(content));
const frame = {
  id: 'frame',
  resourceId: 'photo',
  framePlacement: { centerX: 50, centerY: 50, width: 40, height: 30 },
  frameRotation: 0,
  modificationFlags: [],
  imageStyle: { filters: [] },
  imageTransform: {},
  tags: [],
  addOns: [],
};
const layout = {
  id: 'one-photo',
  productKey: 'CARD',
  contentLayoutId: 'front',
  contentLayoutIds: ['front'],
  singlePageLayout: false,
  resources: [{ id: 'photo', type: 'placeHolderProjectResource' }],
  pageResources: [frame],
};
const layoutZip = zipSync({ 'template.json': json(layout), 'screenshot.png': strToU8('png') });
const template = {
  productKey: 'CARD',
  pageTemplates: [{ template: layout, previewFileId: 'front' }],
  marketingImageFileIds: [],
};

const exports = {
  Layout: layoutZip,
  'Layout,Layout': zipSync({ 'a.zip': layoutZip, 'b.zip': layoutZip }),
  Template: zipSync({ 'template.json': json(template), 'front.png': strToU8('png') }),
  Calendarium: zipSync({
    'calendarium.json': json({ modelVersion: 0, productKey: 'CARD' }),
    'screenshot.webp': strToU8('webp'),
  }),
};

const importZip = (zip: Uint8Array) =>
  shop.ask({
    method: 'POST',
    url: '/control/api/import',
    payload: Buffer.from(zip),
    headers: { host, 'content-type': 'application/zip' },
  });

test('what is no design is refused, however large it would unpack', async () => {
  const bomb = zipSync({ 'template.json': new Uint8Array(300 * 1024 * 1024) });
  for (const zip of [bomb, zipSync({ 'template.json': strToU8('{') }), strToU8('no zip')]) {
    assert.equal(codeOf(await importZip(zip)), 'design.unknown');
  }
  const page = await shop.ask({
    method: 'POST',
    url: '/control/import',
    payload: 'no zip',
    headers: { host, 'content-type': 'application/zip' },
  });
  assert.match(page.payload, /<p class="notice" role="alert">Nothing was imported/);
});

test('a layout that the editor could not read is refused with the name of the fault', async () => {
  const faulty = [
    { ...layout, contentLayoutIds: undefined },
    { ...layout, pageResources: [{ ...frame, tags: undefined }] },
  ];
  const files = { 'screenshot.png': strToU8('png'), 'front.png': strToU8('png') };
  const designs = [...faulty, { ...template, pageTemplates: [{ template: faulty[0] }] }];
  for (const design of designs) {
    const response = await importZip(zipSync({ ...files, 'template.json': json(design) }));
    assert.equal(codeOf(response), 'request.invalid');
  }
});

test('what designers export becomes a bundle of the shop', async () => {
  for (const [types, zip] of Object.entries(exports)) {
    const response = await importZip(zip);
    const { bundleIds } = response.json<{ bundleIds: string[] }>();
    const imported = (await bundles()).filter(({ id }) => bundleIds.includes(id));
    assert.equal(imported.map(({ type }) => type).join(), types);
  }
});

test('an import replaces no design that the shop itself offers', async () => {
  const files = { 'template.json': json({ ...layout, id: 'heart-svg' }) };
  const response = await importZip(zipSync({ ...files, 'screenshot.png': strToU8('png') }));
  assert.equal(codeOf(response), 'design.unknown');
});

test('a reset brings back the first start', async () => {
  const session = shop.signIn();
  await control({ action: 'delay', value: 1 });
  const state = (await control({ action: 'reset' })).json<ControlState>();
  assert.equal(state.switches.delay, 0);
  assert.equal((await bundles()).length, 1);
  assert.equal((await shop.ask({ url: '/api/secure/project', session })).statusCode, 401);
});
