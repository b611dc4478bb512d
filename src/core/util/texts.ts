import { memoize } from 'es-toolkit';
import { currentLocale, pageLanguageOf } from '../tenant';

/** "#rrggbb". */
export const HEX_COLOR = /^#[\da-f]{6}$/i;

const TRUE_TEXTS = ['true', '1', 'on', 'yes'];

export function parseBoolean(value: unknown): boolean {
  return TRUE_TEXTS.includes(String(value).toLowerCase());
}

/** Without control characters and halves of emoji, which no XML document may hold. */
export function withoutUnprintable(text: string): string {
  return text.replace(/[^\P{Cc}\t\n\r]|\p{Cs}|[\uFFFE\uFFFF]/gu, '');
}

const collatorOf = memoize(
  (locale: string) => new Intl.Collator(pageLanguageOf(locale) || undefined, { numeric: true }),
);

/** As people read them in the application's language, "IMG_2" before "IMG_10". */
export function compareLocale(a: string, b: string): number {
  return collatorOf(currentLocale()).compare(a, b);
}

export function isAbsoluteUrl(text: string): boolean {
  return /^([a-z]+:)?\/\//i.test(text);
}

/** What follows the prefix in the path of an address, wherever the prefix stands. */
export function stripKnownPathPrefix(url: string, prefix: readonly string[]): string {
  const [path = ''] = url.split('?');
  const pieces = path.split('/').filter((piece) => piece !== '');
  const start = pieces.findIndex((piece) => piece === prefix[0]);
  const found = start >= 0 && prefix.every((segment, index) => pieces[start + index] === segment);
  if (!found) throw new Error(`${url} does not contain the known prefix ${prefix.join('/')}`);
  return pieces.slice(start + prefix.length).join('/');
}
