import { expect } from '@playwright/test';
import { test } from './started-device.ts';

test.use({ samplePhotos: true });

test('makes a book of the photos of a journey, saves it and opens it again', async ({ page }) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  const photos = page.locator('lv-photobook-overview lv-image-loading img');
  for (const help of [page.getByText('Alles klar'), page.getByText('Hier ordnest du dein Buch')]) {
    await page.addLocatorHandler(help, () => help.click());
  }

  await press(/^Fotobücher/);
  await press(/^Fotobuch A4/);
  await press('Jetzt gestalten');
  await press('Los geht’s');
  await page.getByText('Norwegen').click();
  await press('Alle Fotos verwenden');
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
