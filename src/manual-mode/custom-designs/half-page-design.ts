import type { ManualModeNode, NodeMap } from '@/canvas/document/manual-mode-node';
import { nodesOfPageSide, pageAndAreaOf, regionForPosition } from '@/canvas/document/page-nodes';
import { Degree } from '@/core/geometry/units';
import { newUuid } from '@/core/values';
import { applyNodeChangesToArea } from '../document/node-changes';
import { movedBy } from '../document/node-changes';
import { withPageBackgrounds } from '../document/page-backgrounds/fit-page-backgrounds';
import {
  isPageBackground,
  type PageBackgroundData,
  type PageBackgroundNode,
  pageBackgroundsByPosition,
  whiteBackgroundCustom,
} from '../document/page-backgrounds/page-backgrounds';
import type { PageHalf } from '../smart-layout/page-sides';

/** Shows one half of a spread on both, so that a design made of it fits either. */
export function withHalfOnBothSides(nodes: NodeMap, pageId: string, side: PageHalf): NodeMap {
  const area = pageAndAreaOf(nodes, pageId)?.userEditableArea;
  const right = area && regionForPosition('Right', area);
  if (!right) return nodes;
  const behindBoth = pageBackgroundsByPosition(nodes, pageId).get('Full');
  const divided = behindBoth
    ? withPageBackgrounds(nodes, pageId, halvesOf(behindBoth), {
        pageRotation: Degree(0),
        sizes: new Map(),
      })
    : nodes;
  const otherSide = side === 'Left' ? 'Right' : 'Left';
  const distance = side === 'Left' ? right.x : -right.x;
  return applyNodeChangesToArea(divided, area.id, {
    deleted: nodesOfPageSide(divided, pageId, otherSide),
    upsert: nodesOfPageSide(divided, pageId, side).map((node) => ({
      ...onSide(movedBy(node, distance), otherSide),
      id: newUuid(),
    })),
  });
}

/** Half of a picture would look cut off; a plain color has no edges. */
function halvesOf({ custom }: PageBackgroundNode): readonly PageBackgroundData[] {
  return (['Left', 'Right'] as const).map((position) =>
    custom.type === 'background-color-resource'
      ? { ...custom, position }
      : whiteBackgroundCustom(position),
  );
}

function onSide(node: ManualModeNode, position: PageHalf): ManualModeNode {
  return isPageBackground(node) ? { ...node, custom: { ...node.custom, position } } : node;
}
