import { everywhere } from '../language.ts';
import type { Text, Texts } from './text.ts';

interface ModeCard {
  readonly title: Text;
  readonly description: Text;
  readonly start: Text;
  readonly image: string;
  readonly calendarImage?: string;
}

type Mode = 'AUTOMATIC' | 'MANUAL' | 'TEMPLATE';

const start = { de: 'Los geht’s', cs: 'Jdeme na to', sk: 'Ideme na to' };

const cards: Readonly<Record<Mode, ModeCard>> = {
  AUTOMATIC: {
    title: { de: 'Für mich gestalten', cs: 'Navrhnout za mě', sk: 'Navrhnúť za mňa' },
    description: {
      de: 'Du wählst die Fotos, wir finden die schönsten und ordnen sie an. Ändern kannst du danach alles.',
      cs: 'Ty vybereš fotky, my najdeme ty nejhezčí a uspořádáme je. Potom můžeš cokoli změnit.',
      sk: 'Ty vyberieš fotky, my nájdeme tie najkrajšie a usporiadame ich. Potom môžeš čokoľvek zmeniť.',
    },
    start,
    image: 'mode-automatic',
    calendarImage: 'mode-automatic-calendar',
  },
  MANUAL: {
    title: { de: 'Frei gestalten', cs: 'Tvořit po svém', sk: 'Tvoriť po svojom' },
    description: {
      de: 'Leere Seiten, volle Freiheit: Alles kommt genau dorthin, wo du es haben willst.',
      cs: 'Prázdné stránky a úplná volnost: všechno bude přesně tam, kde to chceš mít.',
      sk: 'Prázdne strany a úplná voľnosť: všetko bude presne tam, kde to chceš mať.',
    },
    start,
    image: 'mode-manual',
    calendarImage: 'mode-manual-calendar',
  },
  TEMPLATE: {
    title: { de: 'Mit Vorlage beginnen', cs: 'Začít se šablonou', sk: 'Začať so šablónou' },
    description: {
      de: 'Such dir einen Stil aus und setz deine Fotos ein. Alles Weitere passt schon zusammen.',
      cs: 'Vyber si styl a vlož svoje fotky. Všechno ostatní už k sobě ladí.',
      sk: 'Vyber si štýl a vlož svoje fotky. Všetko ostatné už k sebe ladí.',
    },
    start: { de: 'Vorlage wählen', cs: 'Vybrat šablonu', sk: 'Vybrať šablónu' },
    image: 'mode-template',
  },
};

/** Books say in their own words what happens; every other category takes the common ones. */
const bookWords: Partial<Readonly<Record<Mode, Partial<ModeCard>>>> = {
  AUTOMATIC: {
    title: {
      de: 'Buch für mich gestalten',
      cs: 'Navrhnout knihu za mě',
      sk: 'Navrhnúť knihu za mňa',
    },
    description: {
      de: 'Wir wählen deine besten Fotos, ordnen sie zu Kapiteln und verteilen sie auf die Seiten. In wenigen Minuten liegt dein Buch vor dir.',
      cs: 'Vybereme tvoje nejlepší fotky, seřadíme je do kapitol a rozmístíme na stránky. Za pár minut máš knihu před sebou.',
      sk: 'Vyberieme tvoje najlepšie fotky, zoradíme ich do kapitol a rozmiestnime na strany. Za pár minút máš knihu pred sebou.',
    },
  },
  MANUAL: {
    title: {
      de: 'Buch frei gestalten',
      cs: 'Tvořit knihu po svém',
      sk: 'Tvoriť knihu po svojom',
    },
  },
};

function cardTexts(prefix: string, mode: Mode, category: string, card: Partial<ModeCard>): Texts {
  const entries = [
    [`${prefix}.TITLE_${mode}.${category}`, card.title],
    [`${prefix}.${mode}_DESCRIPTION.${category}`, card.description],
    [`${prefix}.START_${mode}.${category}`, card.start],
  ] as const;
  return Object.fromEntries(entries.flatMap(([key, text]) => (text ? [[key, text]] : [])));
}

function modeTexts(mode: Mode): Texts {
  const card = cards[mode];
  const prefixes = ['COMMON.CREATE_MODE', 'COMMON.CREATE_MODE.MOBILE'];
  return {
    [`COMMON.CREATE_MODE.IMAGE_${mode}.FALLBACK`]: everywhere(card.image),
    ...(card.calendarImage && {
      [`COMMON.CREATE_MODE.IMAGE_${mode}.CALENDARS`]: everywhere(card.calendarImage),
    }),
    ...Object.assign(
      {},
      ...prefixes.flatMap((prefix) => [
        cardTexts(prefix, mode, 'FALLBACK', card),
        cardTexts(prefix, mode, 'BOOKS', bookWords[mode] ?? {}),
      ]),
    ),
  };
}

export const texts: Texts = {
  'COMMON.CREATE_MODE.TITLE.FALLBACK': {
    de: 'Wie möchtest du gestalten?',
    cs: 'Jak chceš tvořit?',
    sk: 'Ako chceš tvoriť?',
  },
  'COMMON.CREATE_MODE.TITLE.BOOKS': {
    de: 'Wie soll dein Buch entstehen?',
    cs: 'Jak má tvoje kniha vzniknout?',
    sk: 'Ako má tvoja kniha vzniknúť?',
  },
  'COMMON.CREATE_MODE.SUBTITLE.FALLBACK': {
    de: 'Jeder Weg führt zum Ziel. Du kannst jederzeit alles ändern.',
    cs: 'Každá cesta vede k cíli. Všechno můžeš kdykoli změnit.',
    sk: 'Každá cesta vedie k cieľu. Všetko môžeš kedykoľvek zmeniť.',
  },
  'COMMON.CREATE_MODE.SUBTITLE.BOOKS': {
    de: 'Lass dir helfen oder leg selbst Hand an. Du kannst jederzeit alles ändern.',
    cs: 'Nech si pomoct, nebo to vezmi do vlastních rukou. Všechno můžeš kdykoli změnit.',
    sk: 'Nechaj si pomôcť, alebo to vezmi do vlastných rúk. Všetko môžeš kedykoľvek zmeniť.',
  },
  'COMMON.CREATE_MODE.OPTIONAL.LABEL': { de: 'Auf Wunsch', cs: 'Na přání', sk: 'Na želanie' },
  'COMMON.CREATE_MODE.OPTIONAL.SMART_PHOTO_SELECT': {
    de: 'mit kluger Fotoauswahl',
    cs: 's chytrým výběrem fotek',
    sk: 's inteligentným výberom fotiek',
  },
  ...modeTexts('AUTOMATIC'),
  ...modeTexts('MANUAL'),
  ...modeTexts('TEMPLATE'),
};
