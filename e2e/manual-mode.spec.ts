import { expect, type Locator, type Page } from '@playwright/test';
import { beginBookByHand, beginBookByHandOnPhone } from './new-project.ts';
import { phone, tap, test } from './started-device.ts';

test.setTimeout(180_000);
test.use({ samplePhotos: true });

/** How often a photo of the gallery is in the book. */
const uses = (page: Page): Locator => page.locator('lv-photo-gallery-tile').getByText('1');

/** A page is one picture to the browser, so it tells where on it the texts lie. */
async function tapTextOnPage(page: Page): Promise<void> {
  const text = await page.evaluate<{ x: number; y: number; width: number; height: number }>(
    `Object.values(nodePositions).find(({ type }) => type === 'rich-text-resource')`,
  );
  await page.touchscreen.tap(text.x + text.width / 2, text.y + text.height / 2);
}

test('a book is designed by hand, opened again and ordered', async ({ page }) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  await beginBookByHand(page);
  await press('Fotos hinzufügen');
  await page.getByRole('checkbox', { name: 'Norwegen' }).click();
  await press('Weiter');
  await press('Alle auswählen');
  await press(/^Auswahl einfügen/);
  await expect(page.getByRole('button', { name: /^Auswahl einfügen/ })).toBeFocused();
  await expect(uses(page)).toHaveCount(16);
  await press('Rückgängig');
  await expect(uses(page)).toHaveCount(0);
  await press('Wiederholen');

  await press(/^Text$/);
  await page.getByRole('textbox').last().fill('Unser Fjord');
  await press('Übernehmen');
  await press('Speichern');
  await page.getByRole('dialog').getByRole('textbox').fill('Fjord von Hand');
  await page.getByRole('dialog').getByRole('button', { name: 'Speichern' }).click();
  await expect(page.getByRole('button', { name: 'Speichern', exact: true })).toBeDisabled();
  await press('Menü');
  await press('Meine Projekte');
  await press(/^Fjord von Hand$/);
  await expect(uses(page)).toHaveCount(16);

  await press('In den Warenkorb');
  await page.getByRole('dialog').getByRole('button', { name: 'So bestellen' }).click();
  const signIn = page.waitForEvent('popup');
  await page.getByRole('dialog').getByRole('button', { name: 'Anmelden' }).click();
  await (await signIn).getByRole('button', { name: 'Als Mara anmelden' }).click();
  const cart = await page.waitForEvent('popup', { timeout: 120_000 });
  await expect(cart.getByRole('heading', { name: 'Fjord von Hand' })).toHaveCount(1);
});

test.describe('on a phone', () => {
  test.use(phone);

  test('a book is begun by hand, saved, and goes on after a new start', async ({ page }) => {
    const press = (name: string | RegExp) => tap(page.getByRole('button', { name }).first());
    await beginBookByHandOnPhone(page);
    await press('Umschlag');
    await press('Fotos hinzufügen');
    await tap(page.getByRole('checkbox', { name: 'Norwegen' }));
    await press('Weiter');
    await tap(page.locator('lv-photo-gallery-tile').first());
    await expect(uses(page)).toHaveCount(1);
    await press('Nächste Seite');
    await press(/^Text$/);
    await press('Text einfügen');
    await page.getByRole('textbox').last().fill('Unser Fjord');
    await press('Übernehmen');
    await press('Zurück');
    await press('Speichern');
    const dialog = page.getByRole('dialog');
    await dialog.getByRole('textbox').fill('Fjord am Handy');
    await tap(dialog.getByRole('button', { name: 'Speichern' }));
    await expect(page.getByRole('button', { name: 'Speichern', exact: true })).toBeDisabled();

    await page.reload();
    await press('Menü');
    await press('Meine Projekte');
    await press(/^Fjord am Handy$/);
    await press(/^Seite 1$/);
    await expect(uses(page)).toHaveCount(1);
    await expect(async () => {
      await tapTextOnPage(page);
      await expect(page.getByRole('button', { name: 'Bearbeiten' })).toBeVisible({ timeout: 2000 });
    }).toPass();
    await press('Bearbeiten');
    await expect(page.getByRole('textbox').last()).toHaveText('Unser Fjord');
  });
});
