import { expect } from '@playwright/test';
import { makeCalendar } from './new-project.ts';
import { test } from './started-device.ts';

test.use({ samplePhotos: true });

test('moves photos from May to July and back, and tells how many a month has room for', async ({
  page,
}) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  const month = (name: string) =>
    page.locator('lv-calendar-structure-editor-section').filter({ hasText: name });
  const photosOf = (name: string) => month(name).getByRole('button', { name: /^IMG_/ });

  await makeCalendar(page);
  await expect(async () => {
    await page.locator('lv-overview-page').last().scrollIntoViewIfNeeded({ timeout: 1000 });
    await page.getByRole('button', { name: 'Fotos im Mai' }).click({ timeout: 1000 });
  }).toPass();
  await press('Überspringen');
  await expect(month('Mai')).toBeInViewport();
  await expect(month('Mai')).toContainText('1 von höchstens 14 Fotos');

  await photosOf('Mai').dragTo(photosOf('Juli').first());
  await expect(photosOf('Mai')).toHaveCount(0);
  await expect(month('Juli')).toContainText('2 von höchstens 14 Fotos');
  await press('Rückgängig');
  await expect(photosOf('Mai')).toHaveCount(1);
  await expect(photosOf('Juli')).toHaveCount(1);

  await month('Mai').getByRole('button', { name: 'Fotos hinzufügen' }).click();
  await page.getByText('Aus diesem Projekt').click();
  await page.getByText('Alle auswählen').click();
  await press('Weiter');
  await expect(page.getByText('So viele Fotos passen nicht in den Monat Mai.')).toBeVisible();
});
