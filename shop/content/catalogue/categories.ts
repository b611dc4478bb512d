import type { ProductCategory } from './model.ts';

const cards: ProductCategory = {
  categoryId: 'GREETINGS',
  displayInfo: {
    name: { de: 'Karten', cs: 'Přání', sk: 'Priania' },
    description: {
      de: 'Ein paar Zeilen, ein Foto, ein Lächeln im Briefkasten.',
      cs: 'Pár řádků, jedna fotka a úsměv ve schránce.',
      sk: 'Pár riadkov, jedna fotka a úsmev v schránke.',
    },
    previewImages: ['category-cards'],
  },
  headerTitle: {
    de: 'Welche Karte soll es sein?',
    cs: 'Jaké přání to bude?',
    sk: 'Aké prianie to bude?',
  },
  subCategories: [],
  productGroups: ['CARDS', 'CARDS_FOLDED'],
  contentOrder: ['CARDS_FOLDED', 'CARDS'],
};

const subCategories: readonly ProductCategory[] = [
  {
    categoryId: 'BOOKS',
    displayInfo: {
      name: { de: 'Fotobücher', cs: 'Fotoknihy', sk: 'Fotoknihy' },
      description: {
        de: 'Deine Fotos als Buch: von selbst gestaltet oder Seite für Seite von dir.',
        cs: 'Tvoje fotky jako kniha: navrhne se sama, nebo stránku po stránce podle tebe.',
        sk: 'Tvoje fotky ako kniha: navrhne sa sama, alebo stranu po strane podľa teba.',
      },
      previewImages: ['category-books'],
    },
    headerTitle: {
      de: 'Welches Fotobuch passt zu dir?',
      cs: 'Která fotokniha se k tobě hodí?',
      sk: 'Ktorá fotokniha sa k tebe hodí?',
    },
    subCategories: [],
    productGroups: ['BOOKS_CLASSIC', 'BOOKS_MINI'],
    contentOrder: ['BOOKS_CLASSIC', 'BOOKS_MINI'],
  },
  {
    categoryId: 'CALENDARS',
    displayInfo: {
      name: { de: 'Kalender', cs: 'Kalendáře', sk: 'Kalendáre' },
      description: {
        de: 'Zwölf Monate, zwölf Lieblingsmomente.',
        cs: 'Dvanáct měsíců, dvanáct oblíbených chvil.',
        sk: 'Dvanásť mesiacov, dvanásť obľúbených chvíľ.',
      },
      previewImages: ['category-calendars'],
    },
    headerTitle: {
      de: 'Welcher Kalender soll es sein?',
      cs: 'Jaký kalendář to bude?',
      sk: 'Aký kalendár to bude?',
    },
    subCategories: [],
    productGroups: ['CALENDARS_CAL', 'CALENDARS_ECAL'],
    contentOrder: ['CALENDARS_CAL', 'CALENDARS_ECAL'],
  },
  {
    categoryId: 'PHOTO_PRINTS',
    displayInfo: {
      name: { de: 'Fotos', cs: 'Fotky', sk: 'Fotky' },
      description: {
        de: 'Zum Anfassen, Verschenken und Aufhängen.',
        cs: 'Do ruky, jako dárek i na stěnu.',
        sk: 'Do ruky, ako darček aj na stenu.',
      },
      previewImages: ['category-photos'],
    },
    headerTitle: {
      de: 'Welche Fotos möchtest du?',
      cs: 'Jaké fotky chceš?',
      sk: 'Aké fotky chceš?',
    },
    subCategories: [],
    productGroups: ['PRINTS', 'PRINTS_SQUARE'],
    contentOrder: ['PRINTS', 'PRINTS_SQUARE'],
  },
  {
    categoryId: 'WALL_ART',
    displayInfo: {
      name: {
        de: 'Poster & Karten',
        cs: 'Plakáty a přání',
        sk: 'Plagáty a priania',
      },
      description: {
        de: 'Groß an die Wand oder klein in die Post.',
        cs: 'Velké na stěnu, nebo malé do schránky.',
        sk: 'Veľké na stenu, alebo malé do schránky.',
      },
      previewImages: ['category-wall-art'],
    },
    headerTitle: {
      de: 'An die Wand oder in die Post?',
      cs: 'Na stěnu, nebo do schránky?',
      sk: 'Na stenu, alebo do schránky?',
    },
    subCategories: [cards],
    productGroups: ['POSTERS'],
    contentOrder: ['POSTERS', 'GREETINGS'],
  },
];

export const rootCategory: ProductCategory = {
  categoryId: 'ROOT',
  displayInfo: {
    name: { de: 'Produkte', cs: 'Produkty', sk: 'Produkty' },
    description: {
      de: 'Such dir aus, was aus deinen Fotos werden soll.',
      cs: 'Vyber si, co z tvých fotek vznikne.',
      sk: 'Vyber si, čo z tvojich fotiek vznikne.',
    },
  },
  headerTitle: {
    de: 'Was möchtest du gestalten?',
    cs: 'Co si chceš vytvořit?',
    sk: 'Čo si chceš vytvoriť?',
  },
  subCategories,
  productGroups: [],
  contentOrder: subCategories.map((category) => category.categoryId),
};
