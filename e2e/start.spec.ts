import { expect as expectSoon, type Page, type Route, test } from '@playwright/test';
import { buildIsKept, phone, tap, test as startedTest } from './started-device.ts';

/**
 * Whole roads from an empty device into the shop. What goes wrong here goes wrong for one page
 * only, on its way to the shop, so that the roads can run side by side.
 */
test.setTimeout(240_000);

/** A download takes its time, more so beside others. */
const expect = expectSoon.configure({ timeout: 120_000 });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name });
const dashboard = (page: Page) => page.getByText('Fotobücher').first();

async function chooseCountry(page: Page, name = 'Österreich'): Promise<void> {
  await page.goto('/');
  await button(page, name).click();
}

async function enterAustria(page: Page): Promise<void> {
  await chooseCountry(page);
  await button(page, 'Alles erlauben').click();
}

const resourceFiles = /\/api\/public\/resource\/(?!all\/)/;
const resourceList = /\/resource\/all\/latest\/versionInfo/;

test.describe('by touch', () => {
  test.use(phone);

  test('leads a new device into the shop, and every later start too', async ({ page, context }) => {
    const { promise: isProgressSeen, resolve: goOn } = Promise.withResolvers<undefined>();
    const holdBack = (route: Route) => isProgressSeen.then(() => route.continue());
    await page.route(resourceFiles, holdBack, { times: 1 });
    await page.goto('/');
    await tap(button(page, 'Österreich'));
    await tap(button(page, 'Selbst auswählen'));
    await tap(button(page, 'OK'));

    const progress = page.getByRole('progressbar');
    const percent = async () => Number(await progress.getAttribute('aria-valuenow'));
    await expect.poll(percent).toBeGreaterThan(5);
    expect(await percent()).toBeLessThan(100);
    goOn(undefined);
    await expect(dashboard(page)).toBeVisible();

    await page.reload();
    await expect(dashboard(page)).toBeVisible();

    await buildIsKept(page);
    await context.setOffline(true);
    await page.reload();
    await expect(dashboard(page)).toBeVisible();
  });
});

test('offers another try when the application itself did not arrive', async ({ page }) => {
  await page.route('**/main-*.js', (route) => route.abort(), { times: 1 });
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByRole('link', { name: 'Noch einmal laden' }).click();
  await expect(button(page, 'Österreich')).toBeVisible();
});

test('stays on the welcome until the first screen comes, or says that it did not', async ({
  page,
}) => {
  const { promise: countriesAsked, resolve: onCountriesAsked } = Promise.withResolvers<Route>();
  await page.route('**/chunk-*.js', async (route) => {
    const response = await route.fetch();
    if ((await response.text()).includes('lv-tenant-selection')) onCountriesAsked(route);
    else await route.fulfill({ response });
  });
  await page.goto('/');
  const countries = await countriesAsked;
  await expect(page.getByRole('status', { name: 'Velmora' })).toBeVisible();

  await countries.abort();
  await expect(page.getByText('Das hat nicht geklappt')).toBeVisible();
  await page.unrouteAll({ behavior: 'wait' });
  await button(page, 'Noch einmal versuchen').click();
  await expect(button(page, 'Österreich')).toBeVisible();
});

test('gives the country up with a download that is declined or cancelled', async ({ page }) => {
  await page.route(resourceList, makeLarge);
  await enterAustria(page);
  await expect(page.getByText(/\(\d+,\d\d MB\)/)).toBeVisible();
  await button(page, 'Abbrechen').click();
  await expect(button(page, 'Deutschland')).toBeVisible();
  await page.unroute(resourceList);

  await button(page, 'Österreich').click();
  await button(page, 'Download abbrechen').click();
  await button(page, 'Weiter laden').click();
  await button(page, 'Download abbrechen').click();
  const question = dialog(page, 'Download wirklich abbrechen?');
  await question.getByRole('button', { name: 'Download abbrechen' }).click();
  await expect(button(page, 'Deutschland')).toBeVisible();
});

/** Devices ask before they download 5 MiB. */
async function makeLarge(route: Route): Promise<void> {
  const response = await route.fetch();
  const text = await response.text();
  await route.fulfill({ response, body: text.replace(/"size":\d+/g, '"size":4000000') });
}

test('goes on where a connection or the room on the device was missing', async ({
  page,
  context,
}) => {
  await page.goto('/');
  await expect(button(page, 'Österreich')).toBeVisible();
  const device = await context.newCDPSession(page);
  const { origin } = new URL(page.url());
  await device.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 1 });
  await button(page, 'Österreich').click();
  await expect(dialog(page, 'Zu wenig Speicherplatz')).toBeVisible();
  await device.send('Storage.overrideQuotaForOrigin', { origin });
  await button(page, 'Noch einmal versuchen').click();

  await expect(button(page, 'Alles erlauben')).toBeVisible();
  await context.setOffline(true);
  await button(page, 'Alles erlauben').click();
  await expect(dialog(page, 'Keine Internetverbindung')).toBeVisible();

  await device.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 1_000_000 });
  await context.setOffline(false);
  await button(page, 'Noch einmal versuchen').click();
  await expect(dialog(page, 'Zu wenig Speicherplatz')).toBeVisible();

  await device.send('Storage.overrideQuotaForOrigin', { origin });
  await button(page, 'Noch einmal versuchen').click();
  await expect(dashboard(page)).toBeVisible();
});

test('waits for a shop that goes away half-way', async ({ page }) => {
  let filesLeft = 10;
  await page.route(resourceFiles, (route) =>
    filesLeft-- > 0 ? route.continue() : route.abort('connectionrefused'),
  );
  await enterAustria(page);
  await expect(dialog(page, 'Keine Internetverbindung')).toBeVisible();

  await page.unroute(resourceFiles);
  await button(page, 'Noch einmal versuchen').click();
  await expect(dashboard(page)).toBeVisible();

  await page.route('**/api/public/versionCheck', refuseVersion);
  await page.reload();
  await expect(dialog(page, 'Zeit für ein Update')).toBeVisible();
});

startedTest('opens as before when the shop answers nonsense', async ({ page }) => {
  const empty = { resourceId: 'all', version: '2', mimeType: '', checksum: '', children: [] };
  const headers = { 'access-control-allow-origin': '*' };
  for (const json of [null, empty]) {
    await page.route(resourceList, (route) => route.fulfill({ json, headers }), { times: 1 });
    await page.reload();
    await expect(dashboard(page)).toBeVisible();
  }
});

test('starts whole after the tab was killed in the middle of the download', async ({
  page,
  context,
}) => {
  let filesLeft = 10;
  const isCut = new Promise<void>((resolve) => {
    void page.route(resourceFiles, (route) => (filesLeft-- > 0 ? route.continue() : resolve()));
  });
  await page.goto('/');
  // What a browser was keeping when its tab died may stay locked until the browser ends.
  await buildIsKept(page);
  await enterAustria(page);
  await isCut;
  await page.goto('chrome://crash').catch(() => undefined);
  await page.close();

  const laterPage = await context.newPage();
  await laterPage.goto('/');
  await expect(dashboard(laterPage)).toBeVisible();
  await context.setOffline(true);
  await laterPage.reload();
  await expect(dashboard(laterPage)).toBeVisible();
});

test('lets a customer in who has to make room first', async ({ page, context }) => {
  await enterAustria(page);
  await expect(dashboard(page)).toBeVisible();
  await button(page, 'Fotos und Speicher dieses Geräts').click();
  const choosing = page.waitForEvent('filechooser');
  await button(page, 'Fotos auswählen').click();
  await (await choosing).setFiles('src/assets/default-download-background.jpg');
  await expect(page.locator('dialog.sheet')).toBeHidden();
  const device = await context.newCDPSession(page);
  const { origin } = new URL(page.url());
  const { usage } = await device.send('Storage.getUsageAndQuota', { origin });
  await device.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: usage });

  await page.reload();
  await expect(dashboard(page)).toBeVisible();
  await button(page, 'Fotos und Speicher dieses Geräts').click();
  await button(page, 'Album Kamera entfernen').click();
  await button(page, 'Wirklich entfernen?').click();
  await expect(page.getByText('Fotos: 1')).toBeHidden();

  await page.reload();
  await button(page, 'Fotos und Speicher dieses Geräts').click();
  await expect(button(page, 'Fotos auswählen')).toBeVisible();
  await expect(page.getByText('Fotos: 1')).toBeHidden();
});

test('takes nobody along into another country', async ({ page }) => {
  await enterAustria(page);
  await expect(dashboard(page)).toBeVisible();
  const shopWindow = page.waitForEvent('popup');
  await button(page, 'Anmelden').click();
  await (await shopWindow).getByRole('button', { name: 'Als Mara anmelden' }).click();
  await expect(button(page, 'Abmelden')).toBeVisible();

  await button(page, 'Einstellungen').click();
  await button(page, 'Land wählen').click();
  await expect(button(page, 'Österreich')).toBeDisabled();
  await button(page, 'Česká republika').click();

  await expect(button(page, 'Přihlásit se')).toBeVisible();
  await expect(page.getByText('Fotoknihy').first()).toBeVisible();
});

const refuseVersion = (route: Route): Promise<void> =>
  route.fulfill({
    status: 400,
    headers: { 'access-control-allow-origin': '*' },
    json: { globalErrors: [{ code: 'client.VersionNotSupported' }] },
  });
