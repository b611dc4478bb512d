import { mapValues } from 'es-toolkit';
import type {
  ManualModeNode,
  NodeMap,
  PageNode,
  UserEditableAreaNode,
} from '@/canvas/document/manual-mode-node';
import { isFramePhotoNode, isRichTextNode } from '@/canvas/document/node-kinds';
import {
  areaChildren,
  isCoverPage,
  pageAndAreaOf,
  splitAreaNodesBySide,
} from '@/canvas/document/page-nodes';
import { hasSingleElement } from '@/core/util/arrays';
import { SpaceBetweenImages } from '@/model/design-settings';
import { isBookProduct, isCalendarProduct } from '@/model/project/product';
import type { RegionDistinction } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import type { FeatureData, SmartLayoutSetting } from '../document/metadata';
import type { ManualModeDocument } from '../document/state';
import type { PageHalf } from './page-sides';

/** A side of a page whose photos can be laid out by themselves. */
export interface SmartLayoutPlacement {
  readonly pageId: string;
  readonly regionDistinctionId: string;
  readonly placement: PageHalf;
}

export type SmartLayoutSettings = NonNullable<FeatureData['smartLayout']>;

type Product = Pick<ProductData, 'type'>;

/** Two photos have too few other places. */
const FEWEST_TO_SHUFFLE = 3;

export function newSmartLayoutSetting(
  regionDistinctionType: SmartLayoutSetting['regionDistinctionType'],
  enabled: boolean,
): SmartLayoutSetting {
  const spaceBetweenImages = SpaceBetweenImages.small;
  return { regionDistinctionType, enabled, spaceBetweenImages, forceApply: false };
}

/** Both halves of a spread, the single page of a calendar, and no cover. */
export function getSmartLayoutPlacements(
  product: Product,
  page: PageNode,
  regionDistinctions: readonly RegionDistinction[] = [],
): SmartLayoutPlacement[] {
  if (isCoverPage(page)) return [];
  const placementAt = ({ id }: RegionDistinction, placement: PageHalf) => ({
    pageId: page.id,
    regionDistinctionId: id,
    placement,
  });
  if (isCalendarProduct(product) && hasSingleElement(regionDistinctions)) {
    return [placementAt(regionDistinctions[0], 'Left')];
  }
  if (!isBookProduct(product)) return [];
  return regionDistinctions.flatMap((distinction) => {
    const { position } = distinction;
    return position === 'Left' || position === 'Right' ? [placementAt(distinction, position)] : [];
  });
}

/** The sides of a page that could look quite different with the same photos. */
export function sidesToShuffle(
  nodes: NodeMap,
  area: UserEditableAreaNode,
  isSpread: boolean,
): readonly PageHalf[] {
  const isLarge = (side: readonly ManualModeNode[]) =>
    side.filter(isFramePhotoNode).length >= FEWEST_TO_SHUFFLE;
  if (!isSpread) return isLarge(areaChildren(nodes, area.id)) ? ['Left', 'Right'] : [];
  const { nodesLeft, nodesRight } = splitAreaNodesBySide(nodes, area);
  return [
    ...(isLarge(nodesLeft) ? ['Left' as const] : []),
    ...(isLarge(nodesRight) ? ['Right' as const] : []),
  ];
}

/** New settings for all sides of the pages. */
export function initializeSmartLayoutPageSettings(
  pageIds: readonly string[],
  nodes: NodeMap,
  product: Product,
  isEnabled: (placement: SmartLayoutPlacement) => boolean,
): SmartLayoutSettings {
  const entries = pageIds.flatMap((id) => {
    const found = pageAndAreaOf(nodes, id);
    const distinctions = found?.userEditableArea.custom.designRegion.regionDistinctions;
    if (!distinctions) return [];
    const settings = getSmartLayoutPlacements(product, found.page, distinctions).map((placement) =>
      newSmartLayoutSetting(placement.placement, isEnabled(placement)),
    );
    return [[id, settings] as const];
  });
  return Object.fromEntries(entries);
}

/** Customers who move photos by hand switch their page off, and mean no other. */
export function areNewPagesLaidOut(settings: SmartLayoutSettings = {}): boolean {
  const others = Object.values(settings).flat();
  return others.length === 0 || others.some(({ enabled }) => enabled);
}

/** Where a page has become a spread, its new half goes on as the other one. */
export function withSettingsOfNewHalves(
  before: NodeMap,
  { nodes, app }: ManualModeDocument,
  product: Product,
): ManualModeDocument {
  const { featureData } = app.metadata;
  const known = featureData.smartLayout;
  if (!known) return { nodes, app };
  const [then, now] = [before, nodes].map((map) =>
    initializeSmartLayoutPageSettings(app.pages, map, product, ({ pageId }) =>
      Boolean(known[pageId]?.[0]?.enabled),
    ),
  );
  const smartLayout = mapValues(known, (settings, page) => {
    const present = [...settings, ...(then?.[page] ?? [])].map(sideOf);
    const added = now?.[page]?.filter((setting) => !present.includes(sideOf(setting))) ?? [];
    return added.length > 0 ? [...settings, ...added] : settings;
  });
  const metadata = { ...app.metadata, featureData: { ...featureData, smartLayout } };
  return { nodes, app: { ...app, metadata } };
}

const sideOf = ({ regionDistinctionType }: SmartLayoutSetting) => regionDistinctionType;

/** Whether nothing that the automatic mode has placed there would be torn apart. */
export function canLayOutConvertedSide(
  nodes: NodeMap,
): (placement: SmartLayoutPlacement) => boolean {
  return ({ pageId, placement }) => {
    const area = pageAndAreaOf(nodes, pageId)?.userEditableArea;
    if (!area) return false;
    const { region, regionDistinctions = [] } = area.custom.designRegion;
    const isOnSide = ({ common }: ManualModeNode) =>
      hasSingleElement(regionDistinctions) ||
      common.position.centerX < region.width / 2 === (placement === 'Left');
    return !areaChildren(nodes, area.id).some((node) =>
      isFramePhotoNode(node)
        ? node.custom.wasDoublePageImageInAutomaticMode ||
          (node.custom.wasSinglePageImageInAutomaticMode && isOnSide(node))
        : isRichTextNode(node) && isOnSide(node),
    );
  };
}
