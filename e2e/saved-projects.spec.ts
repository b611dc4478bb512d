import { expect, type Page } from '@playwright/test';
import { makeBook } from './new-project.ts';
import { phone, test } from './started-device.ts';

test.setTimeout(180_000);

const project = (page: Page, name: string) =>
  page.locator('lv-saved-project-entry', {
    has: page.getByRole('button', { name, exact: true }),
  });

async function signIn(page: Page): Promise<void> {
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Anmelden' }).last().click();
  await (await opened).getByRole('button', { name: 'Als Mara anmelden' }).click();
}

/** The session ends for this page only, so that other roads can go on. */
async function endSessionAt(page: Page, address: string): Promise<void> {
  let endedSession: string | undefined;
  await page.route(address, async (route) => {
    const session = route.request().headers()['x-authentication'];
    endedSession ??= session;
    if (session !== endedSession) return route.continue();
    await route.fulfill({ status: 401, headers: { 'access-control-allow-origin': '*' } });
  });
}

/** The shop as its control page shows it, which also plays the other device. */
class Shop {
  private readonly page: Page;
  private readonly control: string;

  constructor(page: Page, pageAddress = '') {
    this.page = page;
    this.control = `http://localhost:${Number(new URL(pageAddress).port) + 1}/control/api`;
  }

  async projectsNamed(name: string): Promise<readonly string[]> {
    const state = await this.page.request.get(this.control);
    const { projects } = (await state.json()) as {
      projects: { id: string; name: string; tenant: string }[];
    };
    return projects
      .filter((project) => project.name === name && project.tenant === 'DE')
      .map(({ id }) => id);
  }

  async saveOnOtherDevice(projectId: string): Promise<void> {
    await this.page.request.post(this.control, { data: { action: 'newerProject', projectId } });
  }
}

test.describe('on a phone', () => {
  test.use(phone);

  test('a customer copies a project of her account, gives the copy a name and deletes it', async ({
    page,
  }) => {
    const choose = async (name: string, action: string) => {
      await page.getByRole('button', { name: `Mehr: ${name}`, exact: true }).click();
      await page.locator('lv-action-menu').getByRole('button', { name: action }).click();
    };
    await page.getByRole('link', { name: 'Meine Projekte' }).click();
    await page.getByRole('tab', { name: 'In der Cloud' }).click();
    await signIn(page);

    await choose('Unser Jahr', 'Duplizieren');
    await choose('Unser Jahr (2)', 'Umbenennen');
    await page.getByRole('textbox').fill(' Für Oma ');
    await page.getByRole('button', { name: 'Speichern' }).click();
    await expect(project(page, 'Für Oma')).toBeVisible();
    await expect(project(page, 'Unser Jahr (2)')).toBeHidden();

    await choose('Für Oma', 'Löschen');
    await page.getByRole('dialog').getByRole('button', { name: 'Löschen' }).last().click();
    await expect(project(page, 'Für Oma')).toBeHidden();
    await expect(project(page, 'Unser Jahr')).toBeVisible();
  });
});

test('projects from a backup show at once, while their customer looks for them', async ({
  page,
}) => {
  await page.getByRole('button', { name: 'Meine Projekte' }).click();
  await page.locator('.handle').click();
  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Sicherung öffnen' }).click();
  const backup = JSON.stringify({ projects: [{ id: 'one', project: '{}' }] });
  const file = { name: 'Backup.lvprojects', mimeType: '', buffer: Buffer.from(backup) };
  await (await choosing).setFiles(file);
  await expect(page.getByText('Neue Projekte: 1')).toBeVisible();
  await page.getByRole('button', { name: 'Schließen' }).click();
  await expect(page.locator('lv-saved-project-entry')).toHaveCount(1);
});

test('a session that has ended is told, and the step goes on after signing in', async ({
  page,
  context,
}) => {
  await page.getByRole('button', { name: 'Meine Projekte' }).click();
  await signIn(page);
  const original = project(page, 'Winter in den Bergen');
  await expect(original).toBeVisible();

  await endSessionAt(page, '**/api/secure/project/*/duplicate*');
  await original.getByRole('button', { name: 'Duplizieren' }).click();
  await signIn(page);
  const copy = project(page, 'Winter in den Bergen (2)');
  await expect(copy).toBeVisible();

  await context.setOffline(true);
  await expect(page.getByText('sobald du wieder online bist')).toBeVisible();
  await context.setOffline(false);
  await copy.getByRole('button', { name: 'Löschen' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Löschen' }).click();
  await expect(copy).toBeHidden();
});

test.describe('in a country of its own', () => {
  test.use({ country: 'Deutschland' });

  test('a save meets an ended session and another device, and nothing is lost', async ({
    page,
    baseURL,
  }) => {
    const shop = new Shop(page, baseURL);
    await page.getByRole('button', { name: 'Meine Projekte' }).click();
    await signIn(page);
    await project(page, 'Unser Jahr').getByRole('button', { name: 'Duplizieren' }).click();
    const copy = project(page, 'Unser Jahr (2)').first();
    await copy.getByRole('button', { name: 'Format ändern' }).click();
    const projectIds = await shop.projectsNamed('Unser Jahr (2)');
    for (const id of projectIds) await shop.saveOnOtherDevice(id);

    await endSessionAt(page, '**/updateCloudProject*');
    // The project is saved before its photos are arranged anew.
    await page.getByRole('button', { name: 'Fotobuch Classic A4 quer' }).click();
    await signIn(page);
    const conflict = page.getByRole('dialog', { name: 'Es gibt eine neuere Fassung' });
    await conflict.getByRole('button', { name: 'Beide behalten' }).click();
    await expect(page.getByText('Vorderseite')).toBeVisible();
    expect(await shop.projectsNamed('Unser Jahr (2)')).toEqual(projectIds);
    expect(await shop.projectsNamed('Kopie von Unser Jahr (2)')).toHaveLength(1);
  });
});

test.describe('on a first visit', () => {
  test.use({ samplePhotos: true });

  test('a book can be saved once the line is gone, and what is missing comes with it', async ({
    page,
    context,
  }) => {
    await makeBook(page);
    await expect(page.getByText('Vorderseite')).toBeVisible();
    // The device has not kept the application yet when it is first used.
    const builds = `caches.keys().then((names) => names.filter((name) => name.startsWith('build-')))`;
    await page.evaluate(
      `${builds}.then((names) => Promise.all(names.map((name) => caches.delete(name))))`,
    );
    await context.route('**/*.js', (route) => route.abort());
    await page.getByRole('button', { name: 'Vorschau' }).click();
    await expect(page.getByText('brauchst du eine Verbindung')).toBeVisible();
    await page.getByRole('button', { name: 'Speichern', exact: true }).click();
    await page.getByRole('dialog').getByRole('button', { name: 'Speichern' }).click();
    await expect(page.getByText('Gespeichert am')).toBeVisible();

    await context.unrouteAll();
    await page.getByRole('button', { name: 'Vorschau' }).click();
    await expect(page.getByText('Umschlag / ')).toBeVisible();
  });

  test('a book outlives the browser’s data that are deleted while it is open', async ({
    page,
    context,
  }) => {
    await makeBook(page);
    await expect(page.getByText('Vorderseite')).toBeVisible();
    const browser = await context.newCDPSession(page);
    const origin = new URL(page.url()).origin;
    await browser.send('Storage.clearDataForOrigin', { origin, storageTypes: 'all' });

    const told = page.getByRole('dialog', { name: 'Deine gespeicherten Daten sind weg' });
    await page.addLocatorHandler(told, () => told.getByRole('button').click());
    await page.getByRole('button', { name: 'Speichern', exact: true }).click();
    await page.getByRole('dialog').getByRole('button', { name: 'Speichern' }).click();
    await expect(page.getByText('Gespeichert am')).toBeVisible();
  });
});
