import {
  chromium,
  expect,
  type Locator,
  type Page,
  test as emptyDeviceTest,
} from '@playwright/test';
import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { cp, mkdir, readdir, readFile, rename, rm } from 'node:fs/promises';
import { join } from 'node:path';

export const phone = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true };

/**
 * A tap of somebody who has read what is there. One that comes sooner, at the place of the last one,
 * is taken for the second half of a double tap, and new controls ignore it.
 */
export async function tap(target: Locator): Promise<void> {
  await target.waitFor();
  await target.page().waitForTimeout(300);
  await target.tap();
}

export type Country = 'Österreich' | 'Deutschland' | 'Česká republika' | 'Slovensko';

interface StartedDevice {
  /** The shop that the customer has entered before. */
  country: Country;
  /** Whether the gallery holds the 16 photos of the first sample album. */
  samplePhotos: boolean;
  /** The browser's profile, as a first start has left it. */
  startedProfile: string;
}

/**
 * For roads that begin on the dashboard. A first start costs more than most roads, so each one is
 * made once for a build, and every road gets a copy of what it has left on the device.
 */
export const test = emptyDeviceTest.extend<StartedDevice>({
  country: ['Österreich', { option: true }],
  samplePhotos: [false, { option: true }],
  startedProfile: [
    async ({ baseURL, country, samplePhotos }, use) => {
      const folder = await folderForBuild(join('.cache/devices', new URL(baseURL ?? '').port));
      await use(await (samplePhotos ? takeSamplePhotos : startFirst)(folder, country));
    },
    { timeout: 300_000 },
  ],
  context: async ({ startedProfile }, use, testInfo) => {
    const profile = testInfo.outputPath('profile');
    await cp(startedProfile, profile, { recursive: true });
    const context = await chromium.launchPersistentContext(profile);
    await use(context);
    await context.close();
    await rm(profile, { recursive: true, maxRetries: 5 });
  },
  page: async ({ context }, use) => {
    const page = await context.newPage();
    await page.goto('/');
    await dashboardIsShown(page);
    await use(page);
  },
});

const dashboardIsShown = (page: Page): Promise<void> =>
  expect(page.locator('lv-category-selection-page')).toBeVisible({ timeout: 180_000 });

/** Profiles of older builds would only bring their own application with them. */
async function folderForBuild(folder: string): Promise<string> {
  const build = createHash('sha256').update(await readFile('dist/app/index.html'));
  const name = build.digest('hex').slice(0, 16);
  await mkdir(join(folder, name), { recursive: true });
  const others = (await readdir(folder)).filter((other) => other !== name);
  await Promise.all(
    others.map((other) => rm(join(folder, other), { recursive: true, force: true })),
  );
  return join(folder, name);
}

const allowEverything = /^(Alles erlauben|Povolit vše|Povoliť všetko)$/;

/** The application itself comes to the device after the start; this is the last thing written. */
export const buildIsKept = (page: Page): Promise<void> =>
  expect
    .poll(() => page.evaluate(`caches.match('/current').then((note) => note !== undefined)`), {
      timeout: 120_000,
    })
    .toBe(true);

const startFirst = (folder: string, country: Country): Promise<string> =>
  makeOnce(join(folder, country), (draft) =>
    useDevice(draft, async (page) => {
      await page.goto('/');
      await page.getByRole('button', { name: country }).click();
      await page.getByRole('button', { name: allowEverything }).click();
      await dashboardIsShown(page);
      await buildIsKept(page);
    }),
  );

const takeSamplePhotos = (folder: string, country: Country): Promise<string> =>
  makeOnce(join(folder, `${country} with photos`), async (draft) => {
    await cp(await startFirst(folder, country), draft, { recursive: true });
    await useDevice(draft, async (page) => {
      await page.goto('/?device=sample-trip');
      await dashboardIsShown(page);
      await page.evaluate(`Capacitor.nativeCallback('GalleryAPI', 'getAlbums')`);
    });
  });

/** Roads that need the same at the same time all make it; the first one to finish is taken. */
async function makeOnce(folder: string, make: (draft: string) => Promise<void>): Promise<string> {
  if (existsSync(folder)) return folder;
  const draft = `${folder} ${process.pid}`;
  await make(draft);
  await rename(draft, folder).catch(() => rm(draft, { recursive: true }));
  return folder;
}

async function useDevice(profile: string, use: (page: Page) => Promise<void>): Promise<void> {
  const context = await chromium.launchPersistentContext(profile);
  await use(await context.newPage());
  await context.close();
}
