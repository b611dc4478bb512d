import { expect, type Locator, type Page } from '@playwright/test';
import type { Tenant } from '../shop/content-types.ts';
import { type Press, productsOnOffer, ProductWalk } from './product-walk.ts';
import { type Country, phone, tap, test } from './started-device.ts';

test.setTimeout(240_000);

const tablet = { viewport: { width: 834, height: 1112 }, hasTouch: true };
const desktop = { viewport: { width: 1440, height: 900 } };

const byMouse: Press = (target) => target.click();
const byKeyboard: Press = (target) => target.press('Enter');

async function all(list: Locator): Promise<Locator[]> {
  await expect(list.first()).toBeVisible();
  return list.all();
}

async function visitCategory(walk: ProductWalk): Promise<void> {
  for (const card of await all(walk.cards)) {
    await walk.open(card);
    if (await walk.configuration.isVisible()) await visitProducts(walk);
    else await visitCategory(walk);
    await walk.back();
  }
}

async function visitProducts(walk: ProductWalk, attribute = 0): Promise<void> {
  await walk.checkProduct();
  if (attribute >= (await walk.attributes.count())) return;
  for (const value of await walk.attributes.nth(attribute).getByRole('button').all()) {
    await walk.choose(value);
    await visitProducts(walk, attribute + 1);
  }
}

const customers: readonly (readonly [Country, Tenant, string, object, Press])[] = [
  ['Österreich', 'AT', 'on a phone', phone, tap],
  ['Deutschland', 'DE', 'on a tablet', tablet, tap],
  ['Česká republika', 'CZ', 'with a mouse', desktop, byMouse],
  ['Slovensko', 'SK', 'with the keyboard', desktop, byKeyboard],
];

for (const [country, tenant, means, size, press] of customers) {
  test.describe(`${country}, ${means}`, () => {
    test.use({ ...size, country });

    test('every product is found, configured and priced', async ({ page }) => {
      const walk = new ProductWalk(page, tenant, press);
      await visitCategory(walk);
      expect([...walk.seen].sort()).toEqual(productsOnOffer().sort());
    });
  });
}

/** Numbers from 0 up to 1, the same ones for the same seed. */
function randomNumbers(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
}

test('a wandering customer never meets a wrong price or a dead end', async ({ page }) => {
  const seed = Number(process.env['VELMORA_SEED'] ?? 20260711);
  const failures: string[] = [];
  page.on('pageerror', (error) => failures.push(error.message));
  const walk = new ProductWalk(page, 'AT', byMouse);
  const random = randomNumbers(seed);
  const pick = (list: readonly Locator[]) => list[Math.floor(random() * list.length)];
  const wander = async (): Promise<void> => {
    const isProduct = await walk.configuration.isVisible();
    const targets = await (isProduct ? walk.attributes.getByRole('button') : walk.cards).all();
    const target = pick(targets);
    const mayGoBack = isProduct || (await page.locator('lv-back-button').isVisible());
    if (!target || (mayGoBack && random() < 0.3)) return walk.back();
    if (!isProduct) return walk.open(target);
    await chooseRaisedPrint(page, pick);
    await walk.choose(target);
  };
  for (let step = 0; step < 60; step++) {
    await test.step(`step ${step} of seed ${seed}`, wander);
  }
  expect(failures).toEqual([]);
});

async function chooseRaisedPrint(
  page: Page,
  pick: (options: readonly Locator[]) => Locator | undefined,
): Promise<void> {
  const select = page.locator('lv-raised-print-selector').getByRole('button').first();
  if (!(await select.isVisible())) return;
  await select.click();
  const option = pick(await all(page.getByRole('option')));
  const name = (await option?.innerText())?.split('\n')[0]?.trim() ?? '';
  await option?.click();
  await expect(select).toContainText(name);
}
