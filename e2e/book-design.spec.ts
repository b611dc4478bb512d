import { expect } from '@playwright/test';
import { makeBook } from './new-project.ts';
import { test } from './started-device.ts';

test.use({ samplePhotos: true });

const DARK_GREEN = 'rgb(18, 58, 54)';

test('gives a book another look, and takes it back and forth', async ({ page }) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  await makeBook(page);

  await press('Titel');
  await page.getByRole('textbox').first().fill('Unser Fjord');
  await page.locator('lv-cover-selector [aria-pressed=false]').first().click();
  await press('Foto zuschneiden');
  await page.getByRole('button', { name: '1:1' }).click();
  await page.locator('lv-image-editor').getByRole('button', { name: 'Fertig' }).click();
  await press(/^Mosaik/);
  await press('Eigene Farben mischen');
  await press('Hintergrund');
  await press('#123a36');
  await press('Fertig');
  await expect(page.getByRole('button', { name: /^Meine Farben/ })).toHaveAttribute(
    'aria-pressed',
    'true',
  );
  await press('Fertig');

  const cover = page.locator('lv-overview-image-page').first();
  await expect(cover).toHaveCSS('background-color', DARK_GREEN);
  await press('Rückgängig');
  await expect(cover).not.toHaveCSS('background-color', DARK_GREEN);
  await press('Wiederholen');
  await expect(cover).toHaveCSS('background-color', DARK_GREEN);

  await press('Titel');
  await expect(page.getByRole('textbox').first()).toHaveValue('Unser Fjord');
  await expect(page.getByRole('button', { name: /^Mosaik/, pressed: true })).toBeVisible();
});
