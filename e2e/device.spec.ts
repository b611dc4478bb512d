import { expect, type Page, test } from '@playwright/test';
import { cp, mkdtemp, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createPageServer } from '../tools/page-server.ts';
import { buildIsKept } from './started-device.ts';

/** These roads need a build that they may change and a connection that they may cut. */
let folder: string;
let server: Server;
let address: string;

async function connect(port = 0): Promise<void> {
  const tenantList = join(folder, 'tenants.json');
  server = createPageServer({ folder, tenantList });
  await new Promise<void>((resolve) => server.listen(port, resolve));
  address = `http://localhost:${(server.address() as AddressInfo).port}`;
}

async function disconnect(): Promise<void> {
  server.closeAllConnections();
  await new Promise((resolve) => server.close(resolve));
}

/** Answers requests for such files only once the answered function was called. */
function holdRequests(name: string): () => void {
  const { promise, resolve } = Promise.withResolvers<undefined>();
  const [answer] = server.listeners('request');
  server.removeAllListeners('request');
  server.on('request', (request, response) => {
    const mayGo = request.url?.includes(name) ? promise : Promise.resolve();
    void mayGo.then(() => answer?.(request, response));
  });
  return () => resolve(undefined);
}

const keptStartPages = `caches.keys().then(async (names) => {
  const pages = await Promise.all(names.map((cacheName) => caches.match('/', { cacheName })));
  return (await Promise.all(pages.map((page) => page?.text()))).join();
})`;

/** The device tells the application that it may start; late listeners are told too. */
const deviceStarts = (page: Page): Promise<unknown> =>
  page.evaluate(
    `new Promise((resolve) => document.addEventListener('deviceready', () => resolve()))`,
  );

test.beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), 'velmora-device-'));
  await cp('dist/app', folder, { recursive: true });
  await writeFile(join(folder, 'tenants.json'), '{"tenants":[]}');
  await connect();
});

test.afterEach(async () => {
  await disconnect();
  await rm(folder, { recursive: true });
});

test('one window at a time works with the device', async ({ context }) => {
  const first = await context.newPage();
  await first.goto(address);
  await deviceStarts(first);
  const second = await context.newPage();
  await second.goto(address);

  await second.getByRole('button', { name: 'Hier weitermachen' }).click();

  await deviceStarts(second);
  await expect(first.getByRole('button', { name: 'Hier weitermachen' })).toBeVisible();
});

test('says what to allow where the browser forbids the site to store data', async ({ page }) => {
  const forbid = `get() { throw new DOMException('Access is denied', 'SecurityError'); }`;
  await page.addInitScript(`Object.defineProperty(window, 'sessionStorage', { ${forbid} })`);
  await page.goto(address, { waitUntil: 'commit' });

  await expect(page.getByText('Erlaube dieser Seite')).toBeVisible();
});

test('asks for a newer browser where the start would need what it lacks', async ({ page }) => {
  await page.addInitScript('delete Promise.withResolvers');
  await page.goto(address, { waitUntil: 'commit' });

  await expect(page.getByText('neuere Version deines Browsers')).toBeVisible();
});

test('a step back closes the sheet before anything else', async ({ page }) => {
  await page.goto(address);
  await deviceStarts(page);
  await page.locator('.handle').click();
  const sheet = page.locator('dialog.sheet');
  await expect(sheet).toBeVisible();

  await page.goBack();

  await expect(sheet).toBeHidden();
  await expect(page).toHaveURL(address);
});

test('starts without a connection, with the fonts in which customers write', async ({ page }) => {
  await page.goto(address);
  await buildIsKept(page);
  const fontList = `caches.match('/assets/style-fonts/files.json').then((list) => list?.ok)`;
  await expect.poll(() => page.evaluate(fontList)).toBe(true);
  await disconnect();

  await page.reload();

  await deviceStarts(page);
  const font = `fetch('assets/style-fonts/Lora-Regular.ttf').then(({ ok }) => ok)`;
  expect(await page.evaluate(font)).toBe(true);
  await connect();
});

test('lets the application write its last change before a reload', async ({ page }) => {
  await page.goto(address);
  await buildIsKept(page);
  await page.evaluate(`document.addEventListener('pause', ({ waitUntil }) => {
    const write = () => localStorage.setItem('last change', 'written');
    waitUntil(new Promise((resolve) => setTimeout(resolve, 700)).then(write));
  })`);

  await page.reload();

  expect(await page.evaluate(`localStorage.getItem('last change')`)).toBe('written');
});

test('takes a new build whole or not at all', async ({ page }) => {
  await page.goto(address);
  await buildIsKept(page);
  const main = (await readdir(folder)).find((name) => /^main-.*\.js$/.test(name)) ?? '';
  const startPage = await readFile(join(folder, 'index.html'), 'utf8');
  await writeFile(join(folder, 'index.html'), startPage.replaceAll(main, 'main-NEWBUILD.js'));
  const loaded = () => page.locator('script[src^="main-"]').getAttribute('src');

  await page.reload();
  expect(await loaded()).toBe(main);

  await rename(join(folder, main), join(folder, 'main-NEWBUILD.js'));
  // A start does not wait for long; what arrives too late is there for the next one.
  await expect(async () => {
    await page.reload();
    expect(await loaded()).toBe('main-NEWBUILD.js');
  }).toPass();
  await deviceStarts(page);
});

test('starts without a connection with the build that was used last', async ({ page }) => {
  await page.goto(address);
  await buildIsKept(page);
  const main = (await readdir(folder)).find((name) => /^main-.*\.js$/.test(name)) ?? '';
  const startPage = await readFile(join(folder, 'index.html'), 'utf8');
  await cp(join(folder, main), join(folder, 'main-NEWBUILD.js'));
  await writeFile(join(folder, 'index.html'), startPage.replaceAll(main, 'main-NEWBUILD.js'));
  const loaded = () => page.locator('script[src^="main-"]').getAttribute('src');
  const release = holdRequests('NEWBUILD');

  await page.reload();
  expect(await loaded()).toBe(main);
  await deviceStarts(page);
  release();
  await expect.poll(() => page.evaluate(keptStartPages)).toContain('NEWBUILD');
  await disconnect();
  await page.reload();

  expect(await loaded()).toBe(main);
  await deviceStarts(page);
  await connect();
});

/** Puts a build with another main file in the place of the one that is there. */
async function renewBuild(): Promise<void> {
  const main = (await readdir(folder)).find((name) => /^main-.*\.js$/.test(name)) ?? '';
  const startPage = await readFile(join(folder, 'index.html'), 'utf8');
  await rename(join(folder, main), join(folder, 'main-NEWBUILD.js'));
  await writeFile(join(folder, 'index.html'), startPage.replaceAll(main, 'main-NEWBUILD.js'));
}

const isRenewed = async (page: Page): Promise<boolean> =>
  (await page.locator('script[src="main-NEWBUILD.js"]').count()) > 0;

const askBuilds = (page: Page, method: string, options = {}): Promise<unknown> =>
  page.evaluate(
    `Capacitor.nativeCallback('ApplicationBuilds', '${method}', ${JSON.stringify(options)}, () => {})`,
  );

test('holds a new build back until the shop answers it', async ({ page }) => {
  await page.goto(address);
  await buildIsKept(page);
  await renewBuild();
  await expect(async () => {
    await page.reload();
    expect(await isRenewed(page)).toBe(true);
  }).toPass();
  expect(await askBuilds(page, 'hasEarlier')).toEqual({ hasEarlier: true });

  await askBuilds(page, 'returnToEarlier', { url: `${address}/shop.txt`, headers: {} });
  for (const start of ['next', 'second']) {
    await page.reload();
    expect(await isRenewed(page), start).toBe(false);
    await deviceStarts(page);
  }

  await writeFile(join(folder, 'shop.txt'), 'open');
  await expect(async () => {
    await page.reload();
    expect(await isRenewed(page)).toBe(true);
  }).toPass();
  await askBuilds(page, 'use');
  expect(await askBuilds(page, 'hasEarlier')).toEqual({ hasEarlier: false });
});

test('fetches a newer build on request, and starts with it however slow the line is', async ({
  page,
}) => {
  await page.goto(address);
  await buildIsKept(page);
  expect(await askBuilds(page, 'fetchNewer')).toEqual({ isNewer: false });
  await renewBuild();
  expect(await askBuilds(page, 'fetchNewer')).toEqual({ isNewer: true });
  await disconnect();

  await page.reload();

  expect(await isRenewed(page)).toBe(true);
  await connect();
});

test('offers a new start once the server lacks a part, but not when the line fails', async ({
  page,
}) => {
  await page.goto(address);
  await deviceStarts(page);
  const openPart = () => page.evaluate(`import('/chunk-GONE1234.js').catch(() => undefined)`);
  const newStart = page.getByRole('button', { name: 'Neu starten' });
  const port = Number(new URL(address).port);
  await disconnect();
  await openPart();
  await connect(port);
  await expect(newStart).toBeHidden();

  await openPart();
  await page.getByRole('button', { name: 'Später' }).click();
  await openPart();
  await newStart.click();

  await deviceStarts(page);
  await expect(newStart).toBeHidden();
});

test('access to the photos can be taken away and given back', async ({ page }) => {
  await page.goto(address);
  await deviceStarts(page);
  await page.locator('.handle').click();
  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Fotos auswählen' }).click();
  await (await choosing).setFiles('dist/app/assets/tenants/AT.png');
  await expect(page.locator('dialog.sheet')).toBeHidden();
  await page.locator('.handle').click();
  await page.getByRole('button', { name: 'Zugriff auf Fotos beenden' }).click();
  await page.locator('.handle').click();

  await page.getByRole('button', { name: 'Zugriff wieder erlauben' }).click();

  await page.locator('.handle').click();
  await expect(page.getByText('Fotos: 1')).toBeVisible();
});
