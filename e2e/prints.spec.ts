import { expect } from '@playwright/test';
import { test } from './started-device.ts';

test.use({ samplePhotos: true });

test('orders four prints of each photo and five of one', async ({ page }) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  const more = page.getByRole('button', { name: 'Erhöhen' });
  const count = page.locator('[data-cy=print-count]');
  await page.addLocatorHandler(page.getByText('Alles klar'), (help) => help.click());

  await press(/^Fotos/);
  await press(/^Klassische Fotos/);
  await press('Jetzt gestalten');
  await press('Weiter zu den Fotos');
  await page.getByText('Norwegen').click();
  await press('Alle Fotos verwenden');
  await expect(count).toBeVisible();
  const ordered = Number(/\d+/.exec(await count.innerText())?.[0]);

  await more.first().click();
  await expect(count).toContainText(`(${2 * ordered} Fotos)`);
  await press(/^Anzahl:/);
  const quantity = page.getByRole('dialog');
  await expect(quantity.getByRole('spinbutton')).toBeFocused();
  await page.keyboard.type('4');
  await quantity.getByRole('button', { name: 'Speichern' }).click();
  await expect(count).toContainText(`(${4 * ordered} Fotos)`);
  await more.nth(1).click();
  await expect(count).toContainText(`(${4 * ordered + 1} Fotos)`);

  await page.locator('[data-cy=open-photo]').first().dblclick();
  await press('Zurück');
  await press('In den Warenkorb');
  await expect(page.getByRole('dialog', { name: 'Projekt auch speichern?' })).toBeVisible();
  await press('Nicht speichern');
  await expect(page.getByRole('dialog', { name: 'Fast geschafft' })).toBeVisible();
});
