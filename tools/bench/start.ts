/*
 * Leads a fresh browser profile from the address through the choice of a country and the consent
 * to the dashboard, then opens the address again in the same profile for the later start. The
 * steps of a round build on each other, as each click needs what the step before brought onto the
 * screen. Times come from polling for an element, sizes from network events counted between two
 * readings. After all rounds, the median of each figure is printed.
 */
import { chromium, type Page } from '@playwright/test';
import { provideBrowsers } from '../browsers.ts';

/**
 * Measures the way from the address to the dashboard, on new devices and on their later starts.
 * The application has to run already:
 *
 *   npm start
 *   npx node tools/bench/start.ts http://localhost:4300
 */
const address = process.argv[2] ?? 'http://localhost:4300';
const rounds = 3;
provideBrowsers('Chromium');
const executablePath = process.env['CHROME_BIN'];
const consent = 'lv-ask-tracking-permission .action-save';

type Figures = Record<string, number>;

/** Inside the page: remembers the longest time in which the progress bar stood still. */
function watchProgress(): void {
  // Playwright sends this function to the page as text, so it can use nothing from outside its
  // body. Zero means that no change was seen yet; the first one only starts the clock.
  let last = 0;
  const watch = { longestPause: 0 };
  Object.assign(globalThis, { watch });
  new MutationObserver(() => {
    const now = performance.now();
    if (last > 0) watch.longestPause = Math.max(watch.longestPause, now - last);
    // Added or removed elements count as movement too, not just a new value of the bar.
    last = now;
  }).observe(document, { subtree: true, childList: true, attributeFilter: ['aria-valuenow'] });
}

async function countBytes(page: Page): Promise<() => number> {
  let bytes = 0;
  const session = await page.context().newCDPSession(page);
  await session.send('Network.enable');
  session.on('Network.loadingFinished', ({ encodedDataLength }) => (bytes += encodedDataLength));
  // Each reading also resets the counter, so it covers only what finished loading since the
  // reading before.
  return () => {
    const counted = bytes;
    bytes = 0;
    return counted / 1000;
  };
}

async function timeUntil(page: Page, selector: string, begin: () => Promise<unknown>) {
  const target = page.locator(selector).first();
  const start = performance.now();
  // The clock already runs while `begin` is awaited, so the navigation or click is part of the
  // time.
  await begin();
  // Playwright's own waiting looks only twice a second.
  while (!(await target.isVisible()));
  return performance.now() - start;
}

async function measureDevice(): Promise<Figures> {
  // A private window keeps its files in another, slower way.
  const context = await chromium.launchPersistentContext('', { executablePath });
  const page = await context.newPage();
  await page.addInitScript(watchProgress);
  const takeBytes = await countBytes(page);
  // With `commit`, `goto` returns once the answer begins to arrive, so the polling starts before
  // the page has loaded.
  const open = () => page.goto(address, { waitUntil: 'commit' });
  const choice = await timeUntil(page, 'lv-list-element button', open);
  const programSize = takeBytes();
  const choose = () => page.locator('lv-list-element button').first().click();
  const question = await timeUntil(page, consent, choose);
  // Discards what loaded since the last reading, so that the download is counted from the consent
  // on.
  takeBytes();
  const answer = () => page.locator(consent).click();
  const download = await timeUntil(page, 'lv-dashboard', answer);
  const resourcesSize = takeBytes();
  // Has to be read before the page closes, as the value lives in that page.
  const pause = await page.evaluate<number>('watch.longestPause');
  const laterPage = await context.newPage();
  await page.close();
  const openAgain = () => laterPage.goto(address, { waitUntil: 'commit' });
  const laterStart = await timeUntil(laterPage, 'lv-dashboard', openAgain);
  await context.close();
  return {
    'new device: address to countries, ms': choice,
    'new device: program, kB': programSize,
    'country to first question, ms': question,
    'download to dashboard, ms': download,
    'download, kB': resourcesSize,
    'longest rest of the progress bar, ms': pause,
    'later start: address to dashboard, ms': laterStart,
  };
}

/**
 * Sorts a copy; with three rounds it takes index 1, the middle.
 */
const median = (values: readonly number[]) =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

const devices: Figures[] = [];
for (let round = 0; round < rounds; round++) devices.push(await measureDevice());
for (const name of Object.keys(devices[0] ?? {})) {
  console.log(`${name}: ${Math.round(median(devices.map((device) => device[name] ?? 0)))}`);
}
