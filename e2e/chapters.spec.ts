import { expect, type Locator } from '@playwright/test';
import { makeBook } from './new-project.ts';
import { test } from './started-device.ts';

test.use({ samplePhotos: true });

test('puts photos and chapters in order, by mouse and by keys, and takes it all back', async ({
  page,
}) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  const chapters = page.locator('lv-photobook-structure-editor-section');
  const photosOf = (chapter: Locator) => chapter.getByRole('button', { name: /^IMG_/ });
  const counts = (...expected: number[]) =>
    expect(async () => {
      const found = [];
      for (const chapter of await chapters.all()) found.push(await photosOf(chapter).count());
      expect(found.slice(0, expected.length)).toEqual(expected);
    }).toPass();

  await makeBook(page);
  await press('Ordnen');
  await press('Überspringen');
  await counts(2, 4, 4);

  await photosOf(chapters.nth(1))
    .first()
    .dragTo(photosOf(chapters.nth(0)).last());
  await counts(3, 3, 4);
  await photosOf(chapters.nth(0)).last().focus();
  await page.keyboard.down('Shift');
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('ArrowRight');
  await page.keyboard.up('Shift');
  await counts(2, 4, 4);
  await press('Rückgängig');
  await counts(3, 3, 4);

  await photosOf(chapters.nth(0)).first().click();
  await page.locator('lv-image-detail').getByRole('checkbox').click();
  await expect(page.getByText('Nicht ausgewählt')).toBeVisible();
  await press('Zurück');
  await expect(chapters.first()).toContainText('2 von 3 Fotos');

  await press('Abbrechen');
  await press('Verwerfen');
  await press('Ordnen');
  await counts(2, 4, 4);
  await expect(chapters.first()).toContainText('2 von 2 Fotos');
});
