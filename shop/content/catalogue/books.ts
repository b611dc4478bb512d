import {
  bookContentAreas,
  bookGeometry,
  type BookFormat,
  type BookVariantFormat,
} from '../geometry/book-pages.ts';
import type { Size } from '../geometry/model.ts';
import { listed } from '../language.ts';
import type { Text } from '../texts/text.ts';
import { raisedPrint } from './add-ons.ts';
import { attributes, deliveryDays } from './attributes.ts';
import { allFeatures } from './features.ts';
import { bookSteps } from './first-use-steps.ts';
import type { AddOnGroup, DisplayInfo, Product, ProductStatus, ProductVariant } from './model.ts';

interface Book {
  readonly key: string;
  readonly status?: ProductStatus;
  readonly format: Omit<BookFormat, 'productKey' | 'bleed'>;
  readonly displayInfo: DisplayInfo;
  readonly attributeValues?: Readonly<Record<string, string>>;
  readonly addOns?: readonly AddOnGroup[];
  readonly allowedFeatures?: readonly string[];
  readonly switchableProducts: string;
}

const a4Portrait: Size = { width: 210, height: 297 };
const a4Landscape: Size = { width: 297, height: 210 };
const mini: Size = { width: 150, height: 150 };

/** Sheets of eight pages are added one by one, so that hardly a page stays empty. */
function variantsFrom(firstPages: number, spines: readonly number[]): BookVariantFormat[] {
  return spines.map((spine, sheets) => ({ pages: firstPages + 8 * sheets, spine }));
}

const portraitVariants = variantsFrom(26, [1.5, 4, 4, 6, 6, 8, 8, 10, 10, 12]);
const landscapeVariants = variantsFrom(24, [4, 4, 4, 6, 6, 8, 8, 10, 10, 12]);

const pagesTitle = (pages: number): Text => ({
  de: `${pages}\u00a0Seiten`,
  cs: `${pages}\u00a0stran`,
  sk: `${pages}\u00a0strán`,
});

const hardcover = {
  de: 'Fester Einband, Klebebindung',
  cs: 'Pevná lepená vazba',
  sk: 'Pevná lepená väzba',
};
const mattPaper = {
  de: 'Mattes Naturpapier, 200 g/m²',
  cs: 'Matný přírodní papír, 200 g/m²',
  sk: 'Matný prírodný papier, 200 g/m²',
};
const silkPaper = {
  de: 'Satin-Fotopapier, 250 g/m²',
  cs: 'Saténový fotopapír, 250 g/m²',
  sk: 'Saténový fotopapier, 250 g/m²',
};

const details = (format: Text, pages: string, paper: Text, binding = hardcover) =>
  attributes({
    displayFormat: format,
    displayPages: pages,
    displayPaper: paper,
    displayBinding: binding,
    displayDelivery: deliveryDays(4, 6),
  });

const portraitFormat = {
  de: 'A4 Hochformat, 21 × 29,7 cm',
  cs: 'A4 na výšku, 21 × 29,7 cm',
  sk: 'A4 na výšku, 21 × 29,7 cm',
};
const landscapeFormat = {
  de: 'A4 Querformat, 29,7 × 21 cm',
  cs: 'A4 na šířku, 29,7 × 21 cm',
  sk: 'A4 na šírku, 29,7 × 21 cm',
};

const books: readonly Book[] = [
  {
    key: 'PB_A4P',
    format: {
      trim: a4Portrait,
      firstPage: 'right',
      variants: portraitVariants,
      hasSpine: true,
      hasDoubleLastPage: false,
    },
    attributeValues: {
      size: 'A4P',
      paper: 'matt',
      hasInnerBleed: 'false',
      originalResourceRequired: 'true',
    },
    displayInfo: {
      name: {
        de: 'Fotobuch Classic A4 hoch',
        cs: 'Fotokniha Classic A4 na výšku',
        sk: 'Fotokniha Classic A4 na výšku',
      },
      subName: {
        de: 'mattes Naturpapier',
        cs: 'matný přírodní papír',
        sk: 'matný prírodný papier',
      },
      description: {
        de: 'Der Klassiker fürs Regal: Urlaub, erstes Jahr, Familienfest. Fester Einband, warmes Naturpapier und Platz für bis zu 98\u00a0Seiten voller Geschichten.',
        cs: 'Klasika do knihovny: dovolená, první rok, rodinná oslava. Pevná vazba, příjemný přírodní papír a až 98\u00a0stran plných příběhů.',
        sk: 'Klasika do knižnice: dovolenka, prvý rok, rodinná oslava. Pevná väzba, príjemný prírodný papier a až 98\u00a0strán plných príbehov.',
      },
      previewImages: ['product-book-portrait', 'product-book-shelf', 'product-book-detail'],
      displayAttributeValues: details(portraitFormat, '26–98', mattPaper),
    },
    addOns: raisedPrint('RAISED_GOLD', 'RAISED_SILVER', 'RAISED_COPPER'),
    switchableProducts: 'PB_A4L,SILK_A4P,SILK_A4L,PB_MINI',
  },
  {
    key: 'PB_A4L',
    format: {
      trim: a4Landscape,
      firstPage: 'left',
      variants: landscapeVariants,
      hasSpine: true,
      hasDoubleLastPage: true,
    },
    attributeValues: { size: 'A4L', paper: 'matt', hasInnerBleed: 'true' },
    displayInfo: {
      name: {
        de: 'Fotobuch Classic A4 quer',
        cs: 'Fotokniha Classic A4 na šířku',
        sk: 'Fotokniha Classic A4 na šírku',
      },
      subName: {
        de: 'mattes Naturpapier',
        cs: 'matný přírodní papír',
        sk: 'matný prírodný papier',
      },
      description: {
        de: 'Breit wie der Horizont: Querformatige Fotos füllen hier eine ganze Seite. Wie gemacht für Reisen und Landschaften.',
        cs: 'Široká jako obzor: fotky na šířku tu zaplní celou stránku. Jako stvořená pro cesty a krajiny.',
        sk: 'Široká ako obzor: fotky na šírku tu zaplnia celú stranu. Ako stvorená pre cesty a krajiny.',
      },
      previewImages: ['product-book-landscape', 'product-book-shelf', 'product-book-detail'],
      displayAttributeValues: details(landscapeFormat, '24–96', mattPaper),
    },
    addOns: raisedPrint('RAISED_GOLD_WIDE'),
    switchableProducts: 'PB_A4P,SILK_A4P,SILK_A4L,PB_MINI',
  },
  {
    key: 'SILK_A4P',
    format: {
      trim: a4Portrait,
      firstPage: 'right',
      variants: portraitVariants,
      hasSpine: true,
      hasDoubleLastPage: false,
    },
    attributeValues: { size: 'A4P', paper: 'silk', hasInnerBleed: 'false' },
    displayInfo: {
      name: {
        de: 'Fotobuch Satin A4 hoch',
        cs: 'Fotokniha Satin A4 na výšku',
        sk: 'Fotokniha Satin A4 na výšku',
      },
      subName: { de: 'Satin-Fotopapier', cs: 'saténový fotopapír', sk: 'saténový fotopapier' },
      description: {
        de: 'Echtes Fotopapier mit seidigem Glanz: tiefes Schwarz, leuchtende Farben und kräftige Seiten, die schön flach liegen.',
        cs: 'Pravý fotopapír s hedvábným leskem: hluboká černá, zářivé barvy a pevné stránky, které krásně leží naplocho.',
        sk: 'Pravý fotopapier s hodvábnym leskom: hlboká čierna, žiarivé farby a pevné strany, ktoré krásne ležia naplocho.',
      },
      previewImages: ['product-book-silk', 'product-book-detail', 'product-book-shelf'],
      displayAttributeValues: details(portraitFormat, '26–98', silkPaper),
    },
    addOns: raisedPrint('RAISED_GOLD', 'RAISED_SILVER'),
    switchableProducts: 'PB_A4P,PB_A4L,SILK_A4L,PB_MINI',
  },
  {
    key: 'SILK_A4L',
    status: 'Inactive',
    format: {
      trim: a4Landscape,
      firstPage: 'left',
      variants: landscapeVariants,
      hasSpine: true,
      hasDoubleLastPage: false,
    },
    attributeValues: { size: 'A4L', paper: 'silk', hasInnerBleed: 'false' },
    displayInfo: {
      name: {
        de: 'Fotobuch Satin A4 quer',
        cs: 'Fotokniha Satin A4 na šířku',
        sk: 'Fotokniha Satin A4 na šírku',
      },
      subName: { de: 'Satin-Fotopapier', cs: 'saténový fotopapír', sk: 'saténový fotopapier' },
      description: {
        de: 'Unser Satin-Fotopapier im Querformat. Bald kannst du damit gestalten.',
        cs: 'Náš saténový fotopapír ve formátu na šířku. Brzy na něm začneš tvořit.',
        sk: 'Náš saténový fotopapier vo formáte na šírku. Čoskoro na ňom začneš tvoriť.',
      },
      previewImages: ['product-book-landscape', 'product-book-detail'],
      displayAttributeValues: details(landscapeFormat, '24–96', silkPaper),
    },
    switchableProducts: 'PB_A4P,PB_A4L,SILK_A4P,PB_MINI',
  },
  {
    key: 'PB_MINI',
    format: {
      trim: mini,
      firstPage: 'right',
      variants: [{ pages: 26, spine: 0 }],
      hasSpine: false,
      hasDoubleLastPage: false,
    },
    attributeValues: {
      layoutStyleResizeFactor: '0.6',
      defaultFontSize: '12',
      maxNumberOfImages: '100',
    },
    displayInfo: {
      name: { de: 'Fotobuch Mini', cs: 'Fotokniha Mini', sk: 'Fotokniha Mini' },
      subName: { de: '15 × 15 cm', cs: '15 × 15 cm', sk: '15 × 15 cm' },
      description: {
        de: 'Klein, leicht und schnell verschenkt: 26\u00a0Seiten im Softcover. Fotos auswählen, fertig.',
        cs: 'Malá, lehká a hned po ruce jako dárek: 26\u00a0stran v měkké vazbě. Vyber fotky a je hotovo.',
        sk: 'Malá, ľahká a hneď poruke ako darček: 26\u00a0strán v mäkkej väzbe. Vyber fotky a je hotovo.',
      },
      previewImages: ['product-book-mini', 'product-book-detail'],
      displayAttributeValues: details(
        { de: '15 × 15 cm', cs: '15 × 15 cm', sk: '15 × 15 cm' },
        '26',
        mattPaper,
        { de: 'Softcover, geheftet', cs: 'Měkká sešitová vazba', sk: 'Mäkká zošitová väzba' },
      ),
    },
    allowedFeatures: ['PROJECT_NAVIGATION', 'CHANGE_PRODUCT', 'SKIP_PROJECT_SAVE'],
    switchableProducts: 'PB_A4P,PB_A4L,SILK_A4P',
  },
];

function variantOf(book: Book, format: BookFormat, variant: BookVariantFormat): ProductVariant {
  const { name } = book.displayInfo;
  return {
    key: `${book.key}_${variant.pages}`,
    attributeValues: attributes({ pages: variant.pages }),
    displayInfo: {
      name,
      variantTitle: listed(name, pagesTitle(variant.pages)),
    },
    contentAreas: bookContentAreas(format, variant),
  };
}

function bookProduct(book: Book): Product {
  const format: BookFormat = { ...book.format, productKey: book.key, bleed: 3 };
  const addOns = book.addOns ?? [];
  const productVariants = format.variants.map((variant) => variantOf(book, format, variant));
  return {
    key: book.key,
    type: 'book',
    status: book.status ?? 'Active',
    attributeValues: attributes({
      firstPage: format.firstPage,
      layoutStyleResizeFactor: 1,
      renderResolution: 300,
      minimumResolution: 120,
      defaultFontSize: 24,
      // More photos would not fit into the largest book, and the last days would be missing.
      maxNumberOfImages: 400,
      pageLabelsGenerator: 'photobook',
      switchableProducts: book.switchableProducts,
      ...book.attributeValues,
    }),
    allowedFeatures: book.allowedFeatures ?? allFeatures('book', addOns.length > 0),
    addOns,
    displayInfo: book.displayInfo,
    productVariants,
    contentAreas: productVariants[0]?.contentAreas ?? [],
    ...bookGeometry(format),
    calendariums: [],
    ftusSteps: bookSteps,
  };
}

export const bookProducts = books.map(bookProduct);
