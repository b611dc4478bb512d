import { isStaticResourceNode } from '@/canvas/document/node-kinds';
import { pairRegionDistinctions, remapPositionToRegions } from '@/canvas/document/region-remapping';
import { xywhRectToCenterRect } from '@/core/geometry/rectangles';
import { MM } from '@/core/geometry/units';
import { isPagedProduct } from '@/model/project/product';
import type { ContentLayout, DesignRegion } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import type { CalendariumV2Configuration } from '@/rendering/calendar-grids/calendarium-v2-configuration';
import { staticPageElementsToNodes } from '../../document/mapping/page-node-mappers';
import { placedAt } from '../../document/node-changes';
import {
  commonOf,
  type ComponentGroupEditorState,
  modelToStore,
} from './component-group-editor-state';
import { GRID_PAGE_ID, type GridNode } from './grid-nodes';

export interface GridPage {
  readonly layout: ContentLayout;
  readonly region: DesignRegion;
}

/** The inner page of a product; its first region is what customers design. */
export function gridPageOf(product: ProductData): GridPage | undefined {
  if (!isPagedProduct(product)) return undefined;
  const layout = product.contentLayouts.find(
    ({ contentLayoutType }) => contentLayoutType === 'PAGE',
  );
  const region = layout?.designRegions[0];
  return layout && region && { layout, region };
}

/** Puts the grid on the page of another product, in the same proportions. */
export function withProduct(
  state: ComponentGroupEditorState,
  product: ProductData,
  previous?: ProductData,
): ComponentGroupEditorState {
  const page = gridPageOf(product);
  if (!page) return state;
  const regions = pairRegionDistinctions(
    previous && gridPageOf(previous)?.region.regionDistinctions,
    page.region.regionDistinctions,
  );
  const moved = [...state.nodes.values()]
    .filter((node) => !isStaticResourceNode(node))
    .map((node) => placedAt(node, remapPositionToRegions(regions, node.common)));
  const root = {
    id: GRID_PAGE_ID,
    custom: { type: 'component-group-editor' },
    common: {
      ...commonOf(state.nodes, GRID_PAGE_ID),
      position: xywhRectToCenterRect(page.region.region),
    },
  } as const;
  const nodes = new Map<string, GridNode>(
    [...moved, ...elementsOf(page)].map((node) => [node.id, node]),
  );
  nodes.set(root.id, root);
  return { ...state, nodes, productKey: product.key, selectedNodeIds: [] };
}

/** Opens a grid on the page for which it was designed. */
export function importedModel(
  model: CalendariumV2Configuration,
  product: ProductData,
): ComponentGroupEditorState {
  const page = gridPageOf(product);
  if (!page) throw new Error(`Couldn't get pageLayout/designRegion for product ${product.key}`);
  return withProduct(modelToStore(model, xywhRectToCenterRect(page.region.region)), product);
}

/** The pictures of the page itself, seen from the region. */
function elementsOf({ layout, region }: GridPage): GridNode[] {
  const { x, y } = region.region;
  const { backgroundResources, foregroundResources } = staticPageElementsToNodes(layout);
  return [...backgroundResources, ...foregroundResources].map((node) => {
    const { position } = node.common;
    const [centerX, centerY] = [MM(position.centerX - x), MM(position.centerY - y)];
    return placedAt(node, { ...position, centerX, centerY });
  });
}
