import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { CalendarLook } from '../../design/styles.ts';

/**
 * Pictures with numbers bring along the digits of the fonts that are printed. Each file was cut out
 * of the font that the application ships:
 *
 *   pyftsubset FONT --text="0123456789 /" --flavor=woff2 --layout-features= --no-hinting
 *     --drop-tables+=STAT --name-IDs=0,13,14
 */
export function digitsOf(font: CalendarLook[2] | 'calendar', family: string): string {
  const file = readFileSync(join(import.meta.dirname, `${font}.woff2`)).toString('base64');
  return `@font-face { font-family: '${family}'; font-weight: 300 900; src: url(data:font/woff2;base64,${file}) format('woff2'); }`;
}
