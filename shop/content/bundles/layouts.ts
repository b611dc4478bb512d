import { partition } from 'es-toolkit';
import { hash } from 'node:crypto';
import type { ContentBundle } from '../../content-types.ts';
import { picture } from '../art/svg.ts';
import { products } from '../catalogue/catalogue.ts';
import type { CalendariumModel, Product } from '../catalogue/model.ts';
import { regionOf } from '../geometry/content-layout.ts';
import type { ContentLayout, Rect } from '../geometry/model.ts';
import { layoutSlot, predefinedLayout, type LayoutSlot } from '../geometry/predefined-layout.ts';
import { allEdges, inset } from '../geometry/rect.ts';
import { bundle, jsonFile, svgFile } from './bundle.ts';
import { coverDesigns } from './cover-designs.ts';
import { drawSlots } from './layout-drawing.ts';
import { type Side, singlePages } from './page-designs.ts';
import { arranged, photoSlots, plainText, textSlot } from './slots.ts';
import { composedSpreads } from './spread-designs.ts';

const gap = 5;
/** White around the photos of a page, measured from the untrimmed edge. */
const margin = 18;

/** Small cards would lose too much to the usual margin. */
const withinMargin = (page: Rect): Rect =>
  inset(page, allEdges(Math.min(margin, page.height * 0.1)));

/** More photos would be too small on a card, and books have whole spreads for them. */
const [mostOnCard, mostInBook, mostOnPoster] = [6, 9, 12];

type IdsOf = readonly [string, ...string[]];

interface PageDesign {
  readonly name: string;
  readonly contentLayoutIds: IdsOf;
  readonly slots: readonly LayoutSlot[];
  /** Both sides of the spread carry the same design, so that either can be used alone. */
  readonly perSide?: boolean;
  /** Whose picture it shares. */
  readonly drawnLike?: PageDesign;
}

const sideOf = (page: Rect, textSize = plainText.size): Side => ({
  page,
  area: withinMargin(page),
  textSize,
});

function spreadDesigns(ids: IdsOf, layout: ContentLayout): readonly PageDesign[] {
  const [left, right] = [regionOf(layout, 'Left'), regionOf(layout, 'Right')];
  if (!left || !right) return [];
  const [prefix] = ids;
  const onRight = singlePages(`${prefix}-right`, sideOf(right), mostInBook);
  const onBothSides = singlePages(prefix, sideOf(left), mostInBook).map((design, index) => ({
    ...design,
    contentLayoutIds: ids,
    slots: [...design.slots, ...(onRight[index]?.slots ?? [])],
    perSide: true,
  }));
  const composed = composedSpreads(prefix, sideOf(left), sideOf(right));
  return [...onBothSides, ...composed.map((design) => ({ ...design, contentLayoutIds: ids }))];
}

const pageDesigns = (ids: IdsOf, side: Side, maxCount: number): readonly PageDesign[] =>
  singlePages(ids[0], side, maxCount).map((design) => ({ ...design, contentLayoutIds: ids }));

/** They differ by the width of the spine, which no small picture shows. */
function coversOf({ contentLayouts }: Product): readonly PageDesign[] {
  const [first = [], ...others] = contentLayouts
    .filter((layout) => layout.contentLayoutType === 'COVER')
    .map((layout) =>
      coverDesigns(layout).map((design) => ({ ...design, contentLayoutIds: [layout.id] as const })),
    );
  const alike = others.flatMap((designs) =>
    designs.map((design, index) => ({ ...design, drawnLike: first[index] })),
  );
  return [...first, ...alike];
}

function bookDesigns(product: Product): readonly PageDesign[] {
  const { contentLayouts } = product;
  const find = (id: string) => contentLayouts.find((layout) => layout.id === id);
  const [first, spread, last] = [find('page-first'), find('page'), find('page-last')];
  const spreadIds: IdsOf = first ? ['page'] : ['page', 'page-last'];
  return [
    ...coversOf(product),
    ...(spread ? spreadDesigns(spreadIds, spread) : []),
    ...(first && last
      ? pageDesigns(['page-first', 'page-last'], sideOf(first.bounds), mostInBook)
      : []),
  ];
}

/** The month's grid belongs to the design: its photos fill just what that grid leaves free. */
function gridSlot(id: string, model: CalendariumModel): LayoutSlot {
  const { centerX, centerY, width, height } = model.svgPosition;
  const resource = {
    id,
    type: 'calendariumProjectResource',
    mimeType: 'image/png',
    url: '',
    calendariumModelId: model.id,
    specialDaysMaxCharsPerLine: model.specialDaysMaxCharsPerLine,
    calendariumSettings: {
      fontColor: '#22282b',
      backgroundColor: '#ffffff',
      weekendColor: '#c4553a',
      holidayColor: '#c4553a',
      personalDayColor: '#1d5b52',
    },
  };
  return layoutSlot(resource, { centerX, centerY, width, height });
}

function calendarDesigns({ calendariums, layoutRegions }: Product): readonly PageDesign[] {
  return calendariums.flatMap((model) => {
    const region = layoutRegions.find(
      ({ id }) => id === `photos-${model.innerPageLayoutRegionSetId}`,
    );
    if (!region) return [];
    const area = inset({ x: 0, y: 0, width: region.width, height: region.height }, region.bleed);
    return ([1, 2, 3] as const).map((count): PageDesign => {
      const name = `month-${model.id}-${count}`;
      const photos = photoSlots(name, arranged(area, count));
      return {
        name,
        contentLayoutIds: ['calendar-page'],
        slots: [...photos, gridSlot(`${name}-grid`, model)],
      };
    });
  });
}

/** The right half belongs to the address. */
function messageDesigns({ id, bounds }: ContentLayout): readonly PageDesign[] {
  const area = withinMargin({ ...bounds, width: bounds.width / 2 });
  const [message, photo] = [`${id}-message`, `${id}-photo`];
  return [
    { name: message, contentLayoutIds: [id], slots: [textSlot(`${message}-text`, area)] },
    { name: photo, contentLayoutIds: [id], slots: photoOverMessage(photo, area) },
  ];
}

function photoOverMessage(prefix: string, area: Rect): readonly LayoutSlot[] {
  const half = (area.height - gap) / 2;
  return [
    ...photoSlots(prefix, [{ ...area, height: half }]),
    textSlot(`${prefix}-text`, { ...area, y: area.y + half + gap, height: half }),
  ];
}

function singlePageDesigns({ contentLayouts, attributeValues }: Product): readonly PageDesign[] {
  const [addressed, [first, ...others]] = partition(
    contentLayouts,
    (layout) => layout.foregroundPageElements.length > 0,
  );
  if (!first) return [];
  const ids: IdsOf = [first.id, ...others.map((layout) => layout.id)];
  const most = first.bounds.width < 200 ? mostOnCard : mostOnPoster;
  const usualSize = attributeValues.find(({ key }) => key === 'defaultFontSize')?.value;
  // Posters are read from afar.
  const side = sideOf(first.bounds, Math.max(plainText.size, Number(usualSize) / 2));
  return [...pageDesigns(ids, side, most), ...addressed.flatMap(messageDesigns)];
}

function designsOf(product: Product): readonly PageDesign[] {
  if (product.type === 'book') return bookDesigns(product);
  if (product.type === 'calendar') {
    return [...coversOf(product), ...calendarDesigns(product)];
  }
  return singlePageDesigns(product);
}

function pictureOf({ contentLayouts }: Product, design: PageDesign): string {
  const page = contentLayouts.find(({ id }) => design.contentLayoutIds.includes(id));
  const { width, height } = page?.bounds ?? { width: 1, height: 1 };
  const paper = `<rect width="${width}" height="${height}" fill="#fff"/>`;
  return picture(width, height, paper + drawSlots(design.slots));
}

function layoutBundle(product: Product, design: PageDesign, index: number): ContentBundle {
  const id = `layout-${product.key}-${design.name}`;
  const preview = pictureOf(product, design.drawnLike ?? design);
  // Pages of the same shape share their pictures, so devices fetch each only once.
  const previewId = `layout-preview-${hash('sha256', preview).slice(0, 12)}`;
  const layout = {
    ...predefinedLayout(id, product.key, design.contentLayoutIds, design.slots),
    singlePageLayout: design.perSide ?? false,
  };
  return bundle({
    type: 'Layout',
    id,
    order: index,
    mandatory: true,
    productKeyGlobs: [product.key],
    files: [
      svgFile(previewId, 'LayoutPreviewImage', preview),
      jsonFile(`${id}-design`, 'LayoutJSON', layout),
    ],
  });
}

export function layoutBundles(): readonly ContentBundle[] {
  return products
    .filter(
      (product) => product.status === 'Active' && product.allowedFeatures.includes('PAGE_LAYOUT'),
    )
    .flatMap((product) =>
      designsOf(product).map((design, index) => layoutBundle(product, design, index)),
    );
}
