import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

/** Customers write names of many countries, which need the second file. */
const letters = {
  latin: 'U+0000-00FF, U+0131, U+0152-0153, U+02C6, U+02DA, U+02DC, U+2000-206F, U+20AC, U+2122',
  'latin-ext': 'U+0100-0130, U+0132-0151, U+0154-02BA, U+1E00-1E9F, U+1EF2-1EFF',
} as const;

function fontFace([part, range]: readonly [string, string]): string {
  const file = `@fontsource-variable/figtree/files/figtree-${part}-wght-normal.woff2`;
  const font = readFileSync(fileURLToPath(import.meta.resolve(file))).toString('base64');
  return `@font-face { font-family: 'Calendar'; font-weight: 300 900; src: url(data:font/woff2;base64,${font}) format('woff2'); unicode-range: ${range}; }`;
}

/** A drawing that is shown as a picture can load nothing, so it brings its font along. */
export const calendarFont = Object.entries(letters).map(fontFace).join('\n');
