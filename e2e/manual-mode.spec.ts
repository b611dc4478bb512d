import { expect, type Locator, type Page } from '@playwright/test';
import { test } from './started-device.ts';

test.setTimeout(180_000);
test.use({ samplePhotos: true });

/** How often a photo of the gallery is in the book. */
const uses = (page: Page): Locator => page.locator('lv-photo-gallery-tile').getByText('1');

test('a book is designed by hand, opened again and ordered', async ({ page }) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  for (const name of ['Alles klar', 'Überspringen']) {
    const help = page.getByRole('button', { name });
    await page.addLocatorHandler(help, () => help.click());
  }
  await press(/^Fotobücher/);
  await press(/^Fotobuch A4/);
  await press('Jetzt gestalten');
  await press(/^Los geht’s.*frei gestalten/);
  await press('Fotos hinzufügen');
  await page.getByRole('checkbox', { name: 'Norwegen' }).click();
  await press('Weiter');
  await press('Alle auswählen');
  await press(/^Auswahl einfügen/);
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
