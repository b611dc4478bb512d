import { inject, Injectable } from '@angular/core';
import type { ManualModeNode, NodeMap, PageNode } from '@/canvas/document/manual-mode-node';
import {
  isAnyCalendariumNode,
  isBackgroundPhotoNode,
  isClipartNode,
  isFramePhotoNode,
  isPageBackgroundNode,
  isPhotoNode,
  isRichTextNode,
} from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import { uniqueBy } from '@/core/util/arrays';
import { deepEqual } from '@/core/util/equality';
import { isDefined, newUuid } from '@/core/values';
import { isCalendarProduct, isPagedProduct } from '@/model/project/product';
import { contentLayoutOfProduct } from '@/products/catalogue/content-areas';
import type { ContentLayout } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import { placePhotoInNode } from '../actions/photos/photo-nodes';
import { ManualModeToBackendQuery } from '../document/mapping/manual-mode-to-backend-query';
import type { ManualModeDocument } from '../document/state';
import { type PageDesign, PageDesignKind } from '../page-layouts/page-design';

/** Stands in designs of calendars for whichever month comes to the page. */
export const MONTH_OF_DESIGNS = '1990-02-01';

/** Makes designs of pages, which can be laid on other pages of the same product. */
@Injectable({ providedIn: 'root' })
export class PageToLayoutQuery {
  private readonly mapping = inject(ManualModeToBackendQuery);

  async pageToLayout(
    { nodes, app: { metadata } }: ManualModeDocument,
    page: PageNode,
    product: ProductData,
    kind: PageDesignKind,
  ): Promise<PageDesign> {
    const designed = designedNodes(nodes, page.id, kind);
    const surroundings = {
      metadata,
      product,
      photos: new Map(),
      calendariumDatesByNodeId: new Map(designed.map(({ id }) => [id, MONTH_OF_DESIGNS])),
    };
    const stored = await Promise.all(
      designed.map((node) => this.mapping.backendDataFrom(node, surroundings)),
    );
    const placed = stored.filter(isDefined);
    const { contentLayout: contentLayoutId } = page.custom.contentArea;
    return {
      id: newUuid(),
      resources: uniqueBy(
        placed.map(({ resource }) => resource),
        ({ id }) => id,
      ),
      pageResources: placed.map(({ pageResource }) => pageResource),
      productKey: metadata.productKey,
      contentLayoutId,
      contentLayoutIds: compatibleContentLayouts(product, contentLayoutId),
      singlePageLayout: false,
    };
  }
}

/** What a design takes from a page, from the back to the front. Frames come without their photos. */
export function designedNodes(
  nodes: NodeMap,
  pageId: string,
  kind: PageDesignKind,
): readonly ManualModeNode[] {
  return pageChildren(nodes, pageId)
    .filter((node) => belongsToDesign(node, kind))
    .toSorted((a, b) => a.common.zIndex - b.common.zIndex)
    .map((node) => (isPhotoNode(node) ? placePhotoInNode(undefined, node) : node));
}

function belongsToDesign(node: ManualModeNode, kind: PageDesignKind): boolean {
  if (isFramePhotoNode(node) || isRichTextNode(node) || isAnyCalendariumNode(node)) return true;
  if (isBackgroundPhotoNode(node)) return kind === PageDesignKind.CustomDesign;
  return kind !== PageDesignKind.Layout && (isClipartNode(node) || isPageBackgroundNode(node));
}

/** The pages of a product on which a design for one of them fits as well. */
export function compatibleContentLayouts(product: ProductData, id: string): readonly string[] {
  const isAlone = !isPagedProduct(product) || isCalendarProduct(product);
  if (isAlone || product.key.startsWith('POSTCARD')) return [id];
  const form = formOf(contentLayoutOfProduct(product, id));
  return product.contentLayouts
    .filter((layout) => deepEqual(formOf(layout), form))
    .map((layout) => layout.id);
}

function formOf({ bounds, designRegions }: ContentLayout) {
  return [bounds, ...designRegions.map(({ region }) => region)];
}
