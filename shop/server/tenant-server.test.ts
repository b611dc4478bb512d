import assert from 'node:assert/strict';
import { test } from 'node:test';
import { cardWith } from '../testing/sample-project.ts';
import { TestShop } from '../testing/test-shop.ts';

test('only customers with their projects, and the control page, may send much', async (t) => {
  const shop = await TestShop.open();
  t.after(() => shop.close());
  const session = shop.signIn();
  const payload = cardWith([], { name: 'Sommer'.repeat(20_000) });
  const statusOf = async (url: string) =>
    (await shop.ask({ method: 'POST', url, session, payload })).statusCode;
  assert.equal(await statusOf('/login'), 413);
  assert.equal(await statusOf('/api/public/setMeACookie'), 413);
  assert.equal(await statusOf('/api/secure/project/createShoppingCartProject'), 200);
  assert.notEqual(await statusOf('/control/api'), 413);
});
