import { addOnOptions } from './add-ons.ts';
import { attributeLabels } from './attributes.ts';
import { bookProducts } from './books.ts';
import { calendarProducts } from './calendars.ts';
import { rootCategory } from './categories.ts';
import { productGroups } from './groups.ts';
import type { Product } from './model.ts';
import { pageProducts, staticProjectResources } from './pages.ts';
import { printProducts } from './prints.ts';

export const products: readonly Product[] = [
  ...bookProducts,
  ...calendarProducts,
  ...printProducts,
  ...pageProducts,
];

function metadataOf(product: Product) {
  const { key, status, type, attributeValues, allowedFeatures, addOns, displayInfo } = product;
  return { key, status, type, attributeValues, allowedFeatures, addOns, displayInfo };
}

export const catalogue = {
  products: products.map(metadataOf),
  addOnOptions,
  rootCategory,
  productGroups,
  attributes: attributeLabels,
  resources: staticProjectResources,
};
