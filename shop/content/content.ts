import { createHash } from 'node:crypto';
import type {
  BuildContent,
  ContentContext,
  ContentResource,
  ShopContent,
  Tenant,
} from '../content-types.ts';
import { drawPictures } from './art/pictures.ts';
import { bundles } from './bundles/bundles.ts';
import { bundleCategories } from './bundles/categories.ts';
import { catalogue, products } from './catalogue/catalogue.ts';
import { priceList } from './catalogue/prices.ts';
import { checkContent } from './check.ts';
import { calendarTemplates } from './design/calendar-templates.ts';
import {
  predefinedCalendarColors,
  predefinedColorCombinations,
  predefinedColors,
} from './design/colors.ts';
import { fontsMetadata } from './design/fonts.ts';
import { homeGeocodes, worldGeocodes } from './design/geocodes.ts';
import { holidayNames, holidaySets } from './design/holidays.ts';
import { imageFilters } from './design/image-filters.ts';
import { pointDefinition } from './design/point-definition.ts';
import { calendarStyles, predefinedStyles } from './design/styles.ts';
import { defaultLayout } from './geometry/predefined-layout.ts';
import { localised, textFor } from './language.ts';
import { samplePhotos } from './projects/placed-photos.ts';
import { sampleProjects } from './projects/sample-projects.ts';
import { allTexts } from './texts/all.ts';
import { contactTexts } from './texts/contact.ts';
import { websitePages } from './website-pages.ts';

function json(
  resourceId: string,
  content: unknown,
  tenants: ContentResource['tenants'] = 'all',
  packageId?: string,
): ContentResource {
  return { tenants, resourceId, mimeType: 'application/json', package: packageId, content };
}

/** Stands for the whole product data: projects remember which state of it they were made with. */
function digestOf(content: unknown): string {
  return createHash('sha256').update(JSON.stringify(content)).digest('hex');
}

function translations(
  { tenants }: ContentContext,
  tenant: Tenant,
): Readonly<Record<string, string>> {
  const basePath = tenants.find((entry) => entry.tenant === tenant)?.basePath ?? '';
  const texts = { ...allTexts, ...contactTexts(basePath) };
  return Object.fromEntries(
    Object.entries(texts).map(([key, text]) => [key, textFor(tenant, text)]),
  );
}

function catalogueResources(tenant: Tenant, { now }: ContentContext): readonly ContentResource[] {
  const only = [tenant];
  const productData = products.map((product) =>
    json(
      `product-data-${product.key}-<mm>-<locale>`,
      localised(tenant, product),
      only,
      'product-data',
    ),
  );
  return [
    json('products', { digest: digestOf(localised(tenant, products)) }, only),
    json('products-selection-json-<mm>-<locale>', localised(tenant, catalogue), only),
    ...productData,
    json('prices-<mm>', priceList(tenant, now), only),
  ];
}

function tenantResources(tenant: Tenant, context: ContentContext): readonly ContentResource[] {
  const only = [tenant];
  return [
    ...catalogueResources(tenant, context),
    json('i18n-<locale>', translations(context, tenant), only),
    json('fonts-metadata-1.14-<tenant>', fontsMetadata(tenant), only),
    json('image-filters-<tenant>', imageFilters, only),
    json('holidays-<tenant>', holidaySets(tenant, context.now), only),
    json('holidays.<tenant>.<locale>', holidayNames(tenant), only),
    json('geocode-list-lv', homeGeocodes(tenant), only, 'countries'),
    json('geocode-list-world', worldGeocodes(tenant), only, 'countries'),
  ];
}

function defaultLayoutResources(): readonly ContentResource[] {
  return products.flatMap((product) =>
    product.contentLayouts.map((layout) =>
      json(
        layout.defaultPredefinedLayout,
        defaultLayout(product.key, layout),
        'all',
        'default-layouts',
      ),
    ),
  );
}

const file = (
  resourceId: string,
  content: string,
  mimeType: ContentResource['mimeType'],
  packageId: string,
): ContentResource => ({ tenants: 'all', resourceId, mimeType, package: packageId, content });

/** Devices classify photos with what they have themselves, once the shop has a model for it. */
function classifiers(): readonly ContentResource[] {
  const labels = {
    aesthetic: 'good',
    content: 'people\nlandscape\ndocument',
    face: 'count\nlargest',
  };
  return Object.entries(labels).flatMap(([kind, names]) => [
    file(`ai-model-${kind}`, kind, 'application/x.velmora-ai-model', 'classifiers'),
    file(`ai-labels-${kind}`, names, 'application/x.velmora-ai-labels', 'classifiers'),
  ]);
}

function sharedResources(): readonly ContentResource[] {
  return [
    json('predefined-colors', predefinedColors),
    json('predefined-styles', predefinedStyles),
    json('predefined-color-combinations', predefinedColorCombinations),
    json('predefined-calendar-styles', calendarStyles),
    json('predefined-calendar-colors', predefinedCalendarColors),
    json('ai-point-definition', pointDefinition),
    ...classifiers(),
    ...defaultLayoutResources(),
    ...[...calendarTemplates].map(([id, content]) =>
      file(id, content, 'application/x.velmora-svg-calendarium-template', 'calendar-grids'),
    ),
    ...[...drawPictures()].map(([id, content]) => file(id, content, 'image/svg+xml', 'pictures')),
  ];
}

export const buildContent: BuildContent = async (context) => {
  const content: ShopContent = {
    resources: [
      ...context.tenants.flatMap(({ tenant }) => tenantResources(tenant, context)),
      ...sharedResources(),
    ],
    bundles: bundles(),
    categories: bundleCategories,
    pages: websitePages,
    samplePhotos: samplePhotos(),
    sampleProjects: sampleProjects(context),
  };
  checkContent(content);
  return content;
};
