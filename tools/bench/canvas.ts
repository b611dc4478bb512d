/// <reference lib="dom" />
/** Times how smoothly one of 200 photos is dragged. Run it with `npx node tools/bench/canvas.ts`. */
import { chromium } from '@playwright/test';
import { build } from 'esbuild';
import { provideBrowsers } from '../browsers.ts';

/**
 * The iife bundle puts the exports of its entry point into a global variable, so this name has to
 * equal the `globalName` given to esbuild.
 */
declare global {
  var canvasBenchmark: { measureDragging(drawOthersAnew: boolean): Promise<number> };
}

/**
 * The bundle stays in memory and goes into a blank page as an inline script.
 */
const { outputFiles } = await build({
  entryPoints: ['src/canvas/scene/benchmark.ts'],
  bundle: true,
  write: false,
  format: 'iife',
  globalName: 'canvasBenchmark',
  tsconfig: 'tsconfig.json',
});
provideBrowsers('Chromium');
/**
 * `provideBrowsers` may set CHROME_BIN, so the variable is read only after that call.
 */
const browser = await chromium.launch({ executablePath: process.env['CHROME_BIN'] });
try {
  const page = await browser.newPage();
  await page.addScriptTag({ content: outputFiles[0]?.text });
  const measure = (drawOthersAnew: boolean) =>
    page.evaluate((anew) => canvasBenchmark.measureDragging(anew), drawOthersAnew);
  console.table({
    'the others from pictures': { 'ms from frame to frame': await measure(false) },
    'for comparison: all photos anew': { 'ms from frame to frame': await measure(true) },
  });
} finally {
  await browser.close();
}
