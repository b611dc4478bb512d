import { expect, type Page, type Route } from '@playwright/test';
import { makeBook } from './new-project.ts';
import { test } from './started-device.ts';

test.setTimeout(600_000);
test.use({ samplePhotos: true });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

async function signIn(page: Page, customer: string): Promise<void> {
  const opened = page.waitForEvent('popup');
  await page.getByRole('dialog').getByRole('button', { name: 'Anmelden' }).click();
  await (await opened).getByRole('button', { name: `Als ${customer} anmelden` }).click();
}

/** Answers the questions between the cart button and the upload. */
async function order(page: Page, customer: string): Promise<void> {
  await button(page, 'In den Warenkorb').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Weiter' }).click();
  await signIn(page, customer);
  await page.getByRole('dialog').getByRole('button', { name: 'Speichern' }).click();
}

/** The page of the shop's cart, which opens by itself. */
async function expectOneBookFor(cart: Page, price: string): Promise<void> {
  await expect(cart.getByRole('heading', { name: 'Mein Projekt' })).toHaveCount(1);
  await expect(cart.getByText(price).last()).toBeVisible();
}

const priceOf = async (page: Page): Promise<string> =>
  /\d+,\d\d/.exec(await page.locator('lv-project-price-details-link').innerText())?.[0] ?? '';

test('a book goes into the cart for the price that was shown, and is closed', async ({ page }) => {
  await makeBook(page);
  const price = await priceOf(page);
  await order(page, 'Mara');
  await expectOneBookFor(await page.waitForEvent('popup', { timeout: 120_000 }), price);
  await expect(page.locator('lv-category-selection-page')).toBeVisible();
});

const resourceOf = (route: Route): string =>
  /\/resources?\/([^/]+)\//.exec(route.request().url())?.[1] ?? '';

test('it gets there once, whatever breaks on the way', async ({ page }) => {
  const confirmed = new Set<string>();
  const sentAgain: string[] = [];
  let [breaks, isReloaded, hasLostAnswer] = [3, false, false];
  let endedSession: string | undefined;

  await page.route('**/uploads/*', (route) =>
    breaks-- > 0 ? route.abort('connectionreset') : route.continue(),
  );
  await page.route('**/uploadV2?*', (route) => {
    if (confirmed.has(resourceOf(route))) sentAgain.push(resourceOf(route));
    return route.continue();
  });
  await page.route('**/confirmUpload?*', async (route) => {
    const session = route.request().headers()['x-authentication'];
    if (confirmed.size === 4) endedSession ??= session;
    if (session === endedSession) {
      return route.fulfill({ status: 401, headers: { 'access-control-allow-origin': '*' } });
    }
    // The rest waits for a page that is gone by then.
    if (confirmed.size >= 8 && !isReloaded) return;
    await route.continue();
    confirmed.add(resourceOf(route));
  });
  await page.route('**/addToCart?*', async (route) => {
    if (hasLostAnswer) return route.continue();
    hasLostAnswer = true;
    await route.fetch();
    await route.abort('connectionreset');
  });
  page.on('dialog', (question) => void question.accept());

  await makeBook(page);
  const price = await priceOf(page);
  await order(page, 'Jonas');
  await expect(page.getByRole('dialog', { name: 'Bitte melde dich an' })).toBeVisible({
    timeout: 120_000,
  });
  await signIn(page, 'Jonas');
  await expect.poll(() => confirmed.size, { timeout: 120_000 }).toBeGreaterThanOrEqual(8);

  const cart = page.waitForEvent('popup', { timeout: 300_000 });
  isReloaded = true;
  await page.reload();
  await expectOneBookFor(await cart, price);
  expect(sentAgain).toEqual([]);
});
