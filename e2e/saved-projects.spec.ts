import { expect, type Page } from '@playwright/test';
import { phone, test } from './started-device.ts';

test.setTimeout(180_000);

const project = (page: Page, name: string) =>
  page.locator('lv-saved-project-entry', {
    has: page.getByRole('button', { name, exact: true }),
  });

async function signIn(page: Page): Promise<void> {
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Anmelden' }).last().click();
  await (await opened).getByRole('button', { name: 'Als Mara anmelden' }).click();
}

test.describe('on a phone', () => {
  test.use(phone);

  test('a customer copies a project of her account, gives the copy a name and deletes it', async ({
    page,
  }) => {
    const choose = async (name: string, action: string) => {
      await page.getByRole('button', { name: `Mehr: ${name}`, exact: true }).click();
      await page.locator('lv-action-menu').getByRole('button', { name: action }).click();
    };
    await page.getByRole('link', { name: 'Meine Projekte' }).click();
    await page.getByRole('tab', { name: 'In der Cloud' }).click();
    await signIn(page);

    await choose('Unser Jahr', 'Duplizieren');
    await choose('Unser Jahr (2)', 'Umbenennen');
    await page.getByRole('textbox').fill(' Für Oma ');
    await page.getByRole('button', { name: 'Speichern' }).click();
    await expect(project(page, 'Für Oma')).toBeVisible();
    await expect(project(page, 'Unser Jahr (2)')).toBeHidden();

    await choose('Für Oma', 'Löschen');
    await page.getByRole('dialog').getByRole('button', { name: 'Löschen' }).last().click();
    await expect(project(page, 'Für Oma')).toBeHidden();
    await expect(project(page, 'Unser Jahr')).toBeVisible();
  });
});

test('a session that has ended is told, and the step goes on after signing in', async ({
  page,
  context,
}) => {
  await page.getByRole('button', { name: 'Meine Projekte' }).click();
  await signIn(page);
  const original = project(page, 'Winter in den Bergen');
  await expect(original).toBeVisible();

  let endedSession: string | undefined;
  await page.route('**/api/secure/project/*/duplicate', async (route) => {
    const session = route.request().headers()['x-authentication'];
    endedSession ??= session;
    if (session === endedSession) {
      await route.fulfill({ status: 401, headers: { 'access-control-allow-origin': '*' } });
    } else await route.continue();
  });
  await original.getByRole('button', { name: 'Duplizieren' }).click();
  await signIn(page);
  const copy = project(page, 'Winter in den Bergen (2)');
  await expect(copy).toBeVisible();

  await context.setOffline(true);
  await expect(page.getByText('sobald du wieder online bist')).toBeVisible();
  await context.setOffline(false);
  await copy.getByRole('button', { name: 'Löschen' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Löschen' }).click();
  await expect(copy).toBeHidden();
});
