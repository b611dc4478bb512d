import { expect } from '@playwright/test';
import { makeBook } from './new-project.ts';
import { phone, test } from './started-device.ts';

test.use({ samplePhotos: true });

test('makes a book of the photos of a journey, saves it and opens it again', async ({ page }) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  const photos = page.locator('lv-photobook-overview lv-image-loading img');
  await makeBook(page);
  await expect(photos.first()).toBeVisible();

  await press(/^Speichern$/);
  await page.getByRole('textbox').fill('Unser Fjord');
  await page.getByRole('dialog').getByRole('button', { name: 'Speichern' }).click();
  await expect(page.getByText('Gespeichert am')).toBeVisible({ timeout: 60_000 });
  await press('Menü');
  await press('Meine Projekte');
  await press('Unser Fjord');
  await expect(photos.first()).toBeVisible();
});

test.describe('on a phone', () => {
  test.use(phone);

  test('leafs through a new book, looks at its preview and takes it to the cart', async ({
    page,
  }) => {
    const tap = (name: string | RegExp) => page.getByRole('button', { name }).last().tap();
    const pageInSight = page.getByText('Seite 6', { exact: true });

    await tap('Fotobücher');
    await tap('Fotobuch A4');
    await tap('Jetzt gestalten');
    await tap('Los geht’s');
    await page.getByRole('checkbox', { name: 'Norwegen' }).tap();
    await tap('Alle Fotos verwenden');
    await tap('Alles klar');
    await tap(/Hier ordnest du deine Fotos/);

    await page.locator('lv-overview-content').evaluate((list) => list.scrollTo(0, 900));
    await expect(pageInSight).toBeInViewport();
    await tap('Vorschau');
    await expect(page.locator('lv-print-preview canvas')).toBeVisible();
    await tap('Zurück');
    await expect(pageInSight).toBeInViewport();

    await tap('In den Warenkorb');
    await expect(page.getByRole('dialog', { name: /noch keinen Titel/ })).toBeVisible();
    await tap('Weiter');
    await expect(page.getByRole('dialog', { name: 'Fast geschafft' })).toBeVisible();
  });
});
