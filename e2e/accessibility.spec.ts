import type { Locator } from '@playwright/test';
import { expectNoFaults } from './accessibility-faults.ts';
import { answerHelp } from './new-project.ts';
import { test } from './started-device.ts';

test.setTimeout(180_000);
test.use({ samplePhotos: true });

test('everybody can use the main screens', async ({ page }) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name }).first();
  const press = async (...names: readonly (string | RegExp)[]) => {
    for (const name of names) await button(name).click();
  };
  const check = async (screen: string, shown: Locator) => {
    await shown.first().waitFor();
    await expectNoFaults(page, screen);
  };
  const album = page.getByRole('checkbox', { name: 'Norwegen' });

  await answerHelp(page);
  await check('dashboard', button(/^Fotobücher/));
  await press(/^Fotobücher/, /^Fotobuch A4/, 'Jetzt gestalten');
  await check('ways to design', button(/^Los geht’s/));
  await press(/^Los geht’s/);
  await check('choice of photos', album);
  await album.click();
  await press('Alle Fotos verwenden');
  await check('book', page.getByText('Vorderseite'));
  await press('Design');
  await check('design of a book', button('Fertig'));
  await press('Abbrechen', 'Vorschau');
  await check('preview', page.locator('lv-print-preview canvas'));

  await press('Zurück', 'Frei gestalten');
  await page.getByRole('dialog').getByRole('button').last().click();
  await press('Überspringen');
  await page.getByRole('application').press('PageDown');
  await check('designer', button(/^IMG_/));
  await press('Menü', 'Meine Projekte', 'Nicht speichern');
  await check('saved projects', page.getByText('Noch keine'));

  await press(/^Kalender/, /^Wandkalender/, 'Jetzt gestalten', 'Los geht’s', 'Weiter');
  await album.click();
  await press('Alle Fotos verwenden', 'Automatisch');
  await check('calendar', page.locator('lv-overview-content img'));
  await press('Menü', 'Meine Projekte', 'Nicht speichern');

  await press(/^Fotos/, /^Klassische Fotos/, 'Jetzt gestalten', 'Weiter zu den Fotos');
  await album.click();
  await press('Alle Fotos verwenden');
  await check('prints', page.locator('[data-cy=print-count]'));
  await press('Menü', 'Meine Projekte', 'Nicht speichern');

  await button('Einstellungen').hover();
  await check('settings', button('Land wählen'));
  await press('Land wählen');
  await check('countries', button('Slovensko'));
});
