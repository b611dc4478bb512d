import { computed } from '@angular/core';
import { isRaisedTextNode } from '../document/node-kinds';
import type { SceneTool } from '../scene/scene';
import { RaisedPrintMark } from './marks/raised-print-mark';
import { MARK_SIZE, showMark } from './marks/show-mark';

/** From the right edge of the page. */
const MARGIN = 8;
/** In pixels, between the mark and what stands beside it. */
const GAP = 8;

/** How much room the mark takes above the page, from its right edge on. */
export function raisedPrintMarkReach(pixelsPerMm: number): number {
  return GAP + MARK_SIZE + MARGIN * pixelsPerMm;
}

/** Tells customers that texts of a page are printed raised, and selects these when it is clicked. */
export function raisedPrintTool(onSelect: (textIds: readonly string[]) => void): SceneTool {
  return (scene) => ({
    kinds: ['page'],
    join(sceneNode) {
      const { group } = sceneNode;
      const raisedTexts = computed(() =>
        [...scene.sceneNodes().values()].filter(({ node }) => isRaisedTextNode(node())),
      );
      showMark(sceneNode, {
        component: RaisedPrintMark,
        data: { onSelect: () => onSelect(raisedTexts().map(({ id }) => id)) },
        isShown: () => raisedTexts().length > 0,
        place() {
          const { x, y, width } = group.getClientRect();
          return { x: x + width - MARGIN * group.getAbsoluteScale().x, y };
        },
      });
    },
  });
}
