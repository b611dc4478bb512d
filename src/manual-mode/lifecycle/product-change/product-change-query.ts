import { inject, Injectable } from '@angular/core';
import { isEqual } from 'es-toolkit';
import { type Size, size } from '@/core/geometry/geometry';
import { countWhere } from '@/core/util/collections';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import type { ProductData } from '@/products/catalogue/product-data';
import { pageCountOfVariantKey } from '@/products/catalogue/product-variants';
import { ManualModeProductInfoQuery } from '../../document/product-info-query';
import { ManualModePrunedStateQuery } from '../../document/pruned-state-query';
import { ManualModeQuery } from '../../document/query';
import type { ManualModeDocument } from '../../document/state';
import { designedPages } from '../../pages/page-sequence';
import { removedPages } from './pages-on-product';

/** What becomes of a project. */
export interface ProductChange {
  /** Another paper, for example, leaves the pages their size. */
  readonly isNewFormat: boolean;
  /** How many designed pages have no room in the new product. */
  readonly lost: number;
  /** Absent where the product has no variants. */
  readonly pageCount: number | undefined;
  readonly pageCountBefore: number | undefined;
  /** How raised texts are printed from now on; absent where they keep their colour. */
  readonly newRaisedPrint: string | undefined;
  /** How they were printed, where the new product has no raised print at all. */
  readonly missingRaisedPrint: string | undefined;
  /** Absent where the shop has none. */
  readonly price: string | undefined;
}

/** Compares the open project with what it would be as another product. */
@Injectable({ providedIn: 'root' })
export class ProductChangeQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly productInfoQuery = inject(ManualModeProductInfoQuery);
  private readonly prunedStateQuery = inject(ManualModePrunedStateQuery);
  private readonly addOnOptionsQuery = inject(ProductAddOnOptionsQuery);

  async changeTo(document: ManualModeDocument, target: ProductData): Promise<ProductChange> {
    const before = this.query.persistedData();
    const source = this.query.selectedProduct();
    const designed = designedPages(before);
    const old = await this.prunedStateQuery.raisedPrintOf(before);
    const next = await this.prunedStateQuery.raisedPrintOf(document);
    const hasRaisedPrint = this.addOnOptionsQuery.raisedPrintOptionFor(target, []) !== undefined;
    return {
      isNewFormat: !isEqual(pageSizeOf(source), pageSizeOf(target)),
      lost: countWhere(removedPages(before, document), (id) => designed.has(id)),
      pageCount: pageCountOf(document, target),
      pageCountBefore: pageCountOf(before, source),
      newRaisedPrint: next?.color === old?.color ? undefined : next?.localizedName,
      missingRaisedPrint: hasRaisedPrint ? undefined : old?.localizedName,
      price: await this.productInfoQuery.priceOf(document),
    };
  }
}

function pageSizeOf({ layoutRegions }: ProductData): Size | undefined {
  const page = layoutRegions.find(({ type }) => type === 'Page');
  return page && size(page.width, page.height);
}

function pageCountOf({ app }: ManualModeDocument, product: ProductData): number | undefined {
  return pageCountOfVariantKey(product, app.metadata.productVariantKey);
}
