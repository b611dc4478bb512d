import { FONT_FILES, FONT_FAMILY_PREFIX, lineHeightOf } from './font-tables';

const filesOf = (family: string) =>
  FONT_FILES.find(({ fontFamily }) => fontFamily === family)?.files.map(({ url }) => url);

it('names the files of each style that a family has', () => {
  expect(filesOf('Quantico')).toEqual([
    'Quantico-Regular.ttf',
    'Quantico-Italic.ttf',
    'Quantico-BoldItalic.ttf',
  ]);
  expect(filesOf('Akronim')).toEqual(['Akronim-Regular.ttf']);
  expect(FONT_FILES.flatMap(({ files }) => files)).toHaveLength(183);
});

it('has a line height for every family under its registered name', () => {
  expect(['lv-Roboto', 'lv-BungeeShade', 'lv-GlassAntiqua'].map(lineHeightOf)).toEqual([
    1.2, 2.55, 1.03,
  ]);
  for (const { fontFamily } of FONT_FILES) {
    const lineHeight = lineHeightOf(FONT_FAMILY_PREFIX + fontFamily);
    expect(lineHeight).toBeGreaterThanOrEqual(1.03);
    expect(lineHeight).toBeLessThanOrEqual(2.55);
  }
  expect(lineHeightOf('Roboto')).toBe(1.2);
});
