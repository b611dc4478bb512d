import { ProductDataException } from '@/core/errors';
import { PPI } from '@/core/geometry/units';
import { unreachable } from '@/core/util/assertions';
import { attributeValueOf } from '@/model/project/product';
import type { ProductType } from '@/model/project/project-kinds';
import type { ProductAttributeValue } from './catalogue-model';

export const ProductAttributeKey = {
  HAS_INNER_BLEED: 'hasInnerBleed',
  SWITCHABLE_PRODUCTS: 'switchableProducts',
  DEFAULT_FONT_SIZE: 'defaultFontSize',
  PAGES_ATTRIBUTE_KEY: 'pages',
  PAGE_LABELS_GENERATOR: 'pageLabelsGenerator',
} as const;

export enum FirstPageSide {
  RIGHT = 'right',
  LEFT = 'left',
}

const DEFAULT_MAX_IMAGES = 2500;
const DEFAULT_MAX_IMAGES_PER_PAGE = 14;
const MONTHS = 12;

interface WithAttributes {
  readonly attributeValues: readonly ProductAttributeValue[];
}

interface Keyed extends WithAttributes {
  readonly key: string;
}

interface Typed extends Keyed {
  readonly type: ProductType;
}

export function maxNumberOfImages(product: WithAttributes): number {
  const value = attributeValueOf(product, 'maxNumberOfImages');
  return value === undefined ? DEFAULT_MAX_IMAGES : Number.parseInt(value, 10);
}

export function maxNumberOfImagesPreselection(product: WithAttributes): number | undefined {
  return integerOf(product, 'maxNumberOfImagesPreselection');
}

export function maxImagesPerPageAI(product: WithAttributes): number {
  return integerOf(product, 'maxImagesPerPageAI') ?? DEFAULT_MAX_IMAGES_PER_PAGE;
}

export function maxImagesPerPageManual(product: WithAttributes): number {
  return integerOf(product, 'maxImagesPerPageManual') ?? DEFAULT_MAX_IMAGES_PER_PAGE;
}

export function layoutStyleResizeFactor(product: WithAttributes): number {
  return Number.parseFloat(attributeValueOf(product, 'layoutStyleResizeFactor') ?? '1');
}

export function firstPageSide(product: WithAttributes): FirstPageSide {
  const isRight = attributeValueOf(product, 'firstPage') === FirstPageSide.RIGHT;
  return isRight ? FirstPageSide.RIGHT : FirstPageSide.LEFT;
}

export function minimumResolution(product: WithAttributes): PPI | undefined {
  return resolutionOf(product, 'minimumResolution');
}

export function renderResolution(product: WithAttributes): PPI | undefined {
  return resolutionOf(product, 'renderResolution');
}

export function requireRenderResolution(product: Keyed): PPI {
  const resolution = renderResolution(product);
  if (resolution !== undefined) return resolution;
  throw new ProductDataException(`No render resolution for product ${product.key}, but required`);
}

export function pageCountOf(productOrVariant: Keyed): number {
  const pages = integerOf(productOrVariant, ProductAttributeKey.PAGES_ATTRIBUTE_KEY);
  if (pages !== undefined) return pages;
  throw new ProductDataException(
    `No attribute called 'pages' for product variant ${productOrVariant.key}`,
  );
}

export function minRecommendedNumberOfPhotos(product: Typed): number {
  switch (product.type) {
    case 'book':
      return 30;
    case 'photos':
      return 0;
    case 'calendar':
      return MONTHS + 1;
    case 'pageBased':
      return integerOf(product, 'minRecommendedNumberOfPhotos') ?? 0;
    default:
      return unreachable(product.type);
  }
}

export function maxRecommendedNumberOfPhotos(product: Typed): number {
  switch (product.type) {
    case 'book':
      return Math.min(2000, maxNumberOfImages(product));
    case 'photos':
      return Infinity;
    case 'calendar':
      return calendarMaxRecommendedPhotos(product);
    case 'pageBased':
      return integerOf(product, 'maxRecommendedNumberOfPhotos') ?? Infinity;
    default:
      return unreachable(product.type);
  }
}

/** Full pages for every month, and one photo for the cover. */
export function calendarMaxRecommendedPhotos(product: Keyed): number {
  const pages = pageCountOf(product);
  const perPage = integerOf(product, 'maxImagesPerPageManual');
  if (perPage === undefined) return MONTHS * DEFAULT_MAX_IMAGES_PER_PAGE + 1;
  return perPage * (pages - 1) + 1;
}

/** Reads the digits that a value begins with. */
function integerOf(product: WithAttributes, key: string): number | undefined {
  const value = Number.parseInt(attributeValueOf(product, key) ?? '', 10);
  return Number.isNaN(value) ? undefined : value;
}

function resolutionOf(product: WithAttributes, key: string): PPI | undefined {
  const value = integerOf(product, key);
  return value === undefined ? undefined : PPI(value);
}
