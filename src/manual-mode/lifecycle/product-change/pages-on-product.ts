import { pageAndAreaOf } from '@/canvas/document/page-nodes';
import { isBookProduct } from '@/model/project/product';
import type { FormatBefore } from '@/model/project/stored-project';
import { contentAreasOfVariant, contentLayoutOfProduct } from '@/products/catalogue/content-areas';
import type { ContentLayout } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import { pageCountOfVariantKey, variantsByPageCount } from '@/products/catalogue/product-variants';
import type { ManualModeDocument } from '../../document/state';
import {
  designedLengthOf,
  designedPages,
  lengthOf,
  pageSequenceFor,
  singleSideOf,
} from '../../pages/page-sequence';

/** Pages are added only where the blank ones at the end don't make up for it. */
export function variantKeyFor(document: ManualModeDocument, target: ProductData): string {
  if (!isBookProduct(target)) return target.key;
  const sequence = pageSequenceFor(document, layoutsOf(target, target.key));
  const variants = variantsByPageCount(target).map((variant) => ({
    ...variant,
    length: layoutsOf(target, variant.productVariantKey).length,
  }));
  const fitting = variants.filter(({ length }) => length >= designedLengthOf(sequence));
  const { productVariantKey, featureData } = document.app.metadata;
  const { formatBefore } = featureData;
  const isWayBack = formatBefore?.productVariantKey === productVariantKey;
  const chosen =
    fitting.find(({ pageCount }) => isWayBack && pageCount === formatBefore?.pageCount) ??
    fitting.findLast(({ length }) => length <= lengthOf(sequence)) ??
    fitting[0] ??
    variants.at(-1);
  return chosen?.productVariantKey ?? target.key;
}

function layoutsOf(product: ProductData, variantKey: string): readonly ContentLayout[] {
  return contentAreasOfVariant(product, variantKey).map(({ contentLayout }) =>
    contentLayoutOfProduct(product, contentLayout),
  );
}

/** The pages of the old document that the new one no longer has. */
export function removedPages(before: ManualModeDocument, after: ManualModeDocument) {
  return before.app.pages.filter((id) => !after.app.pages.includes(id));
}

/** Nothing where designed pages have gone: the book needs no room for them any more. */
export function formatBeforeOf(
  before: ManualModeDocument,
  after: ManualModeDocument,
  source: ProductData,
): FormatBefore | undefined {
  const { nodes, app } = before;
  const { productVariantKey } = after.app.metadata;
  const pageCount = pageCountOfVariantKey(source, app.metadata.productVariantKey);
  const designed = designedPages(before);
  const isWhole = !removedPages(before, after).some((id) => designed.has(id));
  if (!isWhole || pageCount === undefined || productVariantKey === undefined) return undefined;
  const known = app.metadata.featureData.formatBefore?.singlePages ?? [];
  const isSingle = (id: string) =>
    singleSideOf(pageAndAreaOf(nodes, id)?.userEditableArea.custom.designRegion) !== undefined;
  const singlePages = app.pages.filter((id) => known.includes(id) || isSingle(id));
  return { productVariantKey, pageCount, singlePages };
}
