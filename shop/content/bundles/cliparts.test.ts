import assert from 'node:assert/strict';
import { test } from 'node:test';
import { lettering } from '../art/lettering.ts';
import { clipartBundles } from './cliparts.ts';

test('every colour that customers can change is somewhere in the sticker', () => {
  for (const { id, files } of clipartBundles) {
    const drawing = String(files.find(({ type }) => type === 'ClipartSVG')?.content);
    const metadata = files.find(({ type }) => type === 'ClipartMetadata')?.content;
    const { defaultColors } = metadata as { readonly defaultColors: readonly string[] };
    const drawn = new Set(drawing.match(/(?<=lv-color-)\d+/g));
    assert.deepEqual(
      [...drawn].sort(),
      defaultColors.map((_, index) => `${index + 1}`),
      id,
    );
  }
});

test('letters keep their accents, and a letter that the font lacks is no gap', () => {
  const [plain, accented] = [lettering('c', 'brush', 100), lettering('č', 'brush', 100)];
  assert.ok(accented.height > plain.height * 1.2);
  assert.throws(() => lettering('☃', 'brush', 100), /no letter ☃/);
});
