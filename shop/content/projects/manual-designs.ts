import type { ProjectModel } from '../../projects/project-model.ts';
import { clipartSlot, textSlot } from '../bundles/slots.ts';
import { firstTemplateOf } from '../bundles/templates.ts';
import { featuresOfProducts } from '../catalogue/features.ts';
import type { Product } from '../catalogue/model.ts';
import { colorBackground, type LayoutSlot } from '../geometry/predefined-layout.ts';
import { rect } from '../geometry/rect.ts';
import { type Design, storedProject } from './automatic-projects.ts';
import type { CustomerPhoto } from './customer-photos.ts';
import { idOf } from './ids.ts';
import { type FilledPage, layoutOf, pagedContent, productOf } from './pages.ts';
import { photoIn, photoResource } from './placed-photos.ts';

const regionSetId = 'page-regions';

function manualDesign(
  name: string,
  { key, productVariants, allowedFeatures }: Product,
  pages: readonly FilledPage[],
  featureData: Readonly<Record<string, unknown>> = {},
): ProjectModel {
  const [variant] = productVariants;
  return storedProject({
    name,
    type: 'page-based',
    productKey: key,
    ...(variant && { productVariantKey: variant.key }),
    designerMode: 'MANUAL',
    enabledFeatures: allowedFeatures.filter((name) => !featuresOfProducts.includes(name)),
    featureData: { raisedPrint: { raisedPrintDefault: false }, ...featureData },
    ...pagedContent(pages),
  });
}

/** A book made of a template. Its last frames are still waiting for photos. */
export function bookByHand(
  { name, year }: Design,
  productKey: string,
  photos: readonly CustomerPhoto[],
): ProjectModel {
  const product = productOf(productKey);
  const designs = Map.groupBy(firstTemplateOf(product), ({ layout }) => layout.id);
  const waiting = [...photos];
  const areas = product.productVariants[0]?.contentAreas ?? [];
  const pages = areas.map(({ contentLayout }, index): FilledPage => {
    const pageId = idOf(`${name} page ${index}`);
    const choice = designs.get(contentLayout) ?? [];
    const slots = (choice[index % choice.length]?.slots ?? []).map((slot) =>
      filled(slot, `${pageId} ${slot.resource.id}`, year, waiting),
    );
    return { layout: layoutOf(product, contentLayout), regionSetId, slots, pageId };
  });
  const [, ...insidePages] = pages;
  const smartLayoutPageSettings = Object.fromEntries(insidePages.map(arrangedByTemplate));
  return manualDesign(name, product, pages, { smartLayout: { smartLayoutPageSettings } });
}

/** The customer can still have the photos of each side arranged anew. */
function arrangedByTemplate({ layout, pageId = '' }: FilledPage) {
  const distinctions = layout.designRegions.flatMap((region) => region.regionDistinctions);
  const sides = distinctions
    .filter(({ position }) => position === 'Left' || position === 'Right')
    .map(({ position }) => ({ regionDistinctionPosition: position, enabled: false }));
  return [pageId, sides] as const;
}

function filled(
  { resource, pageResource }: LayoutSlot,
  name: string,
  year: number,
  waiting: CustomerPhoto[],
): LayoutSlot {
  const id = idOf(name);
  const photo = resource.type === 'placeHolderProjectResource' ? waiting.shift() : undefined;
  const content = photo ? photoResource(photo, year) : { ...resource, id };
  return { resource: content, pageResource: { ...pageResource, id, resourceId: content.id } };
}

/** A photo in front, behind it a greeting and a clipart. */
export function postcard(
  { name, title, year }: Design,
  photo: CustomerPhoto,
  clipartId: string,
): ProjectModel {
  const product = productOf('POSTCARD_A6');
  const [front, back] = product.contentLayouts;
  if (!front || !back) throw new Error('A postcard has two sides.');
  const look = {
    text: title,
    font: 'lv-Caveat',
    size: 36,
    color: '#22282b',
    align: 'left',
  } as const;
  const sides = [
    { layout: front, slots: [photoIn(idOf(`${name} photo`), photo, year, front.bounds)] },
    {
      layout: back,
      slots: [
        textSlot(idOf(`${name} greeting`), rect(10, 12, 60, 50), look),
        clipartSlot(idOf(`${name} clipart`), rect(12, 72, 22, 24), clipartId, []),
      ],
    },
  ];
  const pages = sides.map(({ layout, slots }) => {
    const pageId = idOf(`${name} ${layout.id}`);
    const paper = colorBackground(idOf(`${pageId} paper`), 'Full', layout.bounds);
    return { layout, regionSetId, slots: [paper, ...slots], pageId };
  });
  return manualDesign(name, product, pages);
}
