/// <reference lib="dom" />
/**
 * Times the device's photo gallery, analysis and sample albums in the built application:
 *
 *   npx node tools/bench/gallery.ts [folder of the build] [number of small photos]
 */
import { chromium, type Page } from '@playwright/test';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { provideBrowsers } from '../browsers.ts';
import { createPageServer } from '../page-server.ts';

/**
 * `Promise<never>` lets callers annotate the answer with whatever shape they expect, without a
 * cast. The compiler checks none of these shapes.
 */
interface Bridge {
  nativeCallback(plugin: string, method: string, options?: unknown): Promise<never>;
}

declare global {
  var Capacitor: Bridge;
}

/**
 * Both arguments arrive as text; the number is converted only where the tiny photos are drawn.
 */
const [buildFolder = 'dist/app', smallPhotos = '1000'] = process.argv.slice(2);
/**
 * Holds the tenant list and every drawn photo, and is removed as a whole at the end.
 */
const folder = mkdtempSync(join(tmpdir(), 'velmora-bench-'));
const tenantList = join(folder, 'tenants.json');
writeFileSync(tenantList, '{"tenants":[]}');
const server = createPageServer({ folder: buildFolder, tenantList });
// Port 0 lets the system choose a free port, so the address can be put together only once the
// server is listening.
await new Promise<void>((resolve) => server.listen(0, resolve));
const address = `http://localhost:${(server.address() as AddressInfo).port}/`;
provideBrowsers('Chromium');
const browser = await chromium.launch({ executablePath: process.env['CHROME_BIN'] });

// The order matters: analysis and thumbnails have to see just the 24 large photos, so the tiny
// ones come later. Their import is told how many photos the device holds already. The sample
// albums get a device of their own.
try {
  const page = await openDevice();
  const large = await drawPhotos(page, 24, 4000, 3000);
  await importPhotos(page, 'of 12 megapixels', large);
  await analysePhotos(page);
  await showThumbnails(page);
  const tiny = await drawPhotos(page, Number(smallPhotos), 12, 8);
  await importPhotos(page, 'tiny ones', tiny, large.length);
  await listPhotos(page);
  await drawSampleAlbums(await openDevice());
} finally {
  await browser.close();
  server.close();
  rmSync(folder, { recursive: true });
}

/**
 * A new browser context shares no storage with the others, so each call begins without the photos
 * of an earlier one. The locale is German because the buttons are later found by their German
 * names.
 */
async function openDevice(): Promise<Page> {
  const page = await (await browser.newContext({ locale: 'de-DE' })).newPage();
  await page.goto(`${address}?device=fresh`);
  await page.waitForFunction(() => document.querySelector('device-sheet') !== null);
  // The braces and `void` keep the promise from being returned. Playwright would otherwise wait
  // for the answer before going on.
  await page.evaluate(() => {
    void Capacitor.nativeCallback('GalleryAPI', 'getAlbums');
  });
  return page;
}

/** One noisy photo with a comment of its own in each file, so that the gallery takes them all. */
async function drawPhotos(page: Page, count: number, width: number, height: number) {
  // The picture is drawn and encoded once for each call, however many files are wanted. Its bytes
  // return as a plain array of numbers, a form that can leave the page.
  const photo = await page.evaluate(
    async ([width, height]) => {
      const canvas = new OffscreenCanvas(width, height);
      const context = canvas.getContext('2d');
      // The remainders scatter the rectangles and colours in the same way in every run. At 4000 by
      // 3000, spot 10 lies at x 9970 % 4000 = 1970 and y 6610 % 3000 = 610, with hue 470 % 360 =
      // 110.
      for (let spot = 0; spot < 6000; spot++) {
        if (context) context.fillStyle = `hsl(${(spot * 47) % 360} 50% ${(spot * 13) % 90}%)`;
        context?.fillRect((spot * 997) % width, (spot * 661) % height, width / 30, height / 30);
      }
      const jpeg = await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.9 });
      return [...new Uint8Array(await jpeg.arrayBuffer())];
    },
    [width, height] as const,
  );
  return Array.from({ length: count }, (_, index) => {
    const path = join(folder, `IMG_${width}_${index}.jpg`);
    writeFileSync(path, withComment(Buffer.from(photo), `photo ${index}`));
    return path;
  });
}

/**
 * Inserts a JPEG comment segment directly behind the two bytes that open the file. The segment's
 * length field counts its own two bytes: "photo 7" has 7 characters, so it says 9. The high byte
 * is fixed at zero, so the text may have at most 253 characters, each of a single byte.
 */
function withComment(jpeg: Buffer, text: string): Buffer {
  const startOfImage = 2;
  // latin1 writes each character as one byte; UTF-8 would turn \xff into two and spoil the marker.
  const comment = Buffer.from(
    `\xff\xfe\x00${String.fromCharCode(text.length + 2)}${text}`,
    'latin1',
  );
  return Buffer.concat([jpeg.subarray(0, startOfImage), comment, jpeg.subarray(startOfImage)]);
}

async function importPhotos(
  page: Page,
  kind: string,
  paths: readonly string[],
  photosBefore = 0,
): Promise<void> {
  if (!(await page.getByRole('dialog').isVisible())) {
    await page.evaluate(() => Capacitor.nativeCallback('GalleryAPI', 'openPermissions'));
  }
  // Waiting begins before the click, as the event could otherwise pass unnoticed.
  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Fotos auswählen' }).click();
  const chooser = await choosing;
  // The clock starts with the chooser already open, so finding and clicking the button does not
  // count.
  const start = performance.now();
  await chooser.setFiles([...paths]);
  // The albums report a total for the device, so earlier photos are added: 24 large and 1,000 tiny
  // ones make 1,024.
  const wanted = photosBefore + paths.length;
  // Asking every 100 ms can lengthen the measured time by about one such pause and one call.
  while ((await countPhotos(page)) < wanted) await page.waitForTimeout(100);
  report(`import, ${kind}`, `${perSecond(paths.length, start)} photos a second`);
}

function countPhotos(page: Page): Promise<number> {
  return page.evaluate(async () => {
    const { albums }: { albums: { numberOfImages: number }[] } = await Capacitor.nativeCallback(
      'GalleryAPI',
      'getAlbums',
    );
    // Sums over all albums, and gives 0 while there are none.
    return albums.reduce((sum, { numberOfImages }) => sum + numberOfImages, 0);
  });
}

async function analysePhotos(page: Page): Promise<void> {
  const { count, time, longestPause } = await page.evaluate(async () => {
    const call = (method: string, options?: unknown): Promise<Record<string, string>> =>
      Capacitor.nativeCallback('AiWrapper', method, options);
    // The three classifiers are prepared side by side, but each has both its files written before
    // it is created from their paths. All this happens before the clock starts.
    const classifiers = ['aesthetic', 'content', 'face'].map(async (kind) => {
      const [modelPath, labelsPath] = [`tflite/${kind}.tflite`, `label/${kind}.label`];
      for (const path of [modelPath, labelsPath]) {
        await Capacitor.nativeCallback('Filesystem', 'writeFile', {
          path,
          data: 'x',
          encoding: 'utf8',
        });
      }
      return call('createClassifier', { modelPath, labelsPath });
    });
    const loaded = await Promise.all(classifiers);
    const { photos }: { photos: { data: string }[] } = await Capacitor.nativeCallback(
      'GalleryAPI',
      'getImagesMetadataFromBucket',
      { id: 'Camera' },
    );
    let longestPause = 0;
    let last = performance.now();
    // The timer can fire only when the page's thread is free, so a long gap between two ticks
    // shows a blocked page. The gap includes the normal interval of about 4 ms.
    const watch = setInterval(() => {
      longestPause = Math.max(longestPause, performance.now() - last);
      last = performance.now();
    }, 4);
    const start = performance.now();
    // One iterator is shared by all runs of `analyse`. Each loop takes the next photo nobody has
    // taken yet, so no photo is analysed twice and a fast run takes over more of them. Looping
    // over `photos` itself would make every run analyse the whole list.
    const remaining = photos.values();
    const analyse = async (): Promise<void> => {
      for (const { data } of remaining) {
        const image = await call('loadImage', { imagePath: data });
        await call('calculateBlurriness', image);
        await call('calculateExposure', image);
        await call('calculateFingerprint', image);
        await call('calculateColorfulness', image);
        for (const each of loaded) await call('classifyImage', { ...image, ...each });
        // The image is unloaded only after the last call that uses it, and before this run loads
        // the next one.
        await call('unloadImage', image);
      }
    };
    // Starts one run for each logical processor; within a run the calls follow one another.
    await Promise.all(Array.from({ length: navigator.hardwareConcurrency }, analyse));
    clearInterval(watch);
    return { count: photos.length, time: performance.now() - start, longestPause };
  });
  report('analysis with faces', `${((count / time) * 1000).toFixed(1)} photos a second`);
  report('longest pause of the page meanwhile', `${longestPause.toFixed(0)} ms`);
}

async function showThumbnails(page: Page): Promise<void> {
  // `left` is cut from both sides: 0 keeps the full 4000 by 3000, while 500 leaves x from 500 to
  // 3500, a square like the thumbnail. The last number says how many different photos take turns.
  for (const [name, left, photos] of [
    ['whole', 0, 24],
    ['cut out', 500, 24],
    ['cut out of the same photo again', 500, 1],
  ] as const) {
    const median = await page.evaluate(
      async ([left, photoCount]) => {
        const { photos }: { photos: { data: string }[] } = await Capacitor.nativeCallback(
          'GalleryAPI',
          'getImagesMetadataFromBucket',
          { id: 'Camera' },
        );
        const times: number[] = [];
        for (let round = 0; round < 60; round++) {
          const start = performance.now();
          // With 24 photos, round 25 asks for photo 1 again; with one photo, every round asks for
          // photo 0.
          await Capacitor.nativeCallback('GalleryAPI', 'getThumbnail', {
            image: {
              path: photos[round % photoCount]?.data,
              dimensions: { width: 4000, height: 3000 },
            },
            thumbnailSpec: {
              dimensions: { width: 300, height: 300 },
              rectangle: { topLeft: { x: left, y: 0 }, bottomRight: { x: 4000 - left, y: 3000 } },
            },
          });
          times.push(performance.now() - start);
        }
        // Of 60 sorted times, index 30 is the upper of the two middle ones.
        return times.sort((one, other) => one - other)[30] ?? 0;
      },
      [left, photos] as const,
    );
    report(`thumbnail, ${name}`, `${median.toFixed(1)} ms`);
  }
}

async function listPhotos(page: Page): Promise<void> {
  const { count, times } = await page.evaluate(async () => {
    const times: number[] = [];
    let count = 0;
    for (let round = 0; round < 9; round++) {
      const start = performance.now();
      // Both calls count as one time, since the figure covers albums and list together.
      await Capacitor.nativeCallback('GalleryAPI', 'getAlbums');
      const { photos }: { photos: unknown[] } = await Capacitor.nativeCallback(
        'GalleryAPI',
        'getImagesMetadataFromBucket',
        { id: 'Camera' },
      );
      count = photos.length;
      times.push(performance.now() - start);
    }
    return { count, times: times.sort((one, other) => one - other) };
  });
  // Index 4 is the middle of the nine sorted times.
  report(`albums and list of ${count} photos`, `${times[4]?.toFixed(0)} ms`);
}

async function drawSampleAlbums(page: Page): Promise<void> {
  // Both figures count from this moment, so the time for all albums includes the time to the first
  // photo.
  const start = performance.now();
  await page.getByRole('button', { name: 'Mit Beispielfotos ausprobieren' }).click();
  await page.locator('.device-photos img').first().waitFor({ timeout: 600_000 });
  report('first sample photo', seconds(start));
  await page.getByRole('dialog').waitFor({ state: 'hidden', timeout: 1_200_000 });
  report('all sample albums', seconds(start));
}

/**
 * Names are padded to 46 characters to align the values; a longer name would push its value to the
 * right.
 */
function report(name: string, value: string): void {
  console.log(`${name.padEnd(46)} ${value}`);
}

function seconds(start: number): string {
  return `${((performance.now() - start) / 1000).toFixed(1)} s`;
}

/**
 * Times are in milliseconds, hence the factor: 1,000 photos in 20,000 ms give 50.0.
 */
function perSecond(count: number, start: number): string {
  return ((count / (performance.now() - start)) * 1000).toFixed(1);
}
