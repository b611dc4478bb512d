import type {
  BackgroundColorData,
  BackgroundImageData,
  ManualModeNode,
  NodeMap,
  PhotoData,
} from '@/canvas/document/manual-mode-node';
import { isPageBackgroundNode } from '@/canvas/document/node-kinds';
import { pageChildren, type PageOrHalf } from '@/canvas/document/page-nodes';
import type { Size } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import { uniqueByToMap } from '@/core/util/arrays';
import { hasFramePlacement } from '@/products/catalogue/project-resources';
import type { PredefinedLayout } from '@/projects/predefined-layouts/predefined-layout-service';
import {
  backgroundColorNodeMapper,
  backgroundImageNodeMapper,
} from '../mapping/design-node-mappers';
import { placeholderNodeMapper } from '../mapping/photo-node-mappers';

/** What a page or one of its halves has behind all else: a colour, a picture or a photo. */
export type PageBackgroundData = BackgroundColorData | BackgroundImageData | PhotoData;
export type PageBackgroundNode = ManualModeNode<PageBackgroundData>;

/** The sizes of the pictures, by the ids of their bundles and of photos. */
export type BackgroundSizes = ReadonlyMap<string, Size<PX>>;

export function isPageBackground(node: ManualModeNode): node is PageBackgroundNode {
  return isPageBackgroundNode(node);
}

export function pageBackgroundNodes(nodes: NodeMap, pageId: string): PageBackgroundNode[] {
  return pageChildren(nodes, pageId).filter(isPageBackground);
}

export function pageBackgroundsByPosition(
  nodes: NodeMap,
  pageId: string,
): ReadonlyMap<PageOrHalf | undefined, PageBackgroundNode> {
  return uniqueByToMap(pageBackgroundNodes(nodes, pageId), ({ custom }) => custom.position);
}

export function whiteBackgroundCustom(position: PageOrHalf): BackgroundColorData {
  return { type: 'background-color-resource', color: '#ffffff', position, opacity: 1 };
}

export function hasNonWhitePageBackground(node: ManualModeNode): boolean {
  const { custom } = node;
  if (custom.type === 'background-color-resource') return custom.color.toLowerCase() !== '#ffffff';
  return isPageBackground(node);
}

/** The backgrounds that a layout brings along. */
export function backgroundResourcesOfLayout({
  pageResources,
  resources,
}: Pick<PredefinedLayout, 'pageResources' | 'resources'>): PageBackgroundNode[] {
  const resourcesById = uniqueByToMap(resources, ({ id }) => id);
  return pageResources
    .filter(hasFramePlacement)
    .flatMap((pageResource): PageBackgroundNode | PageBackgroundNode[] => {
      const resource = resourcesById.get(pageResource.resourceId);
      switch (resource?.type) {
        case 'backgroundProjectResource':
          return backgroundImageNodeMapper.toManualMode(pageResource, resource);
        case 'colorPageBackgroundProjectResource':
          return backgroundColorNodeMapper.toManualMode(pageResource, resource);
        case 'placeHolderProjectResource':
          return [placeholderNodeMapper.toManualMode(pageResource, 0)].filter(isPageBackground);
        default:
          return [];
      }
    });
}

/** Whether they show the same, on whichever side and however it is cropped. */
export function backgroundsEqual(a: PageBackgroundData, b: PageBackgroundData): boolean {
  return a.type === b.type && contentOf(a) === contentOf(b);
}

function contentOf(background: PageBackgroundData): string | undefined {
  switch (background.type) {
    case 'background-color-resource':
      return background.color;
    case 'background-image-resource':
      return background.bundleId;
    case 'photo-resource':
      return background.projectPageResource.resourceId;
  }
}
