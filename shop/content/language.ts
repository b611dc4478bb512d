import type { Locale, Tenant } from '../content-types.ts';
import type { Text } from './texts/text.ts';

export const tenants: readonly Tenant[] = ['AT', 'DE', 'CZ', 'SK'];

export const localeOf: Readonly<Record<Tenant, Locale>> = {
  AT: 'de_AT',
  DE: 'de_DE',
  CZ: 'cs_CZ',
  SK: 'sk_SK',
};

const languageOf = { AT: 'at', DE: 'de', CZ: 'cs', SK: 'sk' } as const;

/** A structure written once for all languages, with its texts replaced by those of one tenant. */
type Localised<Value> = Value extends Text
  ? string
  : Value extends readonly (infer Item)[]
    ? readonly Localised<Item>[]
    : Value extends object
      ? { readonly [Key in keyof Value]: Localised<Value[Key]> }
      : Value;

/** No line ends inside "10 × 15 cm". */
const insideMeasure = /(?<=\d) (?=[×%€]|cm|g\/)|(?<=×) /g;

/** In Czech and Slovak no line ends with a word of one letter either. */
const afterLetter = /(?<=(?<![\p{L}<])[aikosuvz]) /giu;

export function textFor(tenant: Tenant, text: Text): string {
  const written = text[languageOf[tenant]] ?? text.de;
  const together = written.replace(insideMeasure, '\u00a0');
  return tenant === 'CZ' || tenant === 'SK' ? together.replace(afterLetter, '\u00a0') : together;
}

function isText(value: object): value is Text {
  return 'de' in value && 'cs' in value && 'sk' in value;
}

function localisedValue(tenant: Tenant, value: unknown): unknown {
  if (Array.isArray(value)) return value.map((item: unknown) => localisedValue(tenant, item));
  if (typeof value !== 'object' || value === null) return value;
  if (isText(value)) return textFor(tenant, value);
  return Object.fromEntries(
    Object.entries(value).map(([key, item]) => [key, localisedValue(tenant, item)]),
  );
}

export function localised<Value>(tenant: Tenant, value: Value): Localised<Value> {
  return localisedValue(tenant, value) as Localised<Value>;
}

/** Names one after the other, as in "Poster, A3". */
export function listed(...texts: readonly Text[]): Text {
  const list = (language: 'de' | 'cs' | 'sk') => texts.map((text) => text[language]).join(', ');
  return { de: list('de'), cs: list('cs'), sk: list('sk') };
}

/** The same words in every language: sizes, names, numbers. */
export function everywhere(text: string): Text {
  return { de: text, cs: text, sk: text };
}
