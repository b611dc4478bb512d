import { randomUUID } from 'node:crypto';
import sharp from 'sharp';
import type { BuildContent, ContentBundle, ContentResource, Tenant } from '../content-types.ts';
import { cardWith } from './sample-project.ts';

const day = 86_400_000;

const bluePicture = sharp({
  create: { width: 30, height: 20, channels: 3, background: '#3366aa' },
}).png();

const products = [
  {
    key: 'PRINT',
    type: 'photos',
    status: 'Active',
    attributeValues: [{ key: 'renderResolution', value: '300' }],
    allowedFeatures: [],
    addOns: [],
    displayInfo: { name: 'Abzug' },
  },
  {
    key: 'CARD',
    type: 'pageBased',
    status: 'Active',
    attributeValues: [
      { key: 'renderResolution', value: '254' },
      { key: 'switchableProducts', value: 'PRINT' },
    ],
    allowedFeatures: ['TEXT'],
    addOns: [{ type: 'RaisedPrintAddOn', options: [{ productKey: 'GOLD' }] }],
    contentAreas: [{}],
    displayInfo: { name: 'Karte' },
  },
  {
    key: 'BOOKLET',
    type: 'book',
    status: 'Active',
    attributeValues: [{ key: 'renderResolution', value: '300' }],
    allowedFeatures: [],
    addOns: [],
    displayInfo: { name: 'Heft' },
  },
];

const pages = { contentLayouts: [], layoutRegions: [] };
const variants: Readonly<Record<string, readonly object[]>> = {
  PRINT: [
    { key: 'PRINT_small', displayInfo: { name: '10 × 15' } },
    { key: 'PRINT_large', displayInfo: { name: '13 × 18' } },
  ],
  BOOKLET: [{ key: 'BOOKLET_2', displayInfo: { name: '2 Seiten' }, contentAreas: [{}, {}] }],
};

const selection = {
  products,
  addOnOptions: [{ productKey: 'GOLD', status: 'Active', localizedName: 'Goldfolie' }],
  productGroups: products.map(({ key, displayInfo }) => ({
    productGroupId: `${key}_GROUP`,
    products: [key],
    selectableAttributes: [],
    displayInfo,
  })),
  rootCategory: {
    categoryId: 'ROOT',
    displayInfo: { name: 'Alles' },
    subCategories: [],
    productGroups: ['PRINT_GROUP', 'CARD_GROUP', 'BOOKLET_GROUP'],
    contentOrder: ['PRINT_GROUP', 'CARD_GROUP', 'BOOKLET_GROUP'],
  },
  attributes: [],
  resources: [],
};

function prices(tenant: Tenant, now: Date) {
  const factor = tenant === 'CZ' ? 25 : 1;
  const validFrom = new Date(now.getTime() - day).toISOString();
  const price = (productKey: string, amount: number, promotion = {}) => ({
    productKey,
    prices: [{ price: amount * factor, validFrom, ...promotion }],
  });
  return {
    products: [
      price('PRINT', 0.2),
      price('PRINT_small', 0.2),
      price('PRINT_large', 0.5, { promotionPrice: 0.4 * factor }),
      price('CARD', 3),
      price('BOOKLET_2', 5),
      price('GOLD', 1.5),
    ],
  };
}

const json = (
  tenants: ContentResource['tenants'],
  resourceId: string,
  content: unknown,
): ContentResource => ({ tenants, resourceId, mimeType: 'application/json', content });

const clipart: ContentBundle = {
  id: 'heart',
  type: 'Clipart',
  status: 'ACTIVE',
  categories: ['LOVE'],
  mandatory: true,
  assetFileName: 'heart',
  productKeyGlobs: [],
  files: [
    { id: 'heart-preview', type: 'PreviewImage', mimeType: 'image/svg+xml', content: '<svg/>' },
    { id: 'heart-svg', type: 'ClipartSVG', mimeType: 'image/svg+xml', content: '<svg/>' },
    { id: 'heart-data', type: 'ClipartMetadata', mimeType: 'application/json', content: {} },
  ],
};

/** Three products at every tenant, with just enough around them to pass the shop's own check. */
export const buildContent: BuildContent = async ({ tenants, now }) => ({
  resources: [
    ...tenants.flatMap(({ tenant }) => [
      json([tenant], 'products', {}),
      json([tenant], 'products-selection-json-<mm>-<locale>', selection),
      json([tenant], 'prices-<mm>', prices(tenant, now)),
      ...products.map((product) => ({
        ...json([tenant], `product-data-${product.key}-<mm>-<locale>`, {
          ...product,
          ...pages,
          productVariants: variants[product.key] ?? [],
        }),
        package: 'product-data',
      })),
    ]),
    json('all', 'fonts-metadata-1.14-<tenant>', { fonts: [] }),
    json('all', 'mark-of-this-build', randomUUID()),
  ],
  samplePhotos: [{ id: 'lake', content: await bluePicture.toBuffer() }],
  sampleProjects: [
    {
      tenant: 'SK',
      model: cardWith([{ id: 'lake' }], { productKey: 'FORMER' }),
      daysSinceChange: 2,
      daysLeft: 3,
    },
  ],
  bundles: [clipart],
  categories: [{ name: 'LOVE', sortIndex: 1 }],
  pages: [
    {
      locale: 'de_AT',
      slug: 'agb',
      title: 'Bedingungen',
      sections: [{ heading: 'Druck & <Versand>', paragraphs: ['Schnell.'] }],
    },
  ],
});
