import type { NodeMap, PageNode, UserEditableAreaNode } from '@/canvas/document/manual-mode-node';
import { isStaticResourceNode } from '@/canvas/document/node-kinds';
import {
  areaChildren,
  type PageAndArea,
  pageAndAreaOf,
  pageNodeById,
} from '@/canvas/document/page-nodes';
import { pairRegionDistinctions, remapPositionToRegions } from '@/canvas/document/region-remapping';
import { xywhRectToCenterRect } from '@/core/geometry/rectangles';
import { Degree } from '@/core/geometry/units';
import { deepEqual } from '@/core/util/equality';
import { contentAreasOfVariant } from '@/products/catalogue/content-areas';
import type { ContentLayout } from '@/products/catalogue/page-geometry';
import { type LabelledContentArea, pageLabelsOf } from '@/products/catalogue/page-labels';
import type { ProductData } from '@/products/catalogue/product-data';
import { staticPageElementsToNodes } from '../document/mapping/page-node-mappers';
import {
  applyNodeChangesToArea,
  asNodeRecords,
  placedAt,
  withNodes,
} from '../document/node-changes';
import {
  type FittingContext,
  fitPageBackgrounds,
} from '../document/page-backgrounds/fit-page-backgrounds';
import {
  pageBackgroundNodes,
  type BackgroundSizes,
} from '../document/page-backgrounds/page-backgrounds';
import type { ManualModeDocument } from '../document/state';
import { isMovableContent } from '../pages/page-content';
import { applyDefaultLayoutsToPages } from './apply-layout';
import type { PredefinedLayoutData } from './page-design';

export interface VariantContext {
  readonly layouts: PredefinedLayoutData;
  readonly backgroundSizes: BackgroundSizes;
}

export function contentsOfVariant(
  { app: { metadata } }: ManualModeDocument,
  product: ProductData,
): LabelledContentArea[] {
  const { productKey, productVariantKey = productKey } = metadata;
  return pageLabelsOf(contentAreasOfVariant(product, productVariantKey), product);
}

/** Gives each page the form that it has at its place in the product, with all that lies on it. */
export function adaptNodesToProductVariant(
  document: ManualModeDocument,
  { layouts, backgroundSizes: sizes }: VariantContext,
): NodeMap {
  const { pages, metadata } = document.app;
  const pageRotation = metadata.featureData.rotatePage?.rotation ?? Degree(0);
  const contents = contentsOfVariant(document, layouts.product);
  const adapted = pages.reduce((nodes, pageId, index) => {
    const content = contents[index];
    const page = pageAndAreaOf(nodes, pageId);
    return page && content ? adaptPage(nodes, page, content, { pageRotation, sizes }) : nodes;
  }, document.nodes);
  return applyDefaultLayoutsToPages(adapted, pages, layouts);
}

function adaptPage(
  nodes: NodeMap,
  page: PageAndArea,
  content: LabelledContentArea,
  context: FittingContext,
): NodeMap {
  const { id } = page.page;
  const hasForm = hasFormOf(nodes, page, content.contentLayout);
  const formed = hasForm ? nodes : reformed(nodes, page, content.contentLayout);
  const labelled = withLabels(formed, id, content);
  if (hasForm && pageBackgroundNodes(labelled, id).length > 0) return labelled;
  const backgrounds = fitPageBackgrounds([], labelled, id, context);
  return applyNodeChangesToArea(labelled, page.userEditableArea.id, backgrounds);
}

/** Most pages stay as they are when others come, go or move. */
function hasFormOf(
  nodes: NodeMap,
  { page, userEditableArea }: PageAndArea,
  { bounds, designRegions, backgroundPageElements, foregroundPageElements }: ContentLayout,
): boolean {
  const elements = staticIdsOf(page)
    .flatMap((id) => nodes.get(id) ?? [])
    .filter(isStaticResourceNode)
    .map(({ custom }) => custom.staticPageElement);
  return deepEqual(
    [page.common.position, userEditableArea.custom.designRegion, elements],
    [
      xywhRectToCenterRect(bounds),
      designRegions[0],
      [...backgroundPageElements, ...foregroundPageElements],
    ],
  );
}

function reformed(
  nodes: NodeMap,
  { page, userEditableArea: area }: PageAndArea,
  layout: ContentLayout,
): NodeMap {
  const [designRegion] = layout.designRegions;
  if (!designRegion) return nodes;
  const { backgroundResources, foregroundResources } = staticPageElementsToNodes(layout);
  const newPage: PageNode = {
    ...placedAt(page, xywhRectToCenterRect(layout.bounds)),
    custom: {
      ...page.custom,
      backgroundResources: backgroundResources.map(({ id }) => id),
      foregroundResources: foregroundResources.map(({ id }) => id),
    },
  };
  const newArea: UserEditableAreaNode = {
    ...placedAt(area, xywhRectToCenterRect(designRegion.region)),
    custom: { ...area.custom, designRegion },
  };
  const regions = pairRegionDistinctions(
    area.custom.designRegion.regionDistinctions,
    designRegion.regionDistinctions,
  );
  const moved = areaChildren(nodes, area.id)
    .filter(isMovableContent)
    .map((node) => placedAt(node, remapPositionToRegions(regions, node.common)));
  const elements = [...backgroundResources, ...foregroundResources];
  const remaining = asNodeRecords(nodes).without(staticIdsOf(page));
  return withNodes(remaining, [newPage, newArea, ...elements, ...moved]);
}

function withLabels(
  nodes: NodeMap,
  pageId: string,
  { contentArea, pageLabels: fallbackPageLabels }: LabelledContentArea,
): NodeMap {
  const page = pageNodeById(nodes, pageId);
  if (!page) return nodes;
  const custom = { ...page.custom, contentArea, fallbackPageLabels };
  return deepEqual(page.custom, custom) ? nodes : withNodes(nodes, [{ ...page, custom }]);
}

function staticIdsOf({ custom }: PageNode): readonly string[] {
  return [...custom.backgroundResources, ...custom.foregroundResources];
}
