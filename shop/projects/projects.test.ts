import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { after, before, beforeEach, test } from 'node:test';
import { control } from '../control/control-actions.ts';
import { cardWith } from '../testing/sample-project.ts';
import { codeOf, TestShop } from '../testing/test-shop.ts';
import type { ProjectModel } from './project-model.ts';
import type { CloudProjectInfo } from './projects.ts';
import { titlePhotoOf } from './title-photo.ts';

const root = '/api/secure/project';

let shop: TestShop;
let session: string;
let projectId: string;

before(async () => void (shop = await TestShop.open()));
after(() => shop.close());

beforeEach(async () => {
  session = shop.signIn();
  const created = await post(`${root}/createEmptyCloudProject`);
  projectId = created.json<{ projectId: string }>().projectId;
});

const post = (url: string, payload?: object) => shop.ask({ method: 'POST', url, session, payload });

const save = (model: ProjectModel, force = false) =>
  shop.ask({
    method: 'PUT',
    url: `${root}/${projectId}/updateCloudProject?force=${force}`,
    session,
    payload: model,
  });

const list = async (as = session) =>
  (await shop.ask({ url: root, session: as })).json<CloudProjectInfo[]>();

test('a saved project comes back as it was, without the paths of the device', async () => {
  const model = cardWith([{ id: 'beach', url: '/DCIM/beach.jpg' }], { customColors: ['#abcdef'] });
  const saved = (await save(model)).json<ProjectModel>();
  const read = await shop.ask({ url: `${root}/${projectId}`, session });
  assert.deepEqual(read.json(), saved);
  assert.deepEqual(saved['customColors'], ['#abcdef']);
  assert.deepEqual(saved.resources, cardWith([{ id: 'beach' }]).resources);
  assert.deepEqual((await list()).filter(({ id }) => id === projectId).length, 1);
});

test('a project that another device saved is only overwritten on request', async () => {
  const first = (await save(cardWith([]))).json<ProjectModel>();
  const second = await save({ ...first, name: 'Von hier' });
  assert.equal(second.statusCode, 200);

  const late = await save({ ...first, name: 'Von dort' });
  assert.equal(late.statusCode, 400);
  assert.equal(codeOf(late), 'project.newerVersionOnServer');

  const forced = await save({ ...first, name: 'Von dort' }, true);
  assert.equal(forced.json<ProjectModel>().name, 'Von dort');
  assert.equal((await save(forced.json())).statusCode, 200);
});

test('a save whose answer was lost is answered again, and changes nothing', async () => {
  const model = cardWith([{ id: 'beach', url: '/DCIM/beach.jpg' }], { contentVersion: 0 });
  const saved = await save(model);
  const repeated = await save(model);
  assert.deepEqual([repeated.statusCode, repeated.json()], [200, saved.json()]);
  assert.equal(codeOf(await save({ ...model, name: 'Von dort' })), 'project.newerVersionOnServer');
});

test('a project that was never saved does not show, and there is nothing to do with it', async () => {
  assert.ok((await list()).every(({ id }) => id !== projectId));
  const requests = [
    ['GET', ''],
    ['GET', '/resources/missing'],
    ['PUT', '/name?projectName=Sommer'],
    ['POST', '/duplicate'],
  ] as const;
  for (const [method, path] of requests) {
    const response = await shop.ask({ method, url: `${root}/${projectId}${path}`, session });
    assert.equal(response.statusCode, 404, `${method} ${path}`);
  }
});

test('a book is shown by the front of its cover, whatever is on the back', () => {
  const photos = [
    { id: 'back', frame: [210, 297], centerX: 105 },
    { id: 'front', frame: [90, 60], centerX: 320 },
    { id: 'behind both', frame: [430, 297], centerX: 215 },
  ] as const;
  const layoutRegions = [
    { layoutRegionId: 'backCover', x: 0 },
    { layoutRegionId: 'frontCover', x: 210 },
  ];
  const cover = { id: 'cover-2', designRegions: [{ layoutRegionSets: [{ layoutRegions }] }] };
  const shownOf = (count: number) => {
    const book = cardWith(photos.slice(0, count));
    const pages = book.pages?.map((page) => ({ ...page, designRegionId: cover.id }));
    return titlePhotoOf({ ...book, pages }, { contentLayouts: [cover] });
  };
  assert.deepEqual([shownOf(2), shownOf(3)], ['front', 'behind both']);
});

test('a copy is a project of its own', async () => {
  await save(cardWith([]));
  const copy = (await post(`${root}/${projectId}/duplicate`)).json<CloudProjectInfo>();
  await shop.ask({ method: 'DELETE', url: `${root}/${projectId}`, session });
  const read = await shop.ask({ url: `${root}/${copy.id}`, session });
  assert.equal(read.json<ProjectModel>().id, copy.id);
  assert.equal((await shop.ask({ url: `${root}/${projectId}`, session })).statusCode, 404);
});

test('copies have names of their own, and none ends in the middle of an emoji', async () => {
  const family = '👨‍👩‍👧';
  const long = `${'x'.repeat(33)}${family}`;
  await save({ ...cardWith([]), name: long });
  const copies = [1, 2].map(() => post(`${root}/${projectId}/duplicate`));
  const names = (await Promise.all(copies)).map((copy) => copy.json<CloudProjectInfo>().name);
  assert.deepEqual(names.toSorted(), [`${'x'.repeat(33)} (2)`, `${'x'.repeat(33)} (3)`]);
  const renamed = await shop.ask({
    method: 'PUT',
    url: `${root}/${projectId}/name?projectName=${encodeURIComponent(`abc${long}`)}`,
    session,
  });
  assert.equal(renamed.json<CloudProjectInfo>().name, `abc${'x'.repeat(33)}`);
});

test('a copy whose answer was lost is made once, and a copy for each request', async () => {
  await save(cardWith([]));
  const copy = async (requestId: string) => {
    const answer = await post(`${root}/${projectId}/duplicate?requestId=${requestId}`);
    return answer.json<CloudProjectInfo>().id;
  };
  const requests = [randomUUID(), randomUUID()];
  const copies = await Promise.all([...requests, ...requests].map(copy));
  assert.deepEqual(copies.slice(2), copies.slice(0, 2));
  assert.equal(new Set(copies).size, 2);
});

test('a project is kept until its time ends, and longer when saved or asked in time', async () => {
  await save(cardWith([]));
  const endAt = (time: number) =>
    shop.shop.database.run`update projects set expires_at = ${time} where id = ${projectId}`;
  const listed = async () => (await list()).find(({ id }) => id === projectId);
  const tomorrow = Date.now() + 86_400_000;
  const extend = () =>
    shop.ask({ method: 'PUT', url: `${root}/${projectId}/extendExpiration`, session });
  for (const prolong of [extend, () => save(cardWith([]), true)]) {
    endAt(tomorrow);
    await prolong();
    assert.ok(Date.parse((await listed())?.expirationDate ?? '') > tomorrow);
  }

  endAt(Date.now() - 1);
  assert.equal(await listed(), undefined);
  assert.equal((await shop.ask({ url: `${root}/${projectId}`, session })).statusCode, 404);
});

test('a new name also stands in the project itself, and no other device takes it back', async () => {
  const open = (await save(cardWith([]))).json<ProjectModel>();
  const projectName = encodeURIComponent('Oma + Opa');
  const url = `${root}/${projectId}/name?projectName=${projectName}`;
  const renamed = await shop.ask({ method: 'PUT', url, session });
  assert.equal(renamed.json<CloudProjectInfo>().name, 'Oma + Opa');
  const read = await shop.ask({ url: `${root}/${projectId}`, session });
  assert.equal(read.json<ProjectModel>().name, 'Oma + Opa');
  assert.equal(codeOf(await save(open)), 'project.newerVersionOnServer');
  assert.equal((await save(read.json())).statusCode, 200);
});

const projectRequests = [
  ['GET', ''],
  ['DELETE', ''],
  ['PUT', '/name?projectName=Meins'],
  ['PUT', '/extendExpiration'],
  ['PUT', '/updateCloudProject?force=true'],
  ['POST', '/duplicate'],
  ['POST', '/resources/createMissing'],
  ['POST', '/resources/requestUploadUrlsBulkV2'],
  ['POST', '/addToCart?quantity=1'],
  ['GET', '/resources/missing'],
  ['GET', '/uploadPreview?content-length=10'],
  ['GET', '/resource/beach/uploadV2?contentLength=10'],
] as const;

test('nobody else reaches a project, whatever they ask for', async () => {
  await save(cardWith([]));
  const strangers = [shop.signIn(1), shop.signIn(0, 'CZ')];
  for (const [index, stranger] of strangers.entries()) {
    const tenant = index === 1 ? 'CZ' : 'AT';
    for (const [method, path] of projectRequests) {
      const payload = /Urls/.test(path) ? [] : cardWith([]);
      const response = await shop.ask({
        method,
        tenant,
        url: `${root}/${projectId}${path}`,
        session: stranger,
        ...(method !== 'GET' && { payload }),
      });
      assert.equal(response.statusCode, 404, `${method} ${path}`);
    }
  }
  assert.equal((await shop.ask({ url: `${root}/${projectId}`, session })).statusCode, 200);
});

const nested = (depth: number): unknown => (depth === 0 ? 1 : [nested(depth - 1)]);

test('a broken project is refused with a reason', async () => {
  const broken = [
    { resources: 'all of them' },
    { contentVersion: 2 ** 53 },
    { deep: nested(2000) },
  ];
  for (const fields of broken) {
    const response = await save({ ...cardWith([]), ...fields } as never);
    assert.equal(response.statusCode, 400);
    assert.equal(codeOf(response), 'request.invalid');
  }
});

test('the highest version of all can be saved over and over, and listed', async () => {
  for (const force of [false, true, true]) {
    const contentVersion = force ? 1 : Number.MAX_SAFE_INTEGER;
    assert.equal((await save(cardWith([], { contentVersion }), force)).statusCode, 200);
    await control(shop.shop, { action: 'newerProject', projectId });
    assert.ok((await list()).some(({ id }) => id === projectId));
  }
});
