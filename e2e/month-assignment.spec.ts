import { expect, type Page } from '@playwright/test';
import { phone, test } from './started-device.ts';

test.use({ ...phone, samplePhotos: true });

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

async function chooseSamplePhotos(page: Page): Promise<void> {
  await press(page, 'Los geht’s');
  await press(page, 'Weiter');
  await page.getByRole('tab', { name: 'Alben' }).click();
  await press(page, 'Alles klar');
  await press(page, 'Fotos hinzufügen');
  await page.getByRole('checkbox').first().click();
  await press(page, 'Weiter');
  await press(page, 'Alle Fotos verwenden');
}

test('a photo goes to the cover and to a month, where it is seen in the calendar', async ({
  page,
}) => {
  await page.getByRole('button', { name: 'Kalender' }).first().click();
  await page.locator('lv-product-category').getByRole('button').first().click();
  await page.locator('lv-design-now').getByRole('button', { name: 'Jetzt gestalten' }).click();
  await chooseSamplePhotos(page);
  await press(page, 'Selbst');
  await press(page, 'Weiter');
  await press(page, 'OK');

  const photos = page.getByRole('checkbox', { name: /^IMG_/ });
  const [shared = '', other = ''] = await photos.evaluateAll((elements) =>
    elements.map((element) => element.ariaLabel ?? ''),
  );
  await photos.nth(0).click();
  await press(page, 'Nächstes Blatt');
  await photos.nth(0).click();
  await photos.nth(1).click();
  await expect(page.getByRole('status').filter({ hasText: '2/14 Fotos' })).toBeVisible();
  await press(page, 'Fertig');
  await press(page, 'Weiter');

  const pictureOn = (place: number, photo: string) =>
    page.locator('lv-overview-page').nth(place).getByRole('button', { name: photo }).locator('img');
  await expect(pictureOn(0, shared)).toBeAttached();
  await expect(pictureOn(1, shared)).toBeAttached();
  await expect(pictureOn(1, other)).toBeAttached();
});
