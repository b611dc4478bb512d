import { writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { chromium } from '@playwright/test';
import { build } from 'esbuild';
import { photographs } from './photographs.ts';

/**
 * Takes the shop's photographs anew from the device's sample motifs, so that the pictures of our
 * products show the photos that customers find on the sample device.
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

window.take = async (motif) => {
  const { picture, film } = motifs[motif]({ width: 1200, height: 800 });
  const full = await createImageBitmap(develop(picture, film, 7));
  const large = draw(full, 600, 400);
  const photos = [large, draw(large, 240, 160)].map((canvas) =>
    canvas.convertToBlob({ type: 'image/webp', quality: 0.68 }),
  );
  const files = (await Promise.all(photos)).map((photo) => photo.arrayBuffer());
  return (await Promise.all(files)).map((bytes) => Array.from(new Uint8Array(bytes)));
};`;

async function bundledDarkroom(): Promise<string> {
  const { outputFiles } = await build({
    stdin: { contents: darkroom, resolveDir: project, loader: 'ts' },
    bundle: true,
    write: false,
  });
  return outputFiles[0]?.text ?? '';
}

const browser = await chromium.launch({ executablePath: process.env['CHROME_BIN'] });
const page = await browser.newPage();
await page.addScriptTag({ content: await bundledDarkroom() });
for (const [name, motif] of Object.entries(photographs)) {
  const sizes = await page.evaluate<number[][]>(`take('${motif}')`);
  for (const [index, bytes] of sizes.entries()) {
    const file = `${name}-${index === 0 ? 'large' : 'small'}.webp`;
    writeFileSync(join(import.meta.dirname, file), Uint8Array.from(bytes));
    console.log(`${file}: ${bytes.length} bytes`);
  }
}
await browser.close();
