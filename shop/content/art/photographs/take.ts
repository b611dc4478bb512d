import { chromium, type Page } from '@playwright/test';
import { build } from 'esbuild';
import { writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { customerPhotoNames, fileOf, sizeOf } from '../../projects/customer-photos.ts';
import { photographs } from './photographs.ts';

/**
 * Takes the shop's photographs anew from the device's sample motifs, so that the pictures of our
 * products and the projects in the cloud show the photos that customers find on the sample device.
 */
const project = resolve(import.meta.dirname, '../../../..');

const darkroom = `
import { motifs } from './device/samples/motifs/motifs';
import { develop } from './device/samples/darkroom/film';

const draw = (source, width, height) => {
  const canvas = new OffscreenCanvas(width, height);
  canvas.getContext('2d').drawImage(source, 0, 0, width, height);
  return canvas;
};

window.take = async (motif, sensor, copies) => {
  const { picture, film } = motifs[motif](sensor);
  let copy = await createImageBitmap(develop(picture, film, 7));
  const files = [];
  for (const { width, height, quality } of copies) {
    copy = draw(copy, width, height);
    const photo = await copy.convertToBlob({ type: 'image/webp', quality });
    files.push(Array.from(new Uint8Array(await photo.arrayBuffer())));
  }
  return files;
};`;

async function bundledDarkroom(): Promise<string> {
  const { outputFiles } = await build({
    stdin: { contents: darkroom, resolveDir: project, loader: 'ts' },
    bundle: true,
    write: false,
  });
  return outputFiles[0]?.text ?? '';
}

const sensorLength = 1200;

interface Copy {
  readonly file: string;
  readonly width: number;
  readonly height: number;
  readonly quality: number;
}

/** The largest copy comes first; each is made from the one before it. */
async function take(page: Page, motif: string, copies: readonly Copy[]): Promise<void> {
  const [{ width, height } = { width: 3, height: 2 }] = copies;
  const scale = sensorLength / Math.max(width, height);
  const sensor = { width: width * scale, height: height * scale };
  const settings = JSON.stringify([motif, sensor, copies]).slice(1, -1);
  const photos = await page.evaluate<number[][]>(`take(${settings})`);
  for (const [index, { file }] of copies.entries()) {
    const bytes = Uint8Array.from(photos[index] ?? []);
    writeFileSync(file, bytes);
    console.log(`${file}: ${bytes.length} bytes`);
  }
}

const browser = await chromium.launch({ executablePath: process.env['CHROME_BIN'] });
const page = await browser.newPage();
await page.addScriptTag({ content: await bundledDarkroom() });
for (const [name, motif] of Object.entries(photographs)) {
  const copy = (size: string, width: number, height: number): Copy => ({
    file: join(import.meta.dirname, `${name}-${size}.webp`),
    width,
    height,
    quality: 0.5,
  });
  await take(page, motif, [copy('large', 600, 400), copy('small', 240, 160)]);
}
for (const name of customerPhotoNames) {
  await take(page, name, [{ file: fileOf(name), ...sizeOf(name), quality: 0.55 }]);
}
await browser.close();
