import { minBy, sumBy } from 'es-toolkit';
import { listToMapById } from '@/core/util/collections';
import { isDefined } from '@/core/values';
import type { LayoutSettings } from '@/model/design-settings';
import { pageCountOf } from '@/products/catalogue/product-attributes';
import type { ProductData, ProductVariant } from '@/products/catalogue/product-data';
import { bookCoverOf } from './covers';
import type { GeneratedPage } from './generated-page';
import { InnerPages, LayoutPageType, pageNumbersOf, type InnerPage } from './inner-pages';
import { LayoutGeneratorError } from './layout-errors';
import type {
  LayoutCheckInput,
  PhotobookLayoutInput,
  PhotobookLayoutResult,
} from './layout-generator-model';
import { LayoutRegionPositionCursor } from './layout-region-positions';
import { layoutSectionsOf } from './layout-section';
import { computePageBudget, type PageBudget } from './page-budget';
import { toPageLayouts, type PlacedPage } from './page-layouts';
import { pageSpecificationOf, type PageSpecification } from './page-specification';
import { toSectionLayoutConfig } from './section-layout-config';
import { SectionPages } from './section-pages';
import { sectionTitleOf } from './section-titles';
import { titleEntriesOf } from './titles';
import { unplacedImagesOf } from './unplaced-images';

/** Lays out whole books; every call stands for itself. */
export const photobookLayoutGenerator = { generateLayout, checkLayout };

function generateLayout(input: PhotobookLayoutInput): PhotobookLayoutResult {
  const { product, sections } = input;
  const specification = pageSpecificationOf(product);
  const book = innerPagesOf(input, specification);
  const variant = findProductVariant(product, book.count);
  if (!variant) throw LayoutGeneratorError.noVariant(book.count, product);
  book.fitTo(pageCountOf(variant));
  const cover = bookCoverOf(input, variant);
  const placed = findPlaces(
    [...cover.pages, ...withEndOfBook(book.pages, specification)],
    product,
    variant,
  );
  const pages = toPageLayouts(placed, input);
  const titles = [...cover.titles, ...sections.map(sectionTitleOf).filter(isDefined)];
  return {
    layout: {
      pages,
      productVariantKey: variant.key,
      staticResources: titleEntriesOf(titles, pages, input),
    },
    sectionStarts: sectionStartsOf(book.pages),
    unplacedImages: unplacedImagesOf(input, pages),
  };
}

/** How many pages the photos miss (below 0) or exceed what the product is sold with. */
function checkLayout(input: LayoutCheckInput): number {
  const specification = pageSpecificationOf(input.product);
  const budgets = budgetsOf(input, specification);
  if (budgets.length === 0) return 0;
  const most = mostPagesOf(budgets);
  const fewest = sumBy(budgets, (budget) => budget.minPages);
  if (most < specification.minPages) return most - specification.minPages;
  return Math.max(fewest - specification.maxPages, 0);
}

function innerPagesOf(input: PhotobookLayoutInput, specification: PageSpecification): InnerPages {
  const budgets = budgetsFillingBook(input, specification);
  const book = fillPages(new InnerPages(specification), budgets);
  book.fitTo(Math.min(book.count, specification.maxPages));
  return withAir(book, budgets, specification);
}

/**
 * Photos that do not fill their book are spread over all of it, or it would end in a row of empty
 * pages. Photos on spreads need empty pages of their own, but never a larger book.
 */
function withAir(
  book: InnerPages,
  budgets: readonly PageBudget[],
  specification: PageSpecification,
): InnerPages {
  const { count, filledPages } = book;
  const size = Math.min(...specification.possiblePages.filter((pages) => pages >= count));
  if (count + 1 >= size) return book;
  for (let emptyPages = size - filledPages; emptyPages > 1; emptyPages--) {
    const airy = new InnerPages(specification, { emptyPages, filledPages });
    if (fillPages(airy, budgets).count <= size) return airy;
  }
  return book;
}

function fillPages(book: InnerPages, budgets: readonly PageBudget[]): InnerPages {
  budgets.forEach((budget, index) => new SectionPages(book, budget, budgets[index + 1]).addAll());
  return book;
}

/** Where the photos do not fill the smallest book, its pages hold fewer than the style asks for. */
function budgetsFillingBook(input: LayoutCheckInput, specification: PageSpecification) {
  const budgets = budgetsOf(input, specification);
  const needed = Math.max(0, ...budgets.map(({ config }) => config.minImagesPerPage));
  if (needed <= 1 || mostPagesOf(budgets) >= specification.minPages) return budgets;
  return budgetsFillingBook(withFewerOnPages(input, needed - 1), specification);
}

function withFewerOnPages(input: LayoutCheckInput, needed: number): LayoutCheckInput {
  const relaxed = (settings: LayoutSettings): LayoutSettings => ({
    ...settings,
    minImagesPerPage: Math.min(settings.minImagesPerPage, needed),
  });
  const sections = input.sections.map(({ layoutSettings, ...section }) => ({
    ...section,
    layoutSettings: layoutSettings && relaxed(layoutSettings),
  }));
  return { ...input, sections, layoutSettings: relaxed(input.layoutSettings) };
}

function budgetsOf(
  { layoutSettings, images, sections }: LayoutCheckInput,
  specification: PageSpecification,
): PageBudget[] {
  return computePageBudget(
    specification,
    toSectionLayoutConfig(layoutSettings),
    layoutSectionsOf(sections, listToMapById(images)),
  );
}

const mostPagesOf = (budgets: readonly PageBudget[]): number =>
  sumBy(budgets, ({ maxPages }) => maxPages);

/** The smallest one that has room for all pages. */
function findProductVariant(
  { productVariants }: ProductData,
  pageCount: number,
): ProductVariant | undefined {
  const largeEnough = productVariants.filter((variant) => pageCountOf(variant) >= pageCount);
  return minBy(largeEnough, pageCountOf);
}

/** The last page or spread of a book has a place of its own. */
function withEndOfBook(
  pages: readonly InnerPage[],
  { lastPage, doublePage, doubleLastPage = doublePage }: PageSpecification,
): InnerPage[] {
  return pages.map((page, index) => {
    if (index < pages.length - 1) return page;
    return { ...page, region: page.type === LayoutPageType.DoublePage ? doubleLastPage : lastPage };
  });
}

function findPlaces(
  pages: readonly GeneratedPage[],
  product: ProductData,
  variant: ProductVariant,
): PlacedPage[] {
  const cursor = new LayoutRegionPositionCursor(product, variant);
  return pages.map((page) => {
    const entry = cursor.next(page.region.id);
    if (!entry) throw LayoutGeneratorError.outOfPositions(page.region.id, variant);
    return { page, entry };
  });
}

function sectionStartsOf(pages: readonly InnerPage[]): Map<string, number> {
  const starts = new Map<string, number>();
  let pageNumber = 1;
  for (const page of pages) {
    const { sectionId } = page;
    if (sectionId !== undefined && !starts.has(sectionId)) starts.set(sectionId, pageNumber);
    pageNumber += pageNumbersOf(page);
  }
  return starts;
}
