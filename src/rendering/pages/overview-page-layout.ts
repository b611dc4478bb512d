import { listToMapById } from '@/core/util/collections';
import type { PageLayout, PageLayoutItem, ProjectLayout, Section } from '@/model/project/layout';
import type { PlaceableResource } from '@/model/project/library';
import type { ContentArea, ContentLayout, DesignRegion } from '@/products/catalogue/page-geometry';
import { type PageLabels, pageLabelsOf } from '@/products/catalogue/page-labels';
import { firstPageSide, FirstPageSide } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';

type Library = ReadonlyMap<string, PlaceableResource>;
type Sections = readonly Pick<Section, 'startPage'>[];
type PagedProduct = Pick<ProductData, 'contentLayouts' | 'attributeValues'>;

const NO_SECTIONS: Sections = [];

export interface FilledDesignRegion extends DesignRegion {
  readonly images: readonly PageLayoutItem[];
  /** The library entries of the images, by their ids. One that is missing leaves a gap. */
  readonly resources: Library;
}

/** A cover, a page or a spread of a project, with all that is to be seen on it. */
export interface OverviewPageLayout extends Omit<ContentLayout, 'designRegions'> {
  readonly title: PageLabels;
  /** The numbers, counted from 1, of the sections that start on the pages. */
  readonly sectionMarkers: { readonly left?: number; readonly right?: number };
  readonly designRegions: readonly FilledDesignRegion[];
  readonly background: { readonly left?: string; readonly right?: string };
}

/**
 * Lays the pages of a project onto the covers and spreads of its product, in their order. Books,
 * calendars, previews and pictures for the cart all show what this answers.
 */
export function assignPageResourcesToDesignRegions(
  { pages }: Pick<ProjectLayout, 'pages'>,
  product: PagedProduct,
  contentAreas: readonly ContentArea[],
  library: Library,
  sections = NO_SECTIONS,
): OverviewPageLayout[] {
  const remaining = pages.values();
  let next = remaining.next().value;
  /** A page waits until its own region comes, and all after it wait with it. */
  const takePageFor = (region: DesignRegion): PageLayout | undefined => {
    if (next?.id !== region.id) return undefined;
    const page = next;
    next = remaining.next().value;
    return page;
  };
  return pageLabelsOf(contentAreas, product).map(({ contentLayout, pageLabels }, index) => {
    const regions = contentLayout.designRegions.map((region) => ({
      region,
      page: takePageFor(region),
    }));
    const [left, right = left] = regions.flatMap(({ page }) => page?.backgroundColors ?? []);
    return {
      ...contentLayout,
      title: pageLabels,
      sectionMarkers: index === 0 ? {} : sectionMarkersOf(index, product, sections),
      designRegions: regions.map(({ region, page }) => fill(region, page, library)),
      background: { left, right },
    };
  });
}

function fill(
  region: DesignRegion,
  page: PageLayout | undefined,
  library: Library,
): FilledDesignRegion {
  const images = page?.resources ?? [];
  const entries = images.flatMap(
    ({ placeableResourceId }) => library.get(placeableResourceId) ?? [],
  );
  return { ...region, images, resources: listToMapById(entries) };
}

function sectionMarkersOf(spread: number, product: PagedProduct, sections: Sections) {
  const startsLeft = firstPageSide(product) === FirstPageSide.LEFT;
  const leftPage = 2 * spread - (startsLeft ? 1 : 2);
  return {
    left: findSectionNumber(sections, leftPage),
    right: findSectionNumber(sections, leftPage + 1),
  };
}

function findSectionNumber(sections: Sections, page: number): number | undefined {
  const index = sections.findIndex(({ startPage }) => startPage === page);
  return index < 0 ? undefined : index + 1;
}
