import { createHash } from 'node:crypto';
import type { BuildContent, ContentContext, ContentResource, Tenant } from '../content-types.ts';
import { catalogue, products } from './catalogue/catalogue.ts';
import { priceList } from './catalogue/prices.ts';
import { defaultLayout } from './geometry/predefined-layout.ts';
import { localised, textFor } from './language.ts';
import { allTexts } from './texts/all.ts';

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

function translations(tenant: Tenant): Readonly<Record<string, string>> {
  const entries = Object.entries(allTexts).map(([key, text]) => [key, textFor(tenant, text)]);
  return Object.fromEntries(entries) as Readonly<Record<string, string>>;
}

function tenantResources(tenant: Tenant, { now }: ContentContext): readonly ContentResource[] {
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
    json('i18n-<locale>', translations(tenant), only),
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

export const buildContent: BuildContent = async (context) => ({
  resources: [
    ...context.tenants.flatMap(({ tenant }) => tenantResources(tenant, context)),
    ...defaultLayoutResources(),
  ],
  bundles: [],
  categories: [],
  pages: [],
});
