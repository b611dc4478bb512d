import type { Page } from '@playwright/test';
import { tap } from './started-device.ts';

type Names = readonly (string | RegExp)[];

const bookToDesign: Names = [/^Fotobücher/, /^Fotobuch A4/, 'Jetzt gestalten'];
const calendarToDesign: Names = [/^Kalender/, /^Wandkalender/, 'Jetzt gestalten'];

async function press(page: Page, ...names: Names): Promise<void> {
  for (const name of names) await page.getByRole('button', { name }).first().click();
}

async function tapAll(page: Page, ...names: Names): Promise<void> {
  for (const name of names) await tap(page.getByRole('button', { name }).first());
}

/**
 * Screens explain themselves the first time, which may come at any step from here on. A step that
 * comes at the same moment can take the help away before its button is pressed.
 */
export async function answerHelp(page: Page): Promise<void> {
  const help = page.getByRole('button', { name: 'Alles klar' });
  const press = () => help.click({ timeout: 5_000 }).catch(() => undefined);
  await page.addLocatorHandler(help, press, { noWaitAfter: true });
}

export async function takePhotosOf(page: Page, album: string): Promise<void> {
  await page.getByRole('checkbox', { name: album }).click();
  await press(page, 'Alle Fotos verwenden');
}

/** From the dashboard to the photos for a book, with a mouse. */
export async function beginBook(page: Page): Promise<void> {
  await answerHelp(page);
  await press(page, ...bookToDesign, 'Los geht’s');
}

/** From the dashboard to a book of the sample photos, with a mouse. */
export async function makeBook(page: Page): Promise<void> {
  await beginBook(page);
  await takePhotosOf(page, 'Norwegen');
}

/** From the dashboard to a calendar of an album's photos, with a mouse. */
export async function makeCalendar(page: Page, album = 'Norwegen'): Promise<void> {
  await answerHelp(page);
  await press(page, ...calendarToDesign, 'Los geht’s', 'Weiter');
  await takePhotosOf(page, album);
  await press(page, 'Automatisch');
}

/** From the dashboard to the designer with an empty book, with a mouse. */
export async function beginBookByHand(page: Page): Promise<void> {
  await press(page, ...bookToDesign, /^Los geht’s.*frei gestalten/, 'Alles klar', 'Überspringen');
}

/** From the dashboard to the designer with an empty book, with a finger. */
export async function beginBookByHandOnPhone(page: Page): Promise<void> {
  await tapAll(page, ...bookToDesign);
  await tap(page.getByRole('radio', { name: 'Buch frei gestalten' }));
  await tapAll(page, 'Los geht’s', 'Alles klar');
}
