import { everywhere } from '../language.ts';
import type { Text } from '../texts/text.ts';
import type { DisplayInfo, ProductGroup, SelectableAttribute } from './model.ts';

const texts = (...list: readonly Text[]) => list;

const a4Portrait = {
  value: 'A4P',
  title: { de: 'A4 hoch', cs: 'A4 na výšku', sk: 'A4 na výšku' },
  imageResource: 'choice-portrait',
};
const a4Landscape = {
  value: 'A4L',
  title: { de: 'A4 quer', cs: 'A4 na šířku', sk: 'A4 na šírku' },
  imageResource: 'choice-landscape',
};

const bookSize: SelectableAttribute = {
  key: 'size',
  title: { de: 'Format', cs: 'Formát', sk: 'Formát' },
  values: [a4Portrait, a4Landscape],
  defaultValues: ['A4P'],
};

const bookPaper: SelectableAttribute = {
  key: 'paper',
  title: { de: 'Papier', cs: 'Papír', sk: 'Papier' },
  values: [
    {
      value: 'matt',
      title: { de: 'Matt', cs: 'Matný', sk: 'Matný' },
      imageResource: 'choice-paper-matt',
    },
    {
      value: 'silk',
      title: { de: 'Satin', cs: 'Saténový', sk: 'Saténový' },
      imageResource: 'choice-paper-silk',
    },
  ],
  defaultValues: ['matt'],
};

const calendarFormat: SelectableAttribute = {
  key: 'format',
  title: { de: 'Format', cs: 'Formát', sk: 'Formát' },
  values: [
    a4Portrait,
    a4Landscape,
    {
      value: 'SQ',
      title: { de: 'Quadrat', cs: 'Čtverec', sk: 'Štvorec' },
      imageResource: 'choice-square',
    },
  ],
  defaultValues: ['A4P'],
};

const printFormat: SelectableAttribute = {
  key: 'paperFormat',
  title: { de: 'Größe', cs: 'Velikost', sk: 'Veľkosť' },
  values: [
    { value: '10x15', title: everywhere('10 × 15 cm') },
    { value: '13x18', title: everywhere('13 × 18 cm') },
  ],
  defaultValues: ['10x15'],
};

const printFinish: SelectableAttribute = {
  key: 'printFinish',
  title: { de: 'Oberfläche', cs: 'Povrch', sk: 'Povrch' },
  values: [
    {
      value: 'gloss',
      title: { de: 'Glänzend', cs: 'Lesklý', sk: 'Lesklý' },
      imageResource: 'choice-paper-silk',
    },
    {
      value: 'matt',
      title: { de: 'Matt', cs: 'Matný', sk: 'Matný' },
      imageResource: 'choice-paper-matt',
    },
  ],
  defaultValues: ['gloss'],
};

const posterSize: SelectableAttribute = {
  key: 'size',
  title: { de: 'Größe', cs: 'Velikost', sk: 'Veľkosť' },
  values: [
    { value: 'A3', title: everywhere('A3') },
    { value: 'A2', title: everywhere('A2') },
  ],
  defaultValues: ['A3'],
};

function group(
  productGroupId: string,
  products: readonly string[],
  selectableAttributes: readonly SelectableAttribute[],
  displayInfo: DisplayInfo,
): ProductGroup {
  return {
    productGroupId,
    fullName: displayInfo.name,
    products,
    selectableAttributes,
    displayInfo,
  };
}

export const productGroups: readonly ProductGroup[] = [
  group('BOOKS_CLASSIC', ['PB_A4P', 'PB_A4L', 'SILK_A4P', 'SILK_A4L'], [bookSize, bookPaper], {
    name: { de: 'Fotobuch A4', cs: 'Fotokniha A4', sk: 'Fotokniha A4' },
    previewImages: ['category-books-classic'],
    displayBulletPoints: texts(
      { de: 'Fester Einband', cs: 'Pevná vazba', sk: 'Pevná väzba' },
      { de: 'Bis zu 98\u00a0Seiten', cs: 'Až 98\u00a0stran', sk: 'Až 98\u00a0strán' },
    ),
  }),
  group('BOOKS_MINI', ['PB_MINI'], [], {
    name: { de: 'Fotobuch Mini', cs: 'Fotokniha Mini', sk: 'Fotokniha Mini' },
    previewImages: ['category-books-mini'],
    displayBulletPoints: texts(
      { de: 'Handliche 15 × 15 cm', cs: 'Příručních 15 × 15 cm', sk: 'Príručných 15 × 15 cm' },
      { de: 'In Minuten fertig', cs: 'Hotová za pár minut', sk: 'Hotová za pár minút' },
    ),
  }),
  group('CALENDARS_CAL', ['CAL_A4P', 'CAL_A4L', 'CAL_SQ'], [calendarFormat], {
    name: { de: 'Wandkalender', cs: 'Nástěnný kalendář', sk: 'Nástenný kalendár' },
    previewImages: ['category-calendars-wall'],
    displayBulletPoints: texts(
      {
        de: 'Beginnt, wann du willst',
        cs: 'Začíná, kdy chceš',
        sk: 'Začína, kedy chceš',
      },
      {
        de: 'Mit Feiertagen und Geburtstagen',
        cs: 'Se státními svátky a narozeninami',
        sk: 'So sviatkami a narodeninami',
      },
    ),
  }),
  group('CALENDARS_ECAL', ['ECAL_A4P'], [], {
    name: { de: 'Öko-Kalender', cs: 'Ekokalendář', sk: 'Ekokalendár' },
    previewImages: ['category-calendars-eco'],
    displayBulletPoints: texts({
      de: '100 % Recyclingpapier',
      cs: '100% recyklovaný papír',
      sk: '100 % recyklovaný papier',
    }),
  }),
  group(
    'PRINTS',
    ['PRINT_10_GLOSS', 'PRINT_10_MATT', 'PRINT_13_GLOSS', 'PRINT_13_MATT'],
    [printFormat, printFinish],
    {
      name: { de: 'Klassische Fotos', cs: 'Klasické fotky', sk: 'Klasické fotky' },
      previewImages: ['category-prints'],
      displayBulletPoints: texts(
        { de: '10 × 15 oder 13 × 18', cs: '10 × 15 nebo 13 × 18', sk: '10 × 15 alebo 13 × 18' },
        { de: 'Glänzend oder matt', cs: 'Lesklé nebo matné', sk: 'Lesklé alebo matné' },
      ),
    },
  ),
  group('PRINTS_SQUARE', ['PRINT_SQ'], [], {
    name: { de: 'Quadratfotos', cs: 'Čtvercové fotky', sk: 'Štvorcové fotky' },
    previewImages: ['category-prints-square'],
    displayBulletPoints: texts(
      { de: 'Jedes Foto viermal', cs: 'Každá fotka čtyřikrát', sk: 'Každá fotka štyrikrát' },
      { de: '10 × 10 cm', cs: '10 × 10 cm', sk: '10 × 10 cm' },
    ),
  }),
  group('POSTERS', ['POSTER_A3', 'POSTER_A2'], [posterSize], {
    name: { de: 'Poster', cs: 'Plakát', sk: 'Plagát' },
    previewImages: ['category-posters'],
    displayBulletPoints: texts({
      de: 'Ein Foto oder eine Collage',
      cs: 'Jedna fotka nebo koláž',
      sk: 'Jedna fotka alebo koláž',
    }),
  }),
  group('CARDS', ['POSTCARD_A6'], [], {
    name: { de: 'Postkarte', cs: 'Pohlednice', sk: 'Pohľadnica' },
    previewImages: ['category-postcards'],
    displayBulletPoints: texts({
      de: 'Mit Platz für Adresse und Marke',
      cs: 'S místem na adresu a známku',
      sk: 'S miestom na adresu a známku',
    }),
  }),
  group('CARDS_FOLDED', ['CARD_FOLD'], [], {
    name: { de: 'Klappkarte', cs: 'Skládané přání', sk: 'Skladané prianie' },
    previewImages: ['category-folded-cards'],
    displayBulletPoints: texts({
      de: 'Vier Seiten, mit Kuvert',
      cs: 'Čtyři strany, s obálkou',
      sk: 'Štyri strany, s obálkou',
    }),
  }),
  // Reached only by its address, for newsletters and gift campaigns.
  group('GIFT_IDEAS', ['PB_MINI', 'POSTCARD_A6'], [], {
    name: { de: 'Kleine Geschenke', cs: 'Malé dárky', sk: 'Malé darčeky' },
    previewImages: ['category-books-mini'],
  }),
];
