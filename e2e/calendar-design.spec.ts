import { expect } from '@playwright/test';
import { makeCalendar } from './new-project.ts';
import { test } from './started-device.ts';

test.use({ samplePhotos: true });

const DARK_GREEN = 'rgb(18, 58, 54)';

test('gives a calendar another year and look, and takes it back', async ({ page }) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  await makeCalendar(page);

  await press('Geburtstage und Termine');
  await press('Tag eintragen');
  await page.getByRole('dialog').getByRole('textbox').first().fill('Oma');
  await page.getByRole('dialog').getByRole('textbox').last().fill('24.01.');
  await page.getByRole('dialog').getByRole('button', { name: 'Hinzufügen' }).click();
  await press(/^Erster Monat/);
  await page.getByRole('option', { name: 'Mai' }).click();
  await press('Beginn ändern');
  await expect(page.getByRole('textbox').first()).toHaveValue(/^\d{4}\/\d{4}$/);
  await expect(page.getByText('Nicht in diesem Kalender')).toBeVisible();

  await press('Eigene Farben mischen');
  await press('Hintergrund');
  await press('#123a36');
  await press('Fertig');
  await expect(page.getByRole('button', { name: /^Meine Farben/, pressed: true })).toBeVisible();
  await press('Fertig');

  const cover = page.locator('lv-overview-image-page').first();
  const months = page.getByRole('button', { name: /^Fotos im/ });
  await expect(cover).toHaveCSS('background-color', DARK_GREEN);
  await expect(months.first()).toHaveAccessibleName(/Mai/);
  await press('Rückgängig');
  await expect(cover).not.toHaveCSS('background-color', DARK_GREEN);
  await expect(months.first()).not.toHaveAccessibleName(/Mai/);
});
