import { sumBy } from 'es-toolkit';
import { centerRectToXywhRect } from '@/core/geometry/rectangles';
import { zip } from '@/core/util/arrays';
import { listToMapById } from '@/core/util/collections';
import { monthAfterStart } from '@/model/calendar-tables';
import type { PlaceableResource } from '@/model/project/library';
import {
  maxImagesPerPageAI,
  maxImagesPerPageManual,
  pageCountOf,
} from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { calendarPositionsOf } from './calendar-positions';
import { calendariumEntryOf } from './calendarium-entry';
import { calendarCoverOf } from './covers';
import type { GeneratedPage } from './generated-page';
import { InnerPages } from './inner-pages';
import { LayoutGeneratorError, ProductModelError } from './layout-errors';
import {
  LayoutGeneratorMode,
  type CalendarLayoutInput,
  type LayoutGeneratorResult,
} from './layout-generator-model';
import type { LayoutImage } from './layout-image';
import type { LayoutRegionPositionEntry } from './layout-region-positions';
import { monthSectionsOf } from './layout-section';
import { toPageLayouts, type PlacedPage } from './page-layouts';
import { findLayoutRegionById, regionWithoutBleed, type PageRegion } from './product-lookups';
import { toSectionLayoutConfig } from './section-layout-config';
import { SectionPages } from './section-pages';
import { fixedPlacement } from './static-entries';
import { titleEntriesOf } from './titles';
import { unplacedImagesOf } from './unplaced-images';

/** Lays out wall calendars: a cover, and a page with its grid for each month. */
export const calendarLayoutGenerator = { generateLayout };

function generateLayout(calendar: CalendarLayoutInput): LayoutGeneratorResult {
  // The region that a calendar leaves to its photos has its margins already.
  const input = { ...calendar, layoutSettings: { ...calendar.layoutSettings, outerWhitespace: 0 } };
  const positions = calendarPositionsOf(input);
  const monthPages = monthPagesOf(input, photoRegionOf(input, positions));
  const grids = monthPages.map((_, index) =>
    calendariumEntryOf(monthAfterStart(index, input.startDate), input),
  );
  const cover = calendarCoverOf(input);
  const generated = [...cover.pages, ...withGrids(monthPages, grids, input)];
  const pages = toPageLayouts(findPlaces(generated, positions, input.product), input);
  return {
    layout: { pages, staticResources: [...titleEntriesOf(cover.titles, pages, input), ...grids] },
    unplacedImages: unplacedImagesOf(input, pages),
  };
}

function photoRegionOf(
  { product, calendariumModel }: CalendarLayoutInput,
  positions: readonly LayoutRegionPositionEntry[],
): PageRegion {
  const month = positions.find(
    ({ layoutRegionSetId }) => layoutRegionSetId === calendariumModel.innerPageLayoutRegionSetId,
  );
  if (month) {
    const { layoutRegionId } = month.layoutRegionPosition;
    return regionWithoutBleed(findLayoutRegionById(product, layoutRegionId));
  }
  const detail = 'could not find inner page definition for calendar product';
  throw ProductModelError.inconsistent(product, detail);
}

/** Every selected section gets one page, and those that are missing stay without photos. */
function monthPagesOf(input: CalendarLayoutInput, region: PageRegion): GeneratedPage[] {
  const { product, sections, images, layoutSettings, mode } = input;
  const sides = { startRight: false, leftPage: region, rightPage: region, doublePage: region };
  const book = new InnerPages({ ...sides, resizeFactor: 1 });
  const maxImagesPerPage =
    mode === LayoutGeneratorMode.AI ? maxImagesPerPageAI(product) : maxImagesPerPageManual(product);
  const config = {
    ...toSectionLayoutConfig(layoutSettings),
    minImagesPerPage: 1,
    maxImagesPerPage,
  };
  for (const month of monthSectionsOf(sections, listToMapById(images))) {
    const section = { ...month, images: bestImages(month.images, maxImagesPerPage) };
    const weight = sumBy(section.images, (image) => image.weight);
    const budget = { section, config, weight, minPages: 1, maxPages: 1, targetPages: 1 };
    new SectionPages(book, budget, undefined).addAll();
  }
  book.fitTo(pageCountOf(product) - 1);
  return book.pages;
}

/** They keep their order unless some have to stay out. */
function bestImages(images: readonly LayoutImage[], limit: number): readonly LayoutImage[] {
  if (images.length <= limit) return images;
  return images.toSorted((a, b) => b.weight - a.weight).slice(0, limit);
}

function withGrids(
  pages: readonly GeneratedPage[],
  grids: readonly PlaceableResource[],
  { calendariumModel }: CalendarLayoutInput,
): GeneratedPage[] {
  const box = centerRectToXywhRect(calendariumModel.svgPosition);
  return zip(pages, grids).map(([page, grid]) => ({
    ...page,
    placements: [...page.placements, fixedPlacement(grid, box)],
  }));
}

function findPlaces(
  pages: readonly GeneratedPage[],
  positions: readonly LayoutRegionPositionEntry[],
  product: ProductData,
): PlacedPage[] {
  return pages.map((page, index) => {
    const entry = positions[index];
    if (!entry) throw LayoutGeneratorError.outOfPositions(page.region.id, product);
    return { page, entry };
  });
}
