import { inDrawingOrder } from '@/canvas/document/drawing-order';
import type {
  ManualModeNode,
  NodeCommon,
  NodeMap,
  PageNode,
  StaticResourceNode,
  UserEditableAreaNode,
} from '@/canvas/document/manual-mode-node';
import { areaChildren, type PageAndArea } from '@/canvas/document/page-nodes';
import type { CenterRect } from '@/core/geometry/geometry';
import { xywhRectToCenterRect } from '@/core/geometry/rectangles';
import { Degree, type MM } from '@/core/geometry/units';
import { newUuid } from '@/core/values';
import type { StoredPage } from '@/model/project/stored-project';
import type { ContentLayout, DesignRegion, PageElement } from '@/products/catalogue/page-geometry';
import type { LabelledContentArea } from '@/products/catalogue/page-labels';
import { ABOVE_ALL, BELOW_ALL, UNCHANGEABLE } from './placement-mapping';
import { withUnknownFields } from './unknown-fields';

export const pageNodeMapper = {
  toManualMode(
    page: Pick<StoredPage, 'pageId' | 'layoutRegionSetId'>,
    { contentArea, contentLayout, pageLabels }: LabelledContentArea,
    area: UserEditableAreaNode,
    elements: PageElementNodes,
  ): PageNode {
    return {
      id: page.pageId ?? newUuid(),
      common: fixedAt(xywhRectToCenterRect(contentLayout.bounds)),
      custom: {
        type: 'page',
        contentArea,
        fallbackPageLabels: pageLabels,
        backgroundResources: elements.backgroundResources.map(({ id }) => id),
        foregroundResources: elements.foregroundResources.map(({ id }) => id),
        userEditableArea: area.id,
        layoutRegionSetId: page.layoutRegionSetId,
      },
    };
  },

  toBackend({ page, userEditableArea }: PageAndArea, nodes: NodeMap): StoredPage {
    const children = inDrawingOrder(areaChildren(nodes, userEditableArea.id));
    return {
      ...page.unknownFields?.page,
      pageId: page.id,
      designRegionId: userEditableArea.custom.designRegion.id,
      layoutRegionSetId: page.custom.layoutRegionSetId,
      layoutStyles: [],
      resources: children.toSorted((a, b) => a.common.zIndex - b.common.zIndex).map(({ id }) => id),
    };
  },
};

const userEditableAreaNodeMapper = {
  toManualMode(designRegion: DesignRegion, resources: readonly string[]): UserEditableAreaNode {
    return {
      id: newUuid(),
      common: fixedAt(xywhRectToCenterRect(designRegion.region)),
      custom: { type: 'user-editable-area', designRegion, resources },
    };
  },
};

/** The fixed elements below and above all that a customer places on a page. */
export interface PageElementNodes {
  readonly backgroundResources: readonly StaticResourceNode[];
  readonly foregroundResources: readonly StaticResourceNode[];
}

export function staticPageElementsToNodes({
  backgroundPageElements,
  foregroundPageElements,
}: Pick<ContentLayout, 'backgroundPageElements' | 'foregroundPageElements'>): PageElementNodes {
  const toNodes = (elements: readonly PageElement[], zIndex: number) =>
    elements.map((staticPageElement): StaticResourceNode => {
      const { rotation, ...position } = staticPageElement.position;
      return {
        id: newUuid(),
        common: { ...fixedAt(position, Degree(rotation)), zIndex },
        custom: { type: 'static-resource', staticPageElement },
      };
    });
  return {
    backgroundResources: toNodes(backgroundPageElements, BELOW_ALL),
    foregroundResources: toNodes(foregroundPageElements, ABOVE_ALL),
  };
}

export interface PageParts {
  readonly page: StoredPage;
  readonly content: LabelledContentArea;
  readonly designRegion: DesignRegion;
  /** What the customer has placed there. */
  readonly children: readonly ManualModeNode[];
}

/** The page comes first, and what lies on it last. */
export function newPageWithChildren({
  page,
  content,
  designRegion,
  children,
}: PageParts): [PageNode, ...ManualModeNode[]] {
  const ids = children.map(({ id }) => id);
  const area = userEditableAreaNodeMapper.toManualMode(designRegion, ids);
  const elements = staticPageElementsToNodes(content.contentLayout);
  const { backgroundResources, foregroundResources } = elements;
  const pageNode = pageNodeMapper.toManualMode(page, content, area, elements);
  return [
    withUnknownFields(pageNode, { page }),
    area,
    ...backgroundResources,
    ...foregroundResources,
    ...children,
  ];
}

export function fixedAt(position: CenterRect<MM>, rotation = Degree(0)): NodeCommon {
  return { position, rotation, modificationFlags: UNCHANGEABLE, zIndex: 0, selectable: false };
}
