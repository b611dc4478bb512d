import { difference } from 'es-toolkit';
import { catalogue, products } from '../catalogue/catalogue.ts';
import { featureNames, featuresWithRemovalDialog } from '../catalogue/features.ts';
import type { Product, ProductCategory } from '../catalogue/model.ts';
import type { ContentArea } from '../geometry/model.ts';

function neverShown(category: ProductCategory): readonly string[] {
  const { categoryId, contentOrder, productGroups, subCategories } = category;
  const cards = [...productGroups, ...subCategories.map((sub) => sub.categoryId)];
  return [
    ...cards
      .filter((id) => !contentOrder.includes(id))
      .map((id) => `The category ${categoryId} never shows ${id}.`),
    ...subCategories.flatMap(neverShown),
  ];
}

/** Customers choose a product within its group. */
function neverOffered(): readonly string[] {
  const grouped = new Set(catalogue.productGroups.flatMap((group) => group.products));
  return products
    .filter(({ key, status }) => status === 'Active' && !grouped.has(key))
    .map(({ key }) => `No group offers ${key}.`);
}

/** What the switch to the manual mode turns on must be allowed, or the next opening takes it away. */
function manualModeFaults({ key, type, allowedFeatures, addOns }: Product): readonly string[] {
  if (!allowedFeatures.includes('SWITCH_TO_MANUAL_MODE')) return [];
  const needed = [
    ...['TEXT', 'BORDERS', 'BACKGROUND', 'MOVE_PAGE', 'PROJECT_NAVIGATION'],
    ...(type === 'calendar' ? ['CALENDARIUM'] : []),
    ...(addOns.length > 0 ? ['RAISED_PRINT_TEXT'] : []),
  ];
  return needed
    .filter((name) => !allowedFeatures.includes(name))
    .map((name) => `${key} offers the manual mode without ${name}.`);
}

function labelFaults({ key, displayInfo }: Product): readonly string[] {
  return (displayInfo.displayAttributeValues ?? [])
    .filter((entry) => !catalogue.attributes.some((label) => label.key === entry.key))
    .map((entry) => `${key} shows ${entry.key}, which has no label.`);
}

/** Each feature can be tried out, and lost again by changing to another product of the same type. */
function featureFaults(): readonly string[] {
  const active = products.filter((product) => product.status === 'Active');
  const allowing = (name: string) => active.filter((item) => item.allowedFeatures.includes(name));
  const neverLost = featuresWithRemovalDialog.filter((name) => {
    const types = new Set(allowing(name).map((product) => product.type));
    return !active.some((item) => types.has(item.type) && !item.allowedFeatures.includes(name));
  });
  return [
    ...featureNames
      .filter((name) => allowing(name).length === 0)
      .map((name) => `No product has ${name}.`),
    ...neverLost.map((name) => `No change of product can lose ${name}.`),
  ];
}

/** The product of a withdrawn variant is found by cutting its key at the last underscore. */
function keyFaults(): readonly string[] {
  const keys = products.map((product) => product.key);
  return keys
    .filter((key) => keys.some((other) => key.startsWith(`${other}_`)))
    .map((key) => `${key} reads like a variant of another product.`);
}

/** A spread shows two pages, a half sheet one, the cover none. */
function pageCount(product: Product, areas: readonly ContentArea[]): number {
  return areas.reduce((sum, { contentLayout }) => {
    const layout = product.contentLayouts.find(({ id }) => id === contentLayout);
    if (!layout || layout.contentLayoutType === 'COVER') return sum;
    const labels = layout.contentLayoutLabels;
    return sum + (labels.type === 'TWO_PAGE' && labels.left && labels.right ? 2 : 1);
  }, 0);
}

function bookFaults(product: Product): readonly string[] {
  if (product.type !== 'book') return [];
  return product.productVariants
    .filter(({ attributeValues, contentAreas }) => {
      const promised = attributeValues.find((entry) => entry.key === 'pages')?.value;
      return String(pageCount(product, contentAreas ?? [])) !== promised;
    })
    .map((variant) => `${variant.key} does not have the pages it promises.`);
}

function calendarFaults({ key, contentLayouts, calendariums }: Product): readonly string[] {
  const page = contentLayouts.find(({ id }) => id === 'calendar-page')?.designRegions[0];
  return calendariums
    .filter(
      (model) =>
        !page?.layoutRegionSets.some((set) => set.layoutId === model.innerPageLayoutRegionSetId),
    )
    .map((model) => `${key} leaves no place for photos beside ${model.id}.`);
}

/** Saved calendars name their grid and cannot be opened without it: add ids here, never take one out. */
const gridsForGood: Readonly<Record<string, readonly string[]>> = {
  CAL_A4P: ['classic-portrait', 'strip-portrait', 'number-portrait', 'planner-portrait'],
  CAL_A4L: ['strip-landscape', 'classic-landscape', 'number-landscape', 'planner-landscape'],
  CAL_SQ: ['classic-square', 'strip-square', 'number-square', 'planner-square'],
  ECAL_A4P: ['classic-portrait', 'strip-portrait', 'number-portrait', 'planner-portrait'],
};

function gridFaults({ key, calendariums }: Product): readonly string[] {
  const [sold, known] = [calendariums.map(({ id }) => id), gridsForGood[key] ?? []];
  return [
    ...difference(known, sold).map((id) => `Saved calendars need the grid ${id} of ${key}.`),
    ...difference(sold, known).map((id) => `The grid ${id} of ${key} may get lost one day.`),
  ];
}

/** The application finds a page's month by the number in its name; the cover has none. */
function monthFaults({ key, type, contentAreas }: Product): readonly string[] {
  if (type !== 'calendar') return [];
  const [cover, ...months] = contentAreas.map(({ name }) => name);
  const areNamed =
    cover?.includes('cover') &&
    months.every((name, month) => Number.parseInt(name.split('-')[1] ?? '', 10) === month);
  return areNamed ? [] : [`The pages of ${key} do not tell their months.`];
}

export function productFaults(): readonly string[] {
  return [
    ...neverShown(catalogue.rootCategory),
    ...neverOffered(),
    ...products.flatMap((product) => [
      ...manualModeFaults(product),
      ...labelFaults(product),
      ...bookFaults(product),
      ...calendarFaults(product),
      ...monthFaults(product),
      ...gridFaults(product),
    ]),
    ...featureFaults(),
    ...keyFaults(),
  ];
}
