import { expect, type Page } from '@playwright/test';
import { phone, test } from './started-device.ts';

test.setTimeout(180_000);

async function stepBack(page: Page): Promise<void> {
  await page.goBack();
  await page.waitForFunction('history.state?.guard');
}

test.describe('on a phone', () => {
  test.use(phone);

  test('the menu leads to every information screen and back', async ({ page, context }) => {
    const openMenu = () => page.getByRole('button', { name: 'Menü' }).click();

    await openMenu();
    await page.getByRole('button', { name: 'Einstellungen' }).click();
    await page.getByRole('button', { name: 'Nutzungsdaten' }).click();
    await page.getByText('Nutzungsstatistik').click();
    await expect(page.getByRole('switch', { name: 'Nutzungsstatistik' })).not.toBeChecked();
    await stepBack(page);
    await stepBack(page);

    await openMenu();
    await page.getByRole('button', { name: 'Rechtliches' }).click();
    await context.setOffline(true);
    await page.getByRole('button', { name: 'Impressum' }).click();
    const retry = page.getByRole('button', { name: 'Noch einmal versuchen' });
    await expect(retry).toBeVisible();
    await context.setOffline(false);
    const opened = context.waitForEvent('page');
    await retry.click();
    await expect((await opened).getByRole('heading', { name: 'Impressum' })).toBeVisible();

    await page.getByRole('button', { name: 'Lizenzen' }).click();
    const angular = page.locator('lv-license-element', { hasText: '@angular/core' });
    await angular.getByRole('button', { name: 'MIT' }).click();
    await expect(page.getByText('Permission is hereby granted')).toBeVisible();
    await stepBack(page);
    await expect(angular).toBeVisible();
  });
});

test('a customer looks around, signs in from the top bar and moves to another country', async ({
  page,
  context,
}) => {
  const question = page.getByRole('heading', { name: 'Was möchtest du gestalten?' });
  await page.getByRole('button', { name: 'Kalender', exact: true }).first().click();
  await expect(question).toBeHidden();
  await stepBack(page);
  await expect(question).toBeVisible();

  const opened = context.waitForEvent('page');
  await page.getByRole('button', { name: 'Anmelden' }).click();
  await (await opened).getByRole('button', { name: 'Anmelden' }).nth(1).click();
  await expect(page.getByRole('button', { name: 'Abmelden' })).toBeVisible();

  await page.getByRole('button', { name: 'Einstellungen' }).hover();
  await page.getByRole('button', { name: 'Land wählen' }).click();
  await page.getByRole('button', { name: 'Česká republika' }).click();
  await expect(page.getByRole('button', { name: 'Fotoknihy' }).first()).toBeVisible({
    timeout: 150_000,
  });
});

test('an ended session asks once to sign in, and goes on', async ({ page }) => {
  const signIn = async (name: string) => {
    const opened = page.waitForEvent('popup');
    await page.getByRole('button', { name }).last().click();
    await (await opened).getByRole('button', { name: 'Als Mara anmelden' }).click();
  };
  await signIn('Anmelden');
  await expect(page.getByRole('button', { name: 'Abmelden' })).toBeVisible();

  let endedSession: string | undefined;
  await page.route('**/api/secure/permissions', async (route) => {
    const session = route.request().headers()['x-authentication'];
    endedSession ??= session;
    if (session !== endedSession) return route.continue();
    await route.fulfill({ status: 401, headers: { 'access-control-allow-origin': '*' } });
  });
  await page.reload();
  await expect(page.getByRole('dialog', { name: 'Bitte melde dich an' })).toHaveCount(1);
  await signIn('Anmelden');

  await expect(page.getByRole('button', { name: 'Abmelden' })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});
