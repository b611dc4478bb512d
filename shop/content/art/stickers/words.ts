import type { Tenant } from '../../../content-types.ts';
import { everywhere } from '../../language.ts';
import { brush } from '../brush.ts';
import { lettering, type LetteringFont } from '../lettering.ts';
import { group, n } from '../svg.ts';
import { palette, type Sticker } from './sticker.ts';

const { apricot, leaf, red, sea } = palette;

const tenantsOf = {
  de: ['AT', 'DE'],
  cs: ['CZ'],
  sk: ['SK'],
} as const satisfies Readonly<Record<string, readonly Tenant[]>>;

type Language = keyof typeof tenantsOf;

interface Words extends Readonly<Record<Language, string>> {
  readonly id: string;
  readonly font: LetteringFont;
  readonly color: string;
  readonly look?: 'underlined' | 'label';
  readonly mandatory?: boolean;
}

const sayings: readonly Words[] = [
  {
    id: 'family',
    font: 'brush',
    color: red,
    mandatory: true,
    de: 'Familie',
    cs: 'Rodina',
    sk: 'Rodina',
  },
  {
    id: 'on-the-way',
    font: 'brush',
    color: sea,
    de: 'Unterwegs',
    cs: 'Na\ncestách',
    sk: 'Na\ncestách',
  },
  { id: 'summer', font: 'brush', color: apricot, de: 'Sommer', cs: 'Léto', sk: 'Leto' },
  {
    id: 'best-wishes',
    font: 'brush',
    color: '#b6473c',
    de: 'Alles\nGute',
    cs: 'Všechno\nnejlepší',
    sk: 'Všetko\nnajlepšie',
  },
  {
    id: 'remember',
    font: 'pen',
    color: '#5f9aa0',
    look: 'underlined',
    de: 'Weißt du\nnoch?',
    cs: 'Pamatuješ?',
    sk: 'Pamätáš?',
  },
  {
    id: 'thanks',
    font: 'pen',
    color: leaf,
    look: 'underlined',
    de: 'Danke!',
    cs: 'Děkujeme!',
    sk: 'Ďakujeme!',
  },
  {
    id: 'hurray',
    font: 'poster',
    color: red,
    look: 'label',
    de: 'Hurra!',
    cs: 'Hurá!',
    sk: 'Hurá!',
  },
  {
    id: 'at-home',
    font: 'poster',
    color: sea,
    look: 'label',
    de: 'Zuhause',
    cs: 'Doma',
    sk: 'Doma',
  },
];

const fontSize = 110;
const margin = 12;
const lineHeight = 1.06;

/** What is written, in the size that it takes. */
interface Writing {
  readonly width: number;
  readonly height: number;
  readonly draw: (attributes: string) => string;
}

type Drawing = Pick<Sticker, 'size' | 'draw'>;

function written(text: string, font: LetteringFont): Writing {
  const lines = text.split('\n').map((line) => lettering(line, font, fontSize));
  const width = Math.max(...lines.map((line) => line.width));
  const height = (lines.length - 1) * fontSize * lineHeight + (lines.at(-1)?.height ?? 0);
  const draw = (attributes: string) =>
    lines.map((line, index) => {
      const place = `translate(${n((width - line.width) / 2)} ${n(index * fontSize * lineHeight)})`;
      return `<path transform="${place}" ${attributes} d="${line.path}"/>`;
    });
  return { width, height, draw: (attributes) => draw(attributes).join('') };
}

function plain({ width, height, draw }: Writing): Drawing {
  return {
    size: [Math.ceil(width + 2 * margin), Math.ceil(height + 2 * margin)],
    draw: (paint) => group(`translate(${margin} ${margin})`, draw(paint(1))),
  };
}

function underlined({ width, height, draw }: Writing): Drawing {
  const y = height + 22;
  const along = [
    [4, y],
    [width * 0.4, y - 7],
    [width * 0.75, y - 6],
    [width - 4, y - 10],
  ] as const;
  return plain({
    width,
    height: height + 30,
    draw: (attributes) => `${draw(attributes)}<path ${attributes} d="${brush(along, 8)}"/>`,
  });
}

/** On a strip of paper that was cut by hand. */
function label({ width, height, draw }: Writing): Drawing {
  const [right, bottom] = [Math.ceil(width + 76), Math.ceil(height + 52)];
  const strip = `M5 10L${right - 8} 4 ${right - 3} ${bottom - 9} 9 ${bottom - 4}Z`;
  return {
    size: [right, bottom],
    draw: (paint) =>
      `<path ${paint(1)} d="${strip}"/>${group('translate(38 26)', draw(`fill="${palette.paper}"`))}`,
  };
}

const looks = { plain, underlined, label };

function wordSticker(words: Words, language: Language): Sticker {
  const text = words[language];
  return {
    id: `sticker-words-${words.id}-${language}`,
    name: everywhere(text.replace('\n', ' ')),
    colors: [words.color],
    tenants: tenantsOf[language],
    mandatory: words.mandatory,
    ...looks[words.look ?? 'plain'](written(text, words.font)),
  };
}

/** Each country is offered those in its own language. */
export const wordStickers: readonly Sticker[] = sayings.flatMap((words) =>
  (['de', 'cs', 'sk'] as const).map((language) => wordSticker(words, language)),
);
