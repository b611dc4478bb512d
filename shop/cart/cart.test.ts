import assert from 'node:assert/strict';
import { after, before, beforeEach, test } from 'node:test';
import type { ProjectModel } from '../projects/project-model.ts';
import { tenantServer } from '../server/tenant-server.ts';
import { cardWith } from '../testing/sample-project.ts';
import { codeOf, TestShop } from '../testing/test-shop.ts';
import { cartOf, cartTotal } from './cart.ts';
import { ordersOf } from './orders.ts';

const root = '/api/secure/project';

let shop: TestShop;
let session: string;

before(async () => {
  shop = await TestShop.open();
  session = shop.signIn();
  shop.shop.database.run`
    insert into photos values (${customer().id}, 'a', '', 400, 300, 'beach.jpg')`;
});
after(() => shop.close());
beforeEach(() => {
  shop.shop.database.run`delete from cart_lines`;
  shop.shop.database.run`delete from orders`;
  session = shop.signIn();
});

const post = (url: string, payload?: object) => shop.ask({ method: 'POST', url, session, payload });

const createCopy = (model: ProjectModel) => post(`${root}/createShoppingCartProject`, model);

async function addToCart(model: ProjectModel) {
  const created = await createCopy(model);
  return post(`${root}/${created.json<ProjectModel>().id}/addToCart?quantity=1`);
}

function customer() {
  const found = shop.tenant('AT').sessions.customerOf(session, 'app');
  assert.ok(found);
  return found;
}

const cart = () => cartOf(shop.tenant('AT'), customer());

const prints = (...quantities: readonly (readonly [variant: string, quantity: number])[]) => {
  const [place] = cardWith([{ id: 'a' }]).pageResources ?? [];
  assert.ok(place);
  const photos = quantities.map(([productVariantKey, quantity]) => ({
    resource: place,
    bounds: { width: 100, height: 150 },
    isSelected: true,
    productKey: 'PRINT',
    productVariantKey,
    quantity,
  }));
  return cardWith([{ id: 'a' }], { type: 'photos', productKey: 'PRINT', photos });
};

test('prints cost by format and number, and a promotion counts', async () => {
  await addToCart(prints(['PRINT_small', 3], ['PRINT_large', 2], ['PRINT_small', 4]));
  const [entry] = cart();
  assert.deepEqual(
    entry?.lines.map(({ quantity, total }) => [quantity, total]),
    [
      [7, 1.4],
      [2, 0.8],
    ],
  );
  assert.equal(cartTotal(cart()), 2.2);
});

test('prints are shown by their first photo', async () => {
  await addToCart(prints(['PRINT_small', 1]));
  assert.ok(cart()[0]?.previewUrl);
});

test('an add-on is paid with each copy', async () => {
  await addToCart(cardWith([], { selectedAddOns: [{ addOnOptionProductKey: 'GOLD' }] }));
  await sendForm({ action: 'change', ...typed('3') });
  assert.equal(cartTotal(cart()), 13.5);
});

test('what has long lain in the cart can still be taken out', async () => {
  await addToCart(cardWith([]));
  const projectId = cart()[0]?.projectId ?? '';
  shop.shop.database.run`update projects set expires_at = 0 where id = ${projectId}`;
  const answer = await shop.ask({ method: 'DELETE', url: `${root}/${projectId}`, session });
  assert.deepEqual([answer.statusCode, cart().length], [204, 0]);
});

/** Answers the address of the page that follows. */
async function sendForm(fields: Readonly<Record<string, string>>): Promise<string> {
  const token = shop.tenant('AT').sessions.openPage(customer());
  const payload = new URLSearchParams({ ...fields, access_token: token }).toString();
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  const answer = await shop.ask({ method: 'POST', url: '/checkout', payload, headers });
  return answer.headers.location ?? '';
}

const pageAt = async (url: string) => (await shop.ask({ url })).payload;

/** What the form sends when another quantity is typed for the only project in the cart. */
function typed(quantity: string, shown = '1') {
  const projectId = cart()[0]?.projectId;
  return { [`quantity-${projectId}`]: quantity, [`shown-${projectId}`]: shown };
}

function shownCart(parameters = ''): Promise<string> {
  const token = shop.tenant('AT').sessions.openPage(customer());
  return pageAt(`/checkout?access_token=${token}${parameters}`);
}

const sealOn = (shown: string) => /name="seal" value="(\w+)"/.exec(shown)?.[1] ?? '';
const sealOnPage = async () => sealOn(await shownCart());
const orders = () => ordersOf(shop.tenant('AT'), customer());
const totals = () => orders().map(({ total }) => total);

test('a typed quantity is ordered after its sum was shown', async () => {
  await addToCart(cardWith([]));
  const seal = await sealOnPage();
  const payload = await pageAt(await sendForm({ action: 'order', seal, ...typed('3') }));
  assert.ok(payload.includes('kostet alles zusammen 9,00'));
  assert.deepEqual(totals(), []);
  await sendForm({ action: 'order', seal: sealOn(payload), ...typed('3', '3') });
  assert.deepEqual(totals(), [9]);
});

test('a page that was left open brings back no earlier quantity', async () => {
  await addToCart(cardWith([]));
  const stale = { action: 'order', seal: await sealOnPage(), ...typed('1') };
  await sendForm({ action: 'change', ...typed('3') });
  await sendForm(stale);
  assert.equal(cart()[0]?.quantity, 3);
});

for (const availability of ['INACTIVE', 'WITHDRAWN'] as const) {
  test(`what the shop no longer sells stays in the cart, unpaid: ${availability}`, async (t) => {
    t.after(() => shop.shop.changeSwitches({ products: {} }));
    await addToCart(cardWith([], { name: 'Karte' }));
    await addToCart(prints(['PRINT_small', 1]));
    const { id } = (await createCopy(cardWith([]))).json<ProjectModel>();
    const seal = await sealOnPage();
    shop.shop.changeSwitches({ products: { CARD: { availability } } });
    const refused = await post(`${root}/${id}/addToCart?quantity=1`);
    assert.equal(codeOf(refused), 'hub.productInactive');

    await sendForm({ action: 'order', seal });
    assert.deepEqual(totals(), [], 'another sum is shown first');
    await sendForm({ action: 'order', seal: await sealOnPage() });
    assert.deepEqual(totals(), [0.2]);
    assert.deepEqual(
      cart().map(({ name, total }) => [name, total]),
      [['Karte', 0]],
    );
    assert.ok(!(await shownCart()).includes('value="order"'));
    shop.shop.changeSwitches({ products: {} });
    assert.equal(cartTotal(cart()), 3);
  });
}

test('amounts are written as in the application', async () => {
  await addToCart(prints(['PRINT_small', 999], ['PRINT_small', 999], ['PRINT_large', 999]));
  await sendForm({ action: 'change', ...typed('10') });
  assert.ok((await shownCart()).includes('7.992,00\u00a0€'));
});

test('a project that lies in the cart twice says when it was put in', async () => {
  const times = async () => (await shownCart()).split('Hinzugefügt am').length - 1;
  await addToCart(cardWith([], { name: 'Karte' }));
  await addToCart(cardWith([]));
  assert.equal(await times(), 0);
  await addToCart(cardWith([]));
  assert.equal(await times(), 2);
});

test('only the cart that was shown is ordered, and only once', async () => {
  await addToCart(cardWith([]));
  const seal = await sealOnPage();
  await addToCart(cardWith([]));
  const refused = await sendForm({ action: 'order', seal });
  assert.ok((await pageAt(refused)).includes('inzwischen geändert'));
  assert.deepEqual(totals(), []);

  const fresh = await sealOnPage();
  for (const click of ['first', 'second']) {
    const thanks = await pageAt(await sendForm({ action: 'order', seal: fresh }));
    assert.ok(thanks.includes(`Bestellung Nr. ${orders()[0]?.number}`), `${click} click`);
  }
  assert.deepEqual(
    orders().map(({ total, entries }) => [total, entries.length]),
    [[6, 2]],
  );
  assert.deepEqual(cart(), []);
  assert.ok(!(await pageAt(refused)).includes('inzwischen geändert'), 'nothing is left to look at');
});

test('customers are thanked for their own orders only, as often as they look', async () => {
  await addToCart(cardWith([]));
  const thanks = await sendForm({ action: 'order', seal: await sealOnPage() });
  const number = orders()[0]?.number;
  const isThanked = (payload: string) => payload.includes(`Bestellung Nr. ${number}`);
  for (const look of ['first', 'second']) assert.ok(isThanked(await pageAt(thanks)), look);

  assert.ok((await shownCart('&order=999')).includes('Dein Warenkorb ist leer'));
  const signedOut = await pageAt(`/checkout?order=${number}`);
  assert.ok(signedOut.includes('name="next" value="profile"'), 'signing in leads to the orders');
  session = shop.signIn(1);
  assert.ok((await shownCart(`&order=${number}`)).includes('Dein Warenkorb ist leer'));
});

const cheats: Readonly<Record<string, ProjectModel>> = {
  'a format of another product': prints(['GOLD', 1]),
  'a card that calls itself prints': cardWith([], { type: 'photos', photos: [] }),
  'a card that is paid as one print': { ...prints(['PRINT_small', 1]), productKey: 'CARD' },
  'prints that call themselves a card': cardWith([], { productKey: 'PRINT' }),
  'more pages than the format has': cardWith([], {
    productKey: 'BOOKLET',
    productVariantKey: 'BOOKLET_2',
    pages: [{}, {}, {}],
  }),
  'more pages than a product without formats has': cardWith([], { pages: [{}, {}] }),
};

test('what is not sold like this gets no copy for the cart', async () => {
  for (const [cheat, model] of Object.entries(cheats)) {
    const response = await createCopy(model);
    assert.equal(codeOf(response), 'product.notAvailable', cheat);
  }
});

test('a project with an add-on that is not sold with it could be ordered without', async () => {
  const selectedAddOns = [{ addOnOptionProductKey: 'PRINT_small' }];
  assert.equal(codeOf(await createCopy(cardWith([], { selectedAddOns }))), 'addOn.notAvailable');
});

test('a copy that is no longer sold stays out of the cart, one in the cart can be read', async () => {
  await addToCart(cardWith([]));
  const copy = (await createCopy(cardWith([]))).json<ProjectModel>();
  shop.shop.database.run`update projects set model = json_set(model, '$.productKey', 'FORMER')`;
  const response = await post(`${root}/${copy.id}/addToCart?quantity=1`);
  assert.equal(codeOf(response), 'hub.productInactive');
  assert.equal(cart().length, 1);
});

test('a copy that is taken back leaves the cart, but not the orders', async () => {
  await addToCart(cardWith([]));
  const [entry] = cart();
  const url = `${root}/${entry?.projectId}`;
  assert.equal((await shop.ask({ method: 'DELETE', url, session })).statusCode, 204);
  assert.deepEqual(cart(), []);
  assert.equal((await post(`${url}/addToCart?quantity=1`)).statusCode, 204);
});

test('a copy that has been ordered stays out of the cart, a new one does not', async () => {
  await addToCart(cardWith([]));
  const url = `${root}/${cart()[0]?.projectId}/addToCart?quantity=1`;
  await sendForm({ action: 'order', seal: await sealOnPage() });
  const response = await post(url);
  assert.deepEqual([response.statusCode, codeOf(response)], [409, 'hub.projectOrdered']);
  assert.deepEqual(cart(), []);
  assert.equal((await addToCart(cardWith([]))).statusCode, 204);
});

test('a name is text, whatever stands in it', async () => {
  await addToCart(cardWith([], { name: '<script>alert("Oma")</script>' }));
  const token = shop.tenant('AT').sessions.openPage(customer());
  const { payload } = await shop.ask({ url: `/checkout?access_token=${token}` });
  assert.ok(payload.includes('&lt;script&gt;alert(&quot;Oma&quot;)'));
  assert.ok(!payload.includes('<script'));
});

test('the control page can make the cart refuse', async () => {
  shop.shop.changeSwitches({ cartError: 'hub.cartMaxEntries' });
  const response = await addToCart(cardWith([]));
  shop.shop.changeSwitches({ cartError: '' });
  assert.deepEqual([response.statusCode, codeOf(response)], [400, 'hub.cartMaxEntries']);
});

test('an order whose answer was lost can be repeated and is still one', async () => {
  const created = await createCopy(cardWith([]));
  const url = `${root}/${created.json<ProjectModel>().id}/addToCart?quantity=1`;
  const server = tenantServer(shop.tenant('AT'));
  const address = await server.listen({ host: '127.0.0.1', port: 0 });
  const headers = { 'x-authentication': session };
  shop.shop.changeSwitches({ lostAnswer: 'addToCart' });
  await assert.rejects(fetch(address + url, { method: 'POST', headers }));
  shop.shop.changeSwitches({ lostAnswer: '' });
  await server.close();
  assert.equal(cart().length, 1);
  assert.equal((await post(url)).statusCode, 204);
  assert.equal(cart().length, 1);
});
