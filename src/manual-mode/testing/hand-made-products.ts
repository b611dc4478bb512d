import type { RegionPosition } from '@/backend/rest/catalogue-kinds';
import type { XywhRect } from '@/core/geometry/geometry';
import { MM } from '@/core/geometry/units';
import {
  type ContentArea,
  type ContentLayout,
  type LayoutRegion,
  PAGE_REGIONS,
  type ResourcePlacementArea,
} from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import { newProduct, newProductData, newVariant } from '@/products/testing/catalogue-fixture';

export const PAGE_SIZE = 200;

/** 10 pixels per millimetre: whatever is placed keeps its size when it is rounded to pixels. */
const attributes = { renderResolution: 254 };

const PLACED = [
  'photoProjectResource',
  'clipartProjectResource',
  'richTextProjectResource',
  'calendariumProjectResource',
  'calendariumV2ProjectResource',
].map((type) => ({ type }));

export const rect = (x: number, y: number, width: number, height: number): XywhRect<MM> => ({
  x: MM(x),
  y: MM(y),
  width: MM(width),
  height: MM(height),
});

/** What the photos of a page may fill. */
const pageRegion: LayoutRegion = {
  id: 'page',
  type: 'Page',
  width: MM(PAGE_SIZE),
  height: MM(PAGE_SIZE),
  bleed: { top: MM(0), left: MM(0), right: MM(0), bottom: MM(0) },
};

/** Everything must reach 10 mm into the page, raised texts too. */
function keptOnPage(area: XywhRect<MM>): ResourcePlacementArea[] {
  return [[], [{ type: 'RaisedPrintAddOn' }]].map((addonFilter) => ({
    area,
    scope: 'Correction',
    resourceTypeFilter: PLACED,
    addonFilter,
    requiredOverlapRatio: 0.5,
    requiredOverlapAbsolute: 10,
    message: { type: 'WarningMessage', message: '' },
  }));
}

function contentLayout(id: string, sides: readonly RegionPosition[]): ContentLayout {
  const bounds = rect(0, 0, PAGE_SIZE * sides.length, PAGE_SIZE);
  return {
    id,
    contentLayoutType: id === 'cover' ? 'COVER' : 'PAGE',
    bounds,
    designRegions: [
      {
        id,
        region: bounds,
        regionDistinctions: sides.map((position, index) => ({
          id: position.toLowerCase(),
          type: position === 'Full' ? 'FullRegion' : 'PartialRegion',
          position,
          region: rect(PAGE_SIZE * index, 0, PAGE_SIZE, PAGE_SIZE),
        })),
        renderRegions: [{ region: bounds }],
        layoutRegionSets: [
          {
            layoutId: PAGE_REGIONS,
            layoutRegions: sides.map((_side, index) => ({
              layoutRegionId: pageRegion.id,
              x: MM(PAGE_SIZE * index),
              y: MM(0),
            })),
          },
        ],
        resourcePlacementAreas: keptOnPage(bounds),
      },
    ],
    backgroundPageElements: [],
    foregroundPageElements: [],
  };
}

/** What is left of a page beside each grid. */
function withRegionSets(layout: ContentLayout, regions: readonly LayoutRegion[]): ContentLayout {
  const sets = regions.map(({ id }) => ({
    layoutId: id,
    layoutRegions: [{ layoutRegionId: id, x: MM(0), y: MM(0) }],
  }));
  const designRegions = layout.designRegions.map((designRegion) => ({
    ...designRegion,
    layoutRegionSets: [...designRegion.layoutRegionSets, ...sets],
  }));
  return { ...layout, designRegions };
}

/** The same with a spine between its halves. */
function widened(layout: ContentLayout, id: string, spine: number): ContentLayout {
  const bounds = { ...layout.bounds, width: MM(layout.bounds.width + spine) };
  const designRegions = layout.designRegions.map((designRegion) => ({
    ...designRegion,
    id,
    region: bounds,
    regionDistinctions: designRegion.regionDistinctions?.map((distinction) => {
      const { position, region } = distinction;
      const x = position === 'Right' ? MM(region.x + spine) : region.x;
      return { ...distinction, region: { ...region, x } };
    }),
    resourcePlacementAreas: keptOnPage(bounds),
  }));
  return { ...layout, id, bounds, designRegions };
}

const contentArea = (name: string, layout: ContentLayout): ContentArea => {
  const { width } = layout.bounds;
  return { name, contentLayout: layout.id, width: { from: width, to: width } };
};

const coverLayout = contentLayout('cover', ['Left', 'Right']);
const spreadLayout = contentLayout('page', ['Left', 'Right']);
const posterLayout = contentLayout('poster', ['Full']);

const wideCoverLayout = widened(coverLayout, 'cover-wide', 20);

const bookOf = (cover: ContentLayout, spreads: number): ContentArea[] => [
  contentArea('cover', cover),
  ...Array.from({ length: spreads }, (_, index) => contentArea(`page-${index + 1}`, spreadLayout)),
];

const variantOf = (cover: ContentLayout, spreads: number) => ({
  ...newVariant(`BOOK_${2 * spreads}`, { pages: 2 * spreads }),
  contentAreas: bookOf(cover, spreads),
});

/**
 * A cover and two spreads, all of them two pages of 200 × 200 mm wide. It can have four spreads, and
 * six with a cover that is wider by 20 mm.
 */
export const book: ProductData = newProductData(newProduct('BOOK', attributes, { type: 'book' }), {
  productVariants: [
    variantOf(coverLayout, 2),
    variantOf(coverLayout, 4),
    variantOf(wideCoverLayout, 6),
  ],
  contentAreas: bookOf(coverLayout, 2),
  contentLayouts: [coverLayout, spreadLayout, wideCoverLayout],
  layoutRegions: [pageRegion],
});

const firstLayout = contentLayout('page-first', ['Right']);
const lastLayout = contentLayout('page-last', ['Left']);

const betweenSinglePages = (spreads: number): ContentArea[] => [
  contentArea('cover', coverLayout),
  contentArea('first', firstLayout),
  ...Array.from({ length: spreads }, (_, index) => contentArea(`page-${index}`, spreadLayout)),
  contentArea('last', lastLayout),
];

/** Begins and ends with a single page, and has one, three or five spreads between them. */
export const singlePageBook: ProductData = newProductData(
  newProduct('SINGLE', attributes, { type: 'book' }),
  {
    productVariants: [1, 3, 5].map((spreads) => ({
      ...newVariant(`SINGLE_${2 * spreads + 2}`, { pages: 2 * spreads + 2 }),
      contentAreas: betweenSinglePages(spreads),
    })),
    contentAreas: betweenSinglePages(1),
    contentLayouts: [coverLayout, firstLayout, spreadLayout, lastLayout],
    layoutRegions: [pageRegion],
  },
);

export const RAISED_PRINT = { addOnOptionProductKey: 'RAISED-PRINT' };
const raisedPrint = {
  type: 'RaisedPrintAddOn',
  options: [{ type: 'RaisedPrintAddOn', productKey: RAISED_PRINT.addOnOptionProductKey }],
};

/** One page of 200 × 200 mm, whose texts can be printed raised. */
export const poster: ProductData = newProductData(
  newProduct('POSTER', attributes, { type: 'pageBased', addOns: [raisedPrint] }),
  {
    contentAreas: [contentArea('poster', posterLayout)],
    contentLayouts: [posterLayout],
    layoutRegions: [pageRegion],
  },
);

const upperHalf: LayoutRegion = { ...pageRegion, id: 'upper-half', height: MM(PAGE_SIZE / 2) };
const leftHalf: LayoutRegion = { ...pageRegion, id: 'left-half', width: MM(PAGE_SIZE / 2) };

const grid = (id: string, { x, y, width, height }: XywhRect<MM>, rest: LayoutRegion) => ({
  id,
  svgTemplateId: `${id}.svg`,
  nameTranslationKey: `grid-plain-all-${id}`,
  specialDaysMaxCharsPerLine: 10,
  innerPageLayoutRegionSetId: rest.id,
  svgPosition: {
    centerX: MM(x + width / 2),
    centerY: MM(y + height / 2),
    width,
    height,
    rotation: 0,
  },
});

const monthLayout = withRegionSets(contentLayout('month', ['Full']), [upperHalf, leftHalf]);

/** Two months of 200 × 200 mm. Their grids fill the lower or the right half. */
export const calendar: ProductData = newProductData(
  newProduct('CALENDAR', attributes, { type: 'calendar' }),
  {
    contentAreas: [contentArea('month-1', monthLayout), contentArea('month-2', monthLayout)],
    contentLayouts: [monthLayout],
    layoutRegions: [pageRegion, upperHalf, leftHalf],
    calendariums: [
      grid('lower', rect(0, 100, 200, 100), upperHalf),
      grid('right', rect(100, 0, 100, 200), leftHalf),
    ],
  },
);

const HALVED = ['x', 'centerX', 'width', 'from', 'to'];

/** The same for pages that are half as wide. */
export function halfAsWide(product: ProductData): ProductData {
  return JSON.parse(JSON.stringify({ ...product, key: `SLIM-${product.key}` }), (key, value) =>
    HALVED.includes(key) && typeof value === 'number' ? value / 2 : value,
  ) as ProductData;
}
