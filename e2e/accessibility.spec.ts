import { expect, type Locator, type Page } from '@playwright/test';
import { expectNoFaults } from './accessibility-faults.ts';
import { answerHelp } from './new-project.ts';
import { phone, tap, test } from './started-device.ts';

test.setTimeout(180_000);
test.use({ samplePhotos: true });

async function check(page: Page, screen: string, shown: Locator): Promise<void> {
  await shown.first().waitFor();
  await expectNoFaults(page, screen);
}

async function fillsInContrastTheme(elements: Locator): Promise<string[]> {
  await elements.page().emulateMedia({ forcedColors: 'active' });
  const fills = await elements.evaluateAll((all) =>
    all.map((element) => getComputedStyle(element).backgroundColor),
  );
  await elements.page().emulateMedia({ forcedColors: null });
  return fills;
}

async function expectColorsDespiteContrastTheme(offered: Locator): Promise<void> {
  expect(new Set(await fillsInContrastTheme(offered)).size).toBeGreaterThan(1);
}

const albumOf = (page: Page) => page.getByRole('checkbox', { name: 'Norwegen' });

test('everybody can use the main screens', async ({ page }) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name }).first();
  const press = async (...names: readonly (string | RegExp)[]) => {
    for (const name of names) await button(name).click();
  };

  await answerHelp(page);
  await check(page, 'dashboard', button(/^Fotobücher/));
  await press(/^Fotobücher/, /^Fotobuch A4/, 'Jetzt gestalten');
  await check(page, 'ways to design', button(/^Los geht’s/));
  // Covered by this screen, it must not be a stop on the keyboard's way either.
  await expect(button('Warenkorb')).toBeHidden();
  await press(/^Los geht’s/);
  await check(page, 'choice of photos', albumOf(page));
  await albumOf(page).click();
  const barAboveAlbums = page.locator('lv-product-config-special-bottom-bar');
  expect(await fillsInContrastTheme(barAboveAlbums)).not.toContain('rgba(0, 0, 0, 0)');
  await press('Alle Fotos verwenden');
  await check(page, 'book', page.getByText('Vorderseite'));
  await press('Design');
  await check(page, 'design of a book', button('Fertig'));
  await expectColorsDespiteContrastTheme(page.locator('lv-color-preview'));
  const papersAndPhotos = page.locator('lv-style-preview-visual, lv-style-preview-visual .photo');
  await expectColorsDespiteContrastTheme(papersAndPhotos);
  await press('Farben');
  await expect(page.getByRole('heading', { name: 'Farben' })).toBeFocused();
  await press('Abbrechen', 'Vorschau');
  await check(page, 'preview', page.locator('lv-print-preview canvas'));

  await press('Zurück', 'Frei gestalten');
  await page.getByRole('dialog').getByRole('button').last().click();
  await press('Überspringen');
  await page.getByRole('application').press('PageDown');
  await check(page, 'designer', button(/^IMG_/));
  await press('Menü', 'Meine Projekte', 'Nicht speichern');
  await check(page, 'saved projects', page.getByText('Noch keine'));

  await press(/^Kalender/, /^Wandkalender/, 'Jetzt gestalten', 'Los geht’s', 'Weiter');
  await albumOf(page).click();
  await press('Alle Fotos verwenden', 'Automatisch');
  await check(page, 'calendar', page.locator('lv-overview-content img'));
  await press('Speichern');
  await page.getByRole('dialog').getByRole('textbox').press('Enter');
  await expect(page.getByText('Dein Projekt ist gespeichert.')).toBeAttached();
  await expect(button('Speichern')).toBeFocused();
  await press('Menü', 'Meine Projekte');

  await press(/^Fotos/, /^Klassische Fotos/, 'Jetzt gestalten', 'Weiter zu den Fotos');
  await albumOf(page).click();
  await press('Alle Fotos verwenden');
  await check(page, 'prints', page.locator('[data-cy=print-count]'));
  await press('Menü', 'Meine Projekte', 'Nicht speichern');

  await button('Einstellungen').hover();
  await check(page, 'settings', button('Land wählen'));
  await press('Land wählen');
  await check(page, 'countries', button('Slovensko'));
});

test.describe('on a phone', () => {
  test.use(phone);

  test('everybody can use the main screens of a book', async ({ page }) => {
    const button = (name: string | RegExp) => page.getByRole('button', { name }).first();
    const press = async (...names: readonly (string | RegExp)[]) => {
      for (const name of names) await tap(button(name));
    };
    await check(page, 'dashboard', button(/^Fotobücher/));
    await press(/^Fotobücher/, /^Fotobuch A4/, 'Jetzt gestalten');
    await check(page, 'ways to design', button(/^Los geht’s/));
    await press(/^Los geht’s/);
    await tap(albumOf(page));
    await press('Alle Fotos verwenden', 'Alles klar', 'Alles klar');
    await check(page, 'book', page.getByText('Vorderseite'));
    await press('Design');
    await check(page, 'design of a book', button('Fertig'));
    await press('Abbrechen', 'Vorschau');
    await check(page, 'preview', page.locator('lv-print-preview canvas'));
  });
});
