import { expect, type Locator, type Page } from '@playwright/test';
import sharp from 'sharp';
import { test } from './firefox.ts';
import { beginBook, makeCalendar, takePhotosOf } from './new-project.ts';

test.skip(!process.env['FIREFOX_BIN'], 'There is no Firefox');
test.setTimeout(600_000);

/** How a camera stores an upright photo for each EXIF orientation: turned by degrees, or mirrored, too. */
const storedAs = [
  [0, false],
  [0, true],
  [180, false],
  [180, true],
  [270, true],
  [270, false],
  [90, true],
  [90, false],
] as const;

const upright = `<svg xmlns="http://www.w3.org/2000/svg" width="2400" height="3600">
  <rect width="2400" height="3600" fill="#205080"/>
  <rect width="1200" height="1800" fill="#e0a020"/>
  <circle cx="1200" cy="1800" r="900" fill="#fff"/>
</svg>`;

const takePhotos = () =>
  Promise.all(
    storedAs.map(async ([turn, isMirrored], index) => ({
      name: `IMG_${index}.JPG`,
      mimeType: 'image/jpeg',
      buffer: await sharp(Buffer.from(upright))
        .rotate(turn)
        .flop(isMirrored)
        .withMetadata({ orientation: index + 1 })
        .jpeg()
        .toBuffer(),
    })),
  );

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();
const inDialog = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name });

/** What is seen of a photo, small enough to be the same for all that show the same. */
const lookOf = async (photo: Locator): Promise<Buffer> =>
  sharp(await photo.screenshot())
    .resize(12, 12)
    .removeAlpha()
    .raw()
    .toBuffer();

async function expectSameLooks(page: Page): Promise<void> {
  const photos = page.getByRole('tabpanel').locator('img');
  await expect(photos).toHaveCount(storedAs.length);
  const [first, ...others] = await Promise.all((await photos.all()).map(lookOf));
  for (const [index, other] of others.entries()) {
    const differences = other.map((value, place) => Math.abs(value - (first?.[place] ?? 0)));
    expect(Math.max(...differences), `orientation ${index + 2}`).toBeLessThan(40);
  }
}

/** From a new project to the shop's cart. Not all is as it should be, which is confirmed. */
async function saveOpenAndOrder(page: Page, name: string, ...answers: string[]): Promise<void> {
  await button(page, /^Speichern$/).click();
  await page.getByRole('textbox').fill(name);
  await inDialog(page, 'Speichern').click();
  await expect(page.getByText('Gespeichert am')).toBeVisible();
  for (const next of ['Menü', 'Meine Projekte', name, 'In den Warenkorb']) {
    await button(page, next).click();
  }
  for (const answer of answers) await inDialog(page, answer).click();
  const signIn = page.waitForEvent('popup');
  await inDialog(page, 'Anmelden').click();
  await button(await signIn, 'Als Mara anmelden').click();
  const cart = await page.waitForEvent('popup');
  await expect(cart.getByRole('heading', { name }).first()).toBeVisible();
}

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await button(page, 'Österreich').click();
  await button(page, 'Alles erlauben').click();
  await page.locator('.handle').click({ timeout: 180_000 });
  const choosing = page.waitForEvent('filechooser');
  await button(page, 'Fotos auswählen').click();
  await (await choosing).setFiles(await takePhotos());
  await expect(page.locator('dialog.sheet')).toBeHidden();
});

test('shows own photos in their shape and makes a book of them, which is ordered', async ({
  page,
}) => {
  await beginBook(page);
  await expectSameLooks(page);
  await takePhotosOf(page, 'Neue Fotos');
  await saveOpenAndOrder(page, 'Sommerbuch', 'Weiter', 'So bestellen');
});

test('makes a calendar of own photos, which is ordered', async ({ page }) => {
  await makeCalendar(page, 'Neue Fotos');
  await saveOpenAndOrder(page, 'Sommerkalender', 'So bestellen');
});
