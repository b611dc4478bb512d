import assert from 'node:assert/strict';
import { existsSync } from 'node:fs';
import { test } from 'node:test';
import { fontsMetadata } from '../shop/content/design/fonts.ts';
import { loadSource } from './source-module.ts';

interface DesignSettings {
  readonly DesignFont: Readonly<Record<string, string>>;
  readonly designFontFamily: (font: string) => string;
}

const { DesignFont, designFontFamily } = await loadSource<DesignSettings>(
  'src/model/design-settings.ts',
);
const fonts = fontsMetadata('CZ').fonts.filter(({ enabled }) => enabled);
const offered = fonts.map(({ id }) => id);

test('The fonts of all styles are offered in every country, also for raised titles', () => {
  const raised = fonts.filter(({ raisedPrintEnabled }) => raisedPrintEnabled).map(({ id }) => id);
  const named = Object.values(DesignFont).map(designFontFamily);
  assert.deepEqual(
    named.filter((family) => !raised.includes(family)),
    [],
  );
});

test('All fonts that are offered come with the application', () => {
  const fileOf = (family: string) =>
    `node_modules/.style-fonts/${family.replace('lv-', '')}-Regular.ttf`;
  assert.deepEqual(
    offered.filter((family) => !existsSync(fileOf(family))),
    [],
  );
});
