import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { readdirSync, rmSync } from 'node:fs';
import { basename, join } from 'node:path';
import { after, before, test } from 'node:test';
import sharp from 'sharp';
import { cardWith } from '../testing/sample-project.ts';
import { codeOf, TestShop } from '../testing/test-shop.ts';
import type { MissingResource } from './missing-resources.ts';
import type { ProjectModel } from './project-model.ts';

const root = '/api/secure/project';
const beach = '5b2c0f2e-1c51-4f0f-9a43-0d7d2f3a9b10';
const copyOfBeach = `${beach}_____${'a'.repeat(8)}-0000-4000-8000-000000000000`;

let shop: TestShop;
let session: string;
let picture: Buffer;

before(async () => {
  shop = await TestShop.open();
  session = shop.signIn();
  const blue = { width: 1600, height: 1200, channels: 3, background: '#3366aa' } as const;
  picture = await sharp({ create: blue }).jpeg().toBuffer();
});
after(() => shop.close());

const post = (url: string, payload?: object) => shop.ask({ method: 'POST', url, session, payload });

async function order(model: ProjectModel) {
  const created = await post(`${root}/createShoppingCartProject`, model);
  const { id } = created.json<ProjectModel>();
  return { id, missing: await missingOf(id) };
}

async function missingOf(projectId: string): Promise<MissingResource[]> {
  return (await shop.ask({ url: `${root}/${projectId}/resources/missing`, session })).json();
}

async function uploadAddress(projectId: string, resourceId: string, contentLength: number) {
  const url = `${root}/${projectId}/resources/requestUploadUrlsBulkV2`;
  const response = await post(url, [{ resourceId, contentLength }]);
  return new URL(response.json<{ url: string }[]>()[0]?.url ?? '').pathname;
}

const put = (url: string, payload: Buffer) =>
  shop.ask({ method: 'PUT', url, payload, headers: { 'content-type': 'image/jpeg' } });

const confirm = (resourceId: string) =>
  post(`${root}/resources/${encodeURIComponent(resourceId)}/confirmUpload?quality=90&resolution=1`);

const photo = { id: beach, url: '/DCIM/beach.jpg', size: [1600, 1200], frame: [80, 60] } as const;

test('a photo is asked for once, in the size of its frame, and then shown in its own proportions', async () => {
  const { id, missing } = await order(cardWith([photo]));
  assert.deepEqual(missing, [
    {
      resourceId: beach,
      originalResourceRequired: false,
      requiredHorizontalResolution: 800,
      requiredVerticalResolution: 600,
    },
  ]);
  const address = await uploadAddress(id, beach, picture.length);
  assert.equal((await put(address, picture)).statusCode, 204);
  assert.equal((await confirm(beach)).statusCode, 204);
  assert.equal(
    (await confirm(beach)).statusCode,
    204,
    'an answer that got lost is asked for again',
  );
  assert.deepEqual((await order(cardWith([photo]))).missing, []);

  const copied = await order(cardWith([{ id: copyOfBeach }]));
  assert.deepEqual(copied.missing, [], 'the shop knows the copy by its base');
  const rows = await post(`${root}/${copied.id}/resources/scaled/downloadUrls/all`, [copyOfBeach]);
  const scaled =
    rows.json<{ resourceId: string; url: string; imageWidth: number; imageHeight: number }[]>();
  assert.ok(scaled.length > 1);
  for (const { resourceId, url, imageWidth, imageHeight } of scaled) {
    assert.equal(resourceId, copyOfBeach);
    const { pathname, search } = new URL(url);
    const { rawPayload } = await shop.ask({ url: pathname + search });
    const { width, height } = await sharp(rawPayload).metadata();
    assert.deepEqual([width, height], [imageWidth, imageHeight]);
  }
});

test('photos stay with their customer when the project is gone that brought them', async () => {
  const url = `${root}/gone/resources/scaled/downloadUrls/all`;
  const countFor = async (asking: string) => {
    const response = await shop.ask({ method: 'POST', url, session: asking, payload: [beach] });
    return response.json<unknown[]>().length;
  };
  assert.ok((await countFor(session)) > 0);
  assert.equal(await countFor(shop.signIn(1)), 0);
});

function cardOf(html: string): ProjectModel {
  const text = { id: 'title', type: 'richTextProjectResource', html };
  const framePlacement = { width: 40, height: 10 };
  const pageResources = [{ id: 'place of title', resourceId: 'title', framePlacement }];
  return cardWith([], { resources: [text], pageResources, pages: [] });
}

const addToCart = (id: string) => post(`${root}/${id}/addToCart?quantity=1`);

test('two orders keep their own picture of a text, also when they are uploaded together', async () => {
  const orders = [await order(cardOf('<p>Für Oma</p>')), await order(cardOf('<p>Für Opa</p>'))];
  for (const { id } of orders) {
    const address = await uploadAddress(id, 'title', picture.length);
    assert.equal((await put(address, picture)).statusCode, 204);
  }
  // Either may be the first to confirm, and goes into the cart at once.
  assert.equal((await confirm('title')).statusCode, 204);
  for (const { id } of orders) assert.deepEqual(await missingOf(id), []);
  assert.equal((await confirm('title')).statusCode, 204);
});

test('no order comes into the cart without a picture, though an earlier one has the same id', async () => {
  const { id } = await order(cardOf('<p>Für alle</p>'));
  const send = async (content: Buffer) => {
    await put(await uploadAddress(id, 'title', content.length), content);
    return (await confirm('title')).statusCode;
  };
  const letter = Buffer.from('Liebe Oma');
  assert.equal(await send(letter), 400);
  assert.equal((await confirm('title')).statusCode, 404, 'what was refused is sent again');

  const address = await uploadAddress(id, 'title', picture.length);
  await put(address, picture);
  rmSync(join(shop.shop.settings.dataFolder, address));
  assert.equal((await confirm('title')).statusCode, 404, 'what was lost is sent again');
  assert.equal(codeOf(await addToCart(id)), 'hub.pictureMissing');

  assert.equal(await send(picture), 204);
  assert.equal((await addToCart(id)).statusCode, 204);
});

test('a shop that ended while it confirmed a picture takes up where it was', async () => {
  const { id } = await order(cardOf('<p>Für dich</p>'));
  const address = await uploadAddress(id, 'title', picture.length);
  await put(address, picture);
  await shop.shop.photoFiles.keep(basename(address));
  assert.equal((await missingOf(id)).length, 1);
  assert.equal((await confirm('title')).statusCode, 204);
  assert.deepEqual(await missingOf(id), []);
});

test('a copied photo is asked for where the shop lacks it for this customer', async () => {
  const id = `${randomUUID()}_____${randomUUID()}`;
  const { id: copy, missing } = await order(cardWith([{ ...photo, id }]));
  assert.deepEqual(
    missing.map(({ resourceId }) => resourceId),
    [id],
  );
  await put(await uploadAddress(copy, id, picture.length), picture);
  assert.equal((await confirm(id)).statusCode, 204);
  assert.equal((await addToCart(copy)).statusCode, 204);
});

test('a photo that is only smaller than asked for does not bar an order', async () => {
  const { id } = await order(cardWith([{ ...photo, id: 'pond' }]));
  const small = await sharp(picture).resize(300).toBuffer();
  await put(await uploadAddress(id, 'pond', small.length), small);
  await confirm('pond');
  assert.equal((await missingOf(id)).length, 1);
  assert.equal((await addToCart(id)).statusCode, 204);
});

test('a small copy for an order does not take the place of the whole photo', async () => {
  const orders = [
    await order(cardWith([{ ...photo, id: 'lake' }])),
    await order(cardWith([{ ...photo, id: 'lake' }])),
  ];
  const pictures = [picture, await sharp(picture).resize(900).toBuffer()];
  for (const [index, { id }] of orders.entries()) {
    const sent = pictures[index] ?? picture;
    await put(await uploadAddress(id, 'lake', sent.length), sent);
    assert.equal((await confirm('lake')).statusCode, 204);
  }
  const large = cardWith([{ ...photo, id: 'lake', frame: [160, 120] }]);
  assert.deepEqual((await order(large)).missing, []);
});

test('a picture of another size than announced leaves nothing behind', async () => {
  const { id } = await order(cardWith([{ ...photo, id: 'other' }]));
  for (const announced of [picture.length - 1, picture.length + 1]) {
    const response = await put(await uploadAddress(id, 'other', announced), picture);
    assert.equal(response.statusCode, 400);
    assert.equal(codeOf(response), 'projectResource.invalidSize');
  }
  assert.equal((await confirm('other')).statusCode, 404);
  assert.deepEqual(readdirSync(join(shop.shop.settings.dataFolder, 'uploads')), []);
});

test('what is no picture, or half of one, is not taken for a photo', async () => {
  const halfPicture = picture.subarray(0, picture.length / 2);
  for (const content of [Buffer.from('Liebe Oma'), halfPicture]) {
    const { id } = await order(cardWith([{ ...photo, id: 'letter' }]));
    await put(await uploadAddress(id, 'letter', content.length), content);
    assert.equal(codeOf(await confirm('letter')), 'projectResource.invalidPicture');
    assert.equal((await order(cardWith([{ ...photo, id: 'letter' }]))).missing.length, 1);
  }
});

test('a photo that lacks only the mark at its end is taken and shown', async () => {
  const { id } = await order(cardWith([{ ...photo, id: 'endless' }]));
  const endless = picture.subarray(0, -2);
  await put(await uploadAddress(id, 'endless', endless.length), endless);
  assert.equal((await confirm('endless')).statusCode, 204);
  const rows = await post(`${root}/${id}/resources/scaled/downloadUrls/all`, ['endless']);
  const { pathname, search } = new URL(rows.json<{ url: string }[]>()[0]?.url ?? '');
  assert.equal((await shop.ask({ url: pathname + search })).statusCode, 200);
});

test('a picture that is sent or confirmed twice at once is kept', async () => {
  const { id } = await order(cardWith([{ ...photo, id: 'hasty' }]));
  const address = await uploadAddress(id, 'hasty', picture.length);
  await put(address, picture);
  const [first, second] = await Promise.all([
    confirm('hasty'),
    confirm('hasty'),
    put(address, picture),
  ]);
  assert.deepEqual([first.statusCode, second.statusCode], [204, 204]);
  assert.deepEqual(await missingOf(id), []);
});

test('only missing pictures can be uploaded', async () => {
  const { id } = await order(cardWith([photo]));
  const url = `${root}/${id}/resource/anything/uploadV2?contentLength=10`;
  assert.equal((await shop.ask({ url, session })).statusCode, 404);
});

test('addresses without permission never ask to sign in', async () => {
  const requests = [
    put('/uploads/made-up', picture),
    shop.ask({ url: '/photos/aa.jpg/480?until=1&key=made-up' }),
    shop.ask({ url: `/photos/aa.jpg/480?until=${Date.now() + 1e6}&key=made-up` }),
  ];
  for (const response of await Promise.all(requests)) assert.equal(response.statusCode, 403);
});

test('products that are gone or resting are refused by name', async () => {
  const gone = await post(`${root}/createShoppingCartProject`, cardWith([], { productKey: 'OLD' }));
  assert.equal(codeOf(gone), 'product.notFound');
  shop.shop.changeSwitches({ products: { CARD: { availability: 'INACTIVE' } } });
  const resting = await post(`${root}/createShoppingCartProject`, cardWith([]));
  shop.shop.changeSwitches({ products: {} });
  assert.equal(codeOf(resting), 'product.notAvailable');
});

test('a print that nobody orders may be of any product', async () => {
  const prints = ['PRINT', 'OLD'].map((productKey) => ({
    resource: { id: 'place of beach', resourceId: 'beach' },
    bounds: { width: 150, height: 100 },
    isSelected: productKey === 'PRINT',
    productKey,
    productVariantKey: `${productKey}_small`,
    quantity: 1,
  }));
  const order = { type: 'photos', productKey: 'PRINT', photos: prints } as const;
  const model = cardWith([photo], order);
  const accepted = await post(`${root}/createShoppingCartProject`, model);
  assert.equal(accepted.statusCode, 200);

  const photos = prints.map((print) => ({ ...print, isSelected: true }));
  const refused = await post(`${root}/createShoppingCartProject`, { ...model, photos });
  assert.equal(codeOf(refused), 'product.notFound');
});
