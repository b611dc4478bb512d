import type { PageType } from '@/backend/rest/catalogue-kinds';
import { MM } from '@/core/geometry/units';
import type {
  CalendariumModel,
  ContentLayout,
  LayoutRegion,
} from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import { newProduct, newProductData, newVariant } from '@/products/testing/catalogue-fixture';

export const PAGE_WIDTH = 210;

/** Pages of 200 × 300 mm that lose 5 mm at each edge. */
const PAGE = { width: MM(PAGE_WIDTH), height: MM(310) };

function region(id: string, type: PageType, pages = 1): LayoutRegion {
  const bleed = { top: MM(5), left: MM(5), right: MM(5), bottom: MM(5) };
  return { id, type, width: MM(PAGE.width * pages), height: PAGE.height, bleed };
}

/** Each set names the regions that lie side by side. */
function contentLayout(id: string, sets: Readonly<Record<string, readonly string[]>>) {
  const layoutRegionSets = Object.entries(sets).map(([layoutId, regionIds]) => ({
    layoutId,
    layoutRegions: regionIds.map((layoutRegionId, index) => ({
      layoutRegionId,
      x: MM(PAGE.width * index),
      y: MM(0),
    })),
  }));
  const bounds = { x: MM(0), y: MM(0), width: MM(2 * PAGE.width), height: PAGE.height };
  const layout: ContentLayout = {
    id,
    contentLayoutType: 'PAGE',
    bounds,
    designRegions: [{ id, region: bounds, layoutRegionSets }],
    backgroundPageElements: [],
    foregroundPageElements: [],
  };
  return layout;
}

const area = (name: string, layout: string) => ({
  name,
  contentLayout: layout,
  width: { from: PAGE.width, to: PAGE.width },
});

interface BookParts {
  readonly pageCounts?: readonly number[];
  readonly firstPage?: 'left' | 'right';
  readonly attributes?: Readonly<Record<string, string | number>>;
}

export function newBook({
  pageCounts = [8, 12, 16],
  firstPage = 'left',
  attributes = {},
}: BookParts = {}): ProductData {
  const startsRight = firstPage === 'right';
  const sheetsOf = (pages: number) => [
    area('cover', 'cover'),
    ...(startsRight ? [area('first', 'page-first')] : []),
    ...Array.from({ length: pages / 2 - 1 }, (_, index) => area(`${index}`, 'page')),
    area('last', 'page-last'),
  ];
  const spread = { 'page-regions': ['leftPage', 'rightPage'], 'single-region': ['doublePage'] };
  const lastSpread = { 'page-regions': ['leftPage', 'lastPage'], 'single-region': ['doublePage'] };
  return newProductData(newProduct('BOOK', { firstPage, ...attributes }, { type: 'book' }), {
    productVariants: pageCounts.map((pages) => ({
      ...newVariant(`BOOK_${pages}`, { pages }),
      contentAreas: sheetsOf(pages),
    })),
    contentLayouts: [
      contentLayout('cover', { 'page-regions': ['backCover', 'spine', 'frontCover'] }),
      contentLayout('page-first', { 'page-regions': ['rightPage'] }),
      contentLayout('page', spread),
      contentLayout('page-last', startsRight ? { 'page-regions': ['lastPage'] } : lastSpread),
    ],
    layoutRegions: [
      region('leftPage', 'Page'),
      region('rightPage', 'Page'),
      region('lastPage', 'LastPage'),
      region('doublePage', 'DoublePage', 2),
      region('backCover', 'BackCover'),
      { ...region('spine', 'Spine'), width: MM(22) },
      region('frontCover', 'FrontCover'),
    ],
  });
}

export const calendarium: CalendariumModel = {
  id: 'grid',
  svgTemplateId: 'grid-drawing',
  nameTranslationKey: 'GRID',
  specialDaysMaxCharsPerLine: 40,
  innerPageLayoutRegionSetId: 'above-grid',
  svgPosition: { centerX: MM(105), centerY: MM(250), width: MM(180), height: MM(80), rotation: 0 },
};

/** A cover, and the months after it. */
export function newCalendar(
  attributes: Readonly<Record<string, string | number>> = {},
  months = 3,
) {
  return newProductData(newProduct('CALENDAR', { pages: months + 1, ...attributes }), {
    contentAreas: [
      area('cover', 'calendar-cover-page'),
      ...Array.from({ length: months }, (_, month) => area(`page-${month}`, 'calendar-page')),
    ],
    contentLayouts: [
      contentLayout('calendar-cover-page', { coverLayoutRegionSet: ['cover'] }),
      contentLayout('calendar-page', { whole: ['cover'], 'above-grid': ['photos'] }),
    ],
    layoutRegions: [region('cover', 'FullCover'), { ...region('photos', 'Page'), height: MM(210) }],
    calendariums: [calendarium],
  });
}
