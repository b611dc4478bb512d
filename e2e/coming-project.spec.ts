import { expect, type Page } from '@playwright/test';
import { answerHelp } from './new-project.ts';
import { test } from './started-device.ts';

test.use({ samplePhotos: true });
test.setTimeout(300_000);

const presser =
  (page: Page) =>
  async (...names: readonly (string | RegExp)[]): Promise<void> => {
    for (const name of names) await page.getByRole('button', { name }).first().click();
  };

/** A busy machine takes its time to make a project. */
const costs = (page: Page, price: string): Promise<void> =>
  expect(page.getByText(price).first()).toBeVisible({ timeout: 90_000 });

const raisedPrint = (page: Page) =>
  page.locator('lv-raised-print-selector').getByRole('button').first();

async function chooseRaisedPrint(page: Page, name: string | RegExp): Promise<void> {
  await raisedPrint(page).click();
  await page.getByRole('option', { name }).click();
}

async function lookAtDetails(page: Page): Promise<void> {
  await page.getByText('Alle Details').click();
  await expect(page.locator('lv-product-information')).toBeVisible();
  await page.getByRole('button', { name: 'Zurück' }).first().click();
}

test('a book has the raised print that was chosen last, and costs what was shown', async ({
  page,
}) => {
  const press = presser(page);
  await answerHelp(page);
  await press(/^Fotobücher/, /^Fotobuch A4/);
  await chooseRaisedPrint(page, /Gold/);
  await lookAtDetails(page);
  await expect(raisedPrint(page)).toContainText('Gold');

  await press('Jetzt gestalten', 'Zurück');
  await chooseRaisedPrint(page, 'Ohne Reliefdruck');
  await lookAtDetails(page);
  await expect(raisedPrint(page)).toContainText('Ohne Reliefdruck');

  await press('Jetzt gestalten', 'Los geht’s');
  await page.getByText('Norwegen').click();
  await press('Alle Fotos verwenden');
  await costs(page, '34,90 €');
});

test('a look elsewhere keeps what is designed during the analysis, another product does not', async ({
  page,
}) => {
  const press = presser(page);
  const title = page.getByRole('textbox').first();
  const designFirstTry = async () => {
    await press('Titel');
    await expect(title).toHaveValue('');
    await title.fill('Für Oma');
    await chooseRaisedPrint(page, /Gold/);
  };
  await answerHelp(page);
  await press(/^Fotobücher/, /^Fotobuch A4/, 'Jetzt gestalten', 'Los geht’s');
  await page.getByText('Norwegen').click();
  await press('Beste auswählen lassen');
  await designFirstTry();
  await press('Menü', 'Rechtliches', 'Lizenzen', 'Zurück');
  await expect(title).toHaveValue('Für Oma');
  await expect(raisedPrint(page)).toContainText('Gold');

  // The menu is still open.
  await press('Produkte', /^Fotobücher/, /^Fotobuch A4/, 'Jetzt gestalten', 'Los geht’s');
  await press('Beste auswählen lassen');
  await designFirstTry();

  // Photos seen before are quick to analyse, and a finished book asks.
  const leaveUnsaved = page.getByRole('button', { name: 'Nicht speichern' });
  await page.addLocatorHandler(leaveUnsaved, () => leaveUnsaved.click());
  const year = new Date().getFullYear() + 1;
  await press('Menü', 'Produkte', /^Kalender/, /^Wandkalender/, 'Jetzt gestalten', 'Los geht’s');
  await press(String(year), /^Erster Monat/);
  await page.getByRole('option', { name: 'April' }).click();
  await press('Weiter', 'Zurück', 'Jetzt gestalten', 'Los geht’s');
  await expect(page.getByText(`April ${year} – März ${year + 1}`)).toBeVisible();
  await press('Weiter');
  await page.getByText('Norwegen').click();
  await press('Alle Fotos verwenden', 'Automatisch');
  await costs(page, '19,90 €');
  await press('Titel');
  await expect(title).toHaveValue(`${year}/${year + 1}`);
});
