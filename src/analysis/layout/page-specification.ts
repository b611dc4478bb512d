import {
  firstPageSide,
  FirstPageSide,
  layoutStyleResizeFactor,
  pageCountOf,
} from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import {
  findLayoutRegionById,
  findLayoutRegionByType,
  findOptionalLayoutRegion,
  regionWithoutBleed,
  type PageRegion,
} from './product-lookups';

/** What pages have to be like to follow each other in a product. */
export interface PageSides {
  readonly startRight: boolean;
  readonly leftPage: PageRegion;
  readonly rightPage: PageRegion;
  readonly doublePage: PageRegion;
  /** Titles are smaller in small products. */
  readonly resizeFactor: number;
}

export interface PageSpecification extends PageSides {
  /** The page counts that the product is sold with. */
  readonly possiblePages: readonly number[];
  readonly minPages: number;
  readonly maxPages: number;
  readonly lastPage: PageRegion;
  /** Absent where a last spread looks like any other. */
  readonly doubleLastPage?: PageRegion | undefined;
}

/** The id of the region of products whose left and right pages are alike. */
const SINGLE_PAGE_REGION = 'page';

export function pageSpecificationOf(product: ProductData): PageSpecification {
  const possiblePages = product.productVariants.map(pageCountOf);
  const page = findLayoutRegionByType(product, 'Page');
  const rightPage =
    page.id === SINGLE_PAGE_REGION ? page : findLayoutRegionById(product, 'rightPage');
  const doubleLastPage = findOptionalLayoutRegion(product, 'doubleLastPage');
  return {
    possiblePages,
    minPages: Math.min(...possiblePages),
    maxPages: Math.max(...possiblePages),
    startRight: firstPageSide(product) === FirstPageSide.RIGHT,
    leftPage: regionWithoutBleed(page),
    rightPage: regionWithoutBleed(rightPage),
    doublePage: regionWithoutBleed(findLayoutRegionByType(product, 'DoublePage')),
    lastPage: regionWithoutBleed(findLayoutRegionByType(product, 'LastPage')),
    doubleLastPage: doubleLastPage && regionWithoutBleed(doubleLastPage),
    resizeFactor: layoutStyleResizeFactor(product),
  };
}
