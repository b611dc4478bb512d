import type { NodeCommon, NodeMap, PhotoData } from '@/canvas/document/manual-mode-node';
import { isPhotoNode } from '@/canvas/document/node-kinds';
import {
  areaChildren,
  pageAndAreaOf,
  pageNodeById,
  type PageOrHalf,
  regionForPosition,
} from '@/canvas/document/page-nodes';
import { frameAspectRatio } from '@/canvas/document/photo-fit';
import type { AspectRatio } from '@/core/geometry/aspect-ratio';
import { rotatedBoundingSize, type XywhRect } from '@/core/geometry/geometry';
import { xywhRectToCenterRect } from '@/core/geometry/rectangles';
import { Degree, type MM, Radian } from '@/core/geometry/units';
import { isDefined, newUuid } from '@/core/values';
import { BELOW_ALL, UNCHANGEABLE } from '../mapping/placement-mapping';
import { applyNodeChangesToArea } from '../node-changes';
import { fitBackgroundImageTransform, type MovedFromFull } from './background-image-fit';
import {
  type BackgroundSizes,
  type PageBackgroundData,
  type PageBackgroundNode,
  pageBackgroundNodes,
  pageBackgroundsByPosition,
  whiteBackgroundCustom,
} from './page-backgrounds';

/** What the backgrounds of a page depend on beside the page. */
export interface FittingContext {
  readonly pageRotation: Degree;
  readonly sizes: BackgroundSizes;
}

interface PageContext extends FittingContext {
  /** Of what holds the photos now, which may come behind the page or get another place there. */
  readonly shapes?: ReadonlyMap<PhotoData['projectPageResource'], AspectRatio>;
}

export interface FittedBackgrounds {
  readonly deleted: readonly PageBackgroundNode[];
  readonly upsert: readonly PageBackgroundNode[];
}

/**
 * Gives a page new backgrounds, each as large as its part of the page. Without any the page keeps
 * its own, which are fitted anew.
 */
export function fitPageBackgrounds(
  wanted: readonly PageBackgroundData[],
  nodes: NodeMap,
  pageId: string,
  context: FittingContext,
): FittedBackgrounds {
  const page = pageAndAreaOf(nodes, pageId);
  if (!page) return { deleted: [], upsert: [] };
  const deleted = pageBackgroundNodes(nodes, pageId);
  const backgrounds = wanted.length > 0 ? wanted : deleted.map(({ custom }) => custom);
  const shapes = new Map(
    areaChildren(nodes, page.userEditableArea.id)
      .filter(isPhotoNode)
      .map(({ common, custom }) => [
        custom.projectPageResource,
        frameAspectRatio(common.position, custom.borderStyle),
      ]),
  );
  const { full, left, right } = backgroundNodesForRegions(backgrounds, nodes, pageId, {
    ...context,
    shapes,
  });
  return { deleted, upsert: [full, left, right].filter(isDefined) };
}

/** Changes the backgrounds of a page whose parts stay as they are. */
export function withPageBackgrounds(
  nodes: NodeMap,
  pageId: string,
  wanted: readonly PageBackgroundData[],
  context: FittingContext,
): NodeMap {
  const areaId = pageNodeById(nodes, pageId)?.custom.userEditableArea ?? '';
  const all = [...wanted, ...whiteHalves(nodes, pageId, wanted)];
  return applyNodeChangesToArea(nodes, areaId, fitPageBackgrounds(all, nodes, pageId, context));
}

/** A half without a background does not take that of the other half when this one changes. */
function whiteHalves(
  nodes: NodeMap,
  pageId: string,
  wanted: readonly PageBackgroundData[],
): readonly PageBackgroundData[] {
  const present = pageBackgroundsByPosition(nodes, pageId);
  if (present.has('Full') || wanted.some(({ position }) => position === 'Full')) return [];
  const sides = ['Left', 'Right'] as const;
  return sides.filter((side) => !present.has(side)).map(whiteBackgroundCustom);
}

interface BackgroundsOfRegions {
  readonly full?: PageBackgroundNode | undefined;
  readonly left?: PageBackgroundNode | undefined;
  readonly right?: PageBackgroundNode | undefined;
}

/** One for the whole page where that is asked for and possible, else one for each half. */
function backgroundNodesForRegions(
  backgrounds: readonly PageBackgroundData[],
  nodes: NodeMap,
  pageId: string,
  context: PageContext,
): BackgroundsOfRegions {
  const area = pageAndAreaOf(nodes, pageId)?.userEditableArea;
  if (!area) return {};
  const fullRegion = regionForPosition('Full', area);
  const full = backgrounds.find(({ position }) => position === 'Full');
  if (full && fullRegion) return { full: backgroundNodeForRegion(full, fullRegion, context) };

  const present = pageBackgroundsByPosition(nodes, pageId);
  const newHalf = (side: PageOrHalf, otherSide: PageOrHalf) => {
    const region = regionForPosition(side, area);
    if (!region) return undefined;
    const own = backgrounds.find(({ position }) => position === side);
    if (own) return backgroundNodeForRegion(own, region, context);
    const whole = full ?? present.get('Full')?.custom;
    const taken = whole ?? (present.get(side) ?? present.get(otherSide))?.custom;
    const half = { ...(taken ?? whiteBackgroundCustom(side)), position: side };
    const moved = whole && fullRegion && { fullRegion };
    return backgroundNodeForRegion(half, region, context, moved);
  };
  const [left, right] = [newHalf('Left', 'Right'), newHalf('Right', 'Left')];
  if (left || right || !fullRegion) return { left, right };
  return { full: backgroundNodeForRegion(whiteBackgroundCustom('Full'), fullRegion, context) };
}

export function backgroundNodeForRegion(
  background: PageBackgroundData,
  region: XywhRect<MM>,
  { pageRotation, sizes, shapes }: PageContext,
  moved?: MovedFromFull,
): PageBackgroundNode {
  const rotation = Degree(0 - pageRotation);
  const common: NodeCommon = {
    position: {
      ...xywhRectToCenterRect(region),
      ...rotatedBoundingSize(region, Radian.fromDegree(rotation)),
    },
    rotation,
    modificationFlags: UNCHANGEABLE,
    zIndex: BELOW_ALL,
    selectable: true,
  };
  const shape =
    background.type === 'photo-resource' ? shapes?.get(background.projectPageResource) : undefined;
  const custom = fitBackgroundImageTransform(background, common, sizes, moved, shape);
  return { id: newUuid(), common, custom };
}
