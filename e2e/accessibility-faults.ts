import { expect, type Page } from '@playwright/test';
import { readFile } from 'node:fs/promises';

const rules = {
  // The application's own frame allows no zoom by the browser, for pages zoom by themselves.
  'meta-viewport': { enabled: false },
  // It looks for whole words, and so not for "Jän" in "Fotos im Jänner ordnen".
  'label-content-name-mismatch': { enabled: false },
};

/** A colour on its way to another one says nothing about contrast. */
const faultsAtRest = `Promise.allSettled(
  document.getAnimations()
    .filter(({ effect, playState }) =>
      playState === 'running' && effect.getComputedTiming().endTime !== Infinity)
    .map(({ finished }) => finished),
).then(() => axe.run({ rules: ${JSON.stringify(rules)} })).then(({ violations }) =>
  violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, failureSummary }) => id + ': ' + html + ' ' + failureSummary)))`;

/** Says what would keep people from using the screen, which has to be there. */
export async function expectNoFaults(page: Page, screen: string): Promise<void> {
  const isReady = await page.evaluate(`'axe' in window`);
  if (!isReady) await page.evaluate(await readFile('node_modules/axe-core/axe.min.js', 'utf8'));
  // What has only just come may still be arranged.
  await expect.poll(() => page.evaluate(faultsAtRest), { message: screen }).toEqual([]);
}
