import { expect } from '@playwright/test';
import { makeBook } from './new-project.ts';
import { phone, tap, test } from './started-device.ts';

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

test('a changed book that goes on by hand is not offered as it was by the next start', async ({
  page,
}) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  const inDialog = (name: string) => page.getByRole('dialog').getByRole('button', { name });
  const saveAs = async (name: string) => {
    await page.getByRole('dialog').getByRole('textbox').fill(name);
    await inDialog('Speichern').click();
  };
  await makeBook(page);
  await press(/^Speichern$/);
  await saveAs('Unser Fjord');
  await expect(page.getByText('Gespeichert am')).toBeVisible({ timeout: 60_000 });
  await press('Titel');
  await press(/^Mosaik/);
  await press('Fertig');

  await press('Frei gestalten');
  await page.getByText('Vorher eine Kopie sichern').click();
  await inDialog('Frei gestalten').click();
  await saveAs('Kopie');
  await expect(page.getByRole('application')).toBeVisible({ timeout: 60_000 });
  await page.reload();
  await expect(page.locator('lv-category-selection-page')).toBeVisible({ timeout: 60_000 });
});

test.describe('on a phone', () => {
  test.use(phone);

  test('leafs through a new book, looks at its preview and takes it to the cart', async ({
    page,
  }) => {
    const press = (name: string | RegExp) => tap(page.getByRole('button', { name }).last());
    const pageInSight = page.getByText('Seite 6', { exact: true });

    await press('Fotobücher');
    await press('Fotobuch A4');
    await press('Jetzt gestalten');
    await press('Los geht’s');
    await tap(page.getByRole('checkbox', { name: 'Norwegen' }));
    await press('Alle Fotos verwenden');
    await press('Alles klar');
    await press('Alles klar');

    await page.locator('lv-overview-content').evaluate((list) => list.scrollTo(0, 900));
    await expect(pageInSight).toBeInViewport();
    await press('Vorschau');
    await expect(page.locator('lv-print-preview canvas')).toBeVisible();
    await press('Zurück');
    await expect(pageInSight).toBeInViewport();

    await press('In den Warenkorb');
    await expect(page.getByRole('dialog', { name: /noch keinen Titel/ })).toBeVisible();
    await press('Weiter');
    await expect(page.getByRole('dialog', { name: 'Fast geschafft' })).toBeVisible();
  });
});
