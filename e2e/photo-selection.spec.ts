import { expect, type Page } from '@playwright/test';
import { resolve } from 'node:path';
import { beginBookByHand } from './new-project.ts';
import { phone, test } from './started-device.ts';

test.use({ ...phone, samplePhotos: true });

async function designNow(page: Page): Promise<void> {
  await page.locator('lv-design-now').getByRole('button', { name: 'Jetzt gestalten' }).click();
  await page.getByRole('button', { name: 'Los geht’s' }).click();
}

test('a photo from the customer’s files is chosen as soon as it is there', async ({ page }) => {
  await page.getByRole('button', { name: 'Fotobücher' }).click();
  await page.getByRole('button', { name: 'Fotobuch A4' }).click();
  await designNow(page);
  await page.getByRole('tab', { name: 'Alben' }).click();
  await page.getByRole('button', { name: 'Alles klar' }).click();
  await page.getByRole('button', { name: 'Fotos hinzufügen' }).click();

  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Fotos auswählen' }).click();
  await (await choosing).setFiles('dist/app/assets/tenants/AT.png');

  await expect(page.getByText('1 Album, 1 Foto ausgewählt')).toBeVisible();
  const otherWindow = await page.context().newPage();
  await otherWindow.goto('/');
  await expect(otherWindow.getByText('Die Fotos, die du dort ausgewählt hast')).toBeVisible();
  await otherWindow.close();
  await page.getByRole('button', { name: 'Weiter' }).last().click();
  await expect(page.getByText('1 Foto ausgewählt')).toBeVisible();
});

test('the photos of an album become a book, and a way back costs none of them', async ({
  page,
}) => {
  await page.getByRole('button', { name: 'Fotobücher' }).click();
  await page.getByRole('button', { name: 'Fotobuch A4' }).click();
  await designNow(page);

  await page.getByRole('tab', { name: 'Alben' }).click();
  await page.getByRole('button', { name: 'Alles klar' }).click();
  await page.getByRole('button', { name: 'Fotos hinzufügen' }).click();
  await page.getByRole('button', { name: 'Norwegen im Juli' }).click();
  await page.getByRole('checkbox', { name: 'Alle auswählen' }).click();
  await page.getByRole('checkbox', { name: /^IMG_/ }).last().click();
  await expect(page.getByText('15 Fotos ausgewählt')).toBeVisible();
  await page.getByRole('button', { name: 'Weiter' }).click();

  await page.getByRole('button', { name: 'Zurück' }).click();
  await designNow(page);
  await expect(page.getByText('15 Fotos ausgewählt')).toBeVisible();
  await page.getByRole('button', { name: 'Alle Fotos verwenden' }).click();
  await expect(page.getByText('Vorderseite')).toBeVisible();
});

test.describe('on a large screen', () => {
  test.use({ viewport: { width: 1280, height: 720 }, hasTouch: false, isMobile: false });

  test('files that are dropped on the designer come into its photos', async ({ page }) => {
    await beginBookByHand(page);
    await expect(page.getByText('Füge Fotos hinzu')).toBeVisible();

    const files = [resolve('dist/app/assets/tenants/AT.png')];
    const devTools = await page.context().newCDPSession(page);
    for (const type of ['dragEnter', 'dragOver', 'drop'] as const) {
      const data = { items: [], files, dragOperationsMask: 1 };
      await devTools.send('Input.dispatchDragEvent', { type, x: 600, y: 400, data });
    }

    await expect(page.getByRole('button', { name: 'AT.png' })).toBeVisible();
  });
});
