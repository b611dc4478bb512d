import type { ManualModeNode, NodeMap, PhotoNode } from '@/canvas/document/manual-mode-node';
import { isRichTextNode, isUserEditableAreaNode } from '@/canvas/document/node-kinds';
import { areaChildren } from '@/canvas/document/page-nodes';
import { centerRectToCornerRect, rectIntersection } from '@/core/geometry/rectangles';
import { bringToFront } from '../actions/arrange/stacking';

/** Brings texts above the photos that would hide them in their new places. */
export function uncoveredTexts(nodes: NodeMap, photos: readonly PhotoNode[]): ManualModeNode[] {
  const photoIds = new Set(photos.map(({ id }) => id));
  return [...nodes.values()]
    .filter(isUserEditableAreaNode)
    .filter(({ custom }) => custom.resources.some((id) => photoIds.has(id)))
    .flatMap((area) => {
      const children = areaChildren(nodes, area.id);
      const moved = children.filter(({ id }) => photoIds.has(id));
      const covered = children
        .filter(isRichTextNode)
        .filter((text) => moved.some((photo) => covers(photo, text)));
      return bringToFront(
        children,
        covered.map(({ id }) => id),
      );
    });
}

function covers({ common: photo }: ManualModeNode, { common: text }: ManualModeNode): boolean {
  const [above, below] = [photo, text].map(({ position }) => centerRectToCornerRect(position));
  return photo.zIndex >= text.zIndex && !!above && !!below && !!rectIntersection(above, below);
}
