import type { Size } from '../geometry/model.ts';
import {
  singlePagesContentAreas,
  singlePagesGeometry,
  type SinglePage,
} from '../geometry/single-pages.ts';
import type { Text } from '../texts/text.ts';
import { attributes, deliveryDays } from './attributes.ts';
import { allFeatures } from './features.ts';
import { foldedCardSteps, printSteps } from './first-use-steps.ts';
import type { DisplayInfo, FirstUseStep, Product, StaticProjectResource } from './model.ts';

interface PageProduct {
  readonly key: string;
  readonly trim: Size;
  readonly pages: readonly SinglePage[];
  readonly displayInfo: DisplayInfo;
  readonly attributeValues: Readonly<Record<string, string>>;
  readonly moreFeatures?: readonly string[];
  readonly ftusSteps?: readonly FirstUseStep[];
}

const bleed = 3;
const postcard: Size = { width: 148, height: 105 };

/** The lines for address and stamp, printed on every postcard's back. */
const postcardBack = 'page-element-postcard-back';

export const staticProjectResources: readonly StaticProjectResource[] = [
  { id: postcardBack, mimeType: 'image/svg+xml' },
];

const addressLines = {
  resource: postcardBack,
  position: {
    centerX: bleed + postcard.width / 2,
    centerY: bleed + postcard.height / 2,
    ...postcard,
    rotation: 0,
  },
  includedInRendering: true,
};

const details = (format: Text, paper: Text, days: Text = deliveryDays(3, 4)) =>
  attributes({ displayFormat: format, displayPaper: paper, displayDelivery: days });

const posterPaper = {
  de: 'Mattes Posterpapier, 240 g/m²',
  cs: 'Matný plakátový papír, 240 g/m²',
  sk: 'Matný plagátový papier, 240 g/m²',
};
const cardboard = {
  de: 'Fester Karton, 300 g/m²',
  cs: 'Pevný karton, 300 g/m²',
  sk: 'Pevný kartón, 300 g/m²',
};

const posterText: Text = {
  de: 'Ein Foto, das den Raum verändert. Satte Farben auf mattem Papier, ohne Spiegelung, bereit für deinen Rahmen.',
  cs: 'Jedna fotka, která promění místnost. Syté barvy na matném papíru bez odlesků, stačí ji zarámovat.',
  sk: 'Jedna fotka, ktorá premení miestnosť. Sýte farby na matnom papieri bez odleskov, stačí ju zarámovať.',
};

const posterFeatures = ['AUTO_FULL_SIZE_IMAGE_PLACEMENT', 'ROTATE_PAGE'];
const posterPage: readonly SinglePage[] = [{ layoutId: 'page', name: '1', label: 'POSTER' }];

const postersAndCards: readonly PageProduct[] = [
  {
    key: 'POSTER_A3',
    trim: { width: 420, height: 297 },
    pages: posterPage,
    moreFeatures: posterFeatures,
    attributeValues: {
      size: 'A3',
      maxNumberOfImagesPreselection: '12',
      minRecommendedNumberOfPhotos: '1',
      maxRecommendedNumberOfPhotos: '12',
      pageLabelsGenerator: 'navOnly',
      switchableProducts: 'POSTER_A2',
      defaultFontSize: '60',
    },
    displayInfo: {
      name: { de: 'Poster A3', cs: 'Plakát A3', sk: 'Plagát A3' },
      description: posterText,
      previewImages: ['product-poster-a3', 'product-poster-a2'],
      displayAttributeValues: details(
        { de: '42 × 29,7 cm', cs: '42 × 29,7 cm', sk: '42 × 29,7 cm' },
        posterPaper,
      ),
    },
  },
  {
    key: 'POSTER_A2',
    trim: { width: 594, height: 420 },
    pages: posterPage,
    moreFeatures: posterFeatures,
    attributeValues: {
      size: 'A2',
      maxNumberOfImagesPreselection: '12',
      minRecommendedNumberOfPhotos: '1',
      maxRecommendedNumberOfPhotos: '20',
      pageLabelsGenerator: 'navOnly',
      switchableProducts: 'POSTER_A3',
      defaultFontSize: '90',
    },
    displayInfo: {
      name: { de: 'Poster A2', cs: 'Plakát A2', sk: 'Plagát A2' },
      description: posterText,
      previewImages: ['product-poster-a2', 'product-poster-a3'],
      displayAttributeValues: details(
        { de: '59,4 × 42 cm', cs: '59,4 × 42 cm', sk: '59,4 × 42 cm' },
        posterPaper,
      ),
    },
  },
  {
    key: 'POSTCARD_A6',
    trim: postcard,
    pages: [
      { layoutId: 'postcard-front', name: '1', label: 'FRONT_SIDE' },
      {
        layoutId: 'postcard-back',
        name: '2',
        label: 'BACK_SIDE',
        foregroundPageElements: [addressLines],
      },
    ],
    moreFeatures: ['AUTO_FULL_SIZE_IMAGE_PLACEMENT', 'SKIP_DESKTOP_IMAGE_SELECTION'],
    attributeValues: {
      minRecommendedNumberOfPhotos: '1',
      maxRecommendedNumberOfPhotos: '6',
      pageLabelsGenerator: 'center',
      defaultFontSize: '14',
    },
    displayInfo: {
      name: { de: 'Postkarte A6', cs: 'Pohlednice A6', sk: 'Pohľadnica A6' },
      description: {
        de: 'Vorne dein Foto, hinten deine Worte. Liegt gut in der Hand und kommt sicher an.',
        cs: 'Vepředu tvoje fotka, vzadu tvoje slova. Dobře padne do ruky a spolehlivě dorazí.',
        sk: 'Vpredu tvoja fotka, vzadu tvoje slová. Dobre padne do ruky a spoľahlivo dorazí.',
      },
      previewImages: ['product-postcard'],
      displayAttributeValues: details(
        { de: '14,8 × 10,5 cm', cs: '14,8 × 10,5 cm', sk: '14,8 × 10,5 cm' },
        cardboard,
      ),
    },
  },
  {
    key: 'CARD_FOLD',
    trim: postcard,
    pages: [
      { layoutId: 'card-front', name: '1', label: 'FRONT_SIDE' },
      { layoutId: 'card-inside-left', name: '2', label: 'INSIDE_LEFT' },
      { layoutId: 'card-inside-right', name: '3', label: 'INSIDE_RIGHT' },
      { layoutId: 'card-back', name: '4', label: 'BACK_SIDE' },
    ],
    moreFeatures: ['AUTO_FULL_SIZE_IMAGE_PLACEMENT'],
    ftusSteps: foldedCardSteps,
    attributeValues: {
      minRecommendedNumberOfPhotos: '1',
      maxRecommendedNumberOfPhotos: '10',
      pageLabelsGenerator: 'navOnly',
      defaultFontSize: '16',
    },
    displayInfo: {
      name: { de: 'Klappkarte A6', cs: 'Skládané přání A6', sk: 'Skladané prianie A6' },
      description: {
        de: 'Einladung, Danke oder einfach so: vier Seiten für Fotos und liebe Worte, mit passendem Kuvert.',
        cs: 'Pozvánka, poděkování nebo jen tak: čtyři strany na fotky a milá slova, i s obálkou.',
        sk: 'Pozvánka, poďakovanie alebo len tak: štyri strany na fotky a milé slová, aj s obálkou.',
      },
      previewImages: ['product-folded-card', 'product-postcard'],
      displayAttributeValues: details(
        {
          de: '14,8 × 10,5 cm, gefaltet',
          cs: '14,8 × 10,5 cm, složené',
          sk: '14,8 × 10,5 cm, zložené',
        },
        cardboard,
      ),
    },
  },
];

function pageProduct(page: PageProduct): Product {
  const format = { productKey: page.key, trim: page.trim, bleed, pages: page.pages };
  return {
    key: page.key,
    type: 'pageBased',
    status: 'Active',
    attributeValues: attributes({
      pages: page.pages.length,
      renderResolution: 300,
      minimumResolution: 100,
      ...page.attributeValues,
    }),
    allowedFeatures: [...allFeatures('pageBased', false), ...(page.moreFeatures ?? [])],
    addOns: [],
    displayInfo: page.displayInfo,
    productVariants: [],
    contentAreas: singlePagesContentAreas(format),
    ...singlePagesGeometry(format),
    calendariums: [],
    ftusSteps: page.ftusSteps ?? printSteps,
  };
}

export const pageProducts = postersAndCards.map(pageProduct);
