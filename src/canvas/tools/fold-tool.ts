import { computed, effect } from '@angular/core';
import { Shape } from 'konva/lib/Shape';
import { drawFolds, type FoldShade, foldShadesOf } from '@/rendering/pages/fold-shading';
import { isPageNode, isUserEditableAreaNode } from '../document/node-kinds';
import { Z_INDEX } from '../scene/node-group';
import type { SceneTool } from '../scene/scene';

/** Shows where the pages of a book bend. For screens only: nobody prints a fold. */
export const foldTool: SceneTool = ({ nodes }) => ({
  kinds: ['page'],
  join(sceneNode) {
    const { group, node } = sceneNode;
    const region = computed(() => {
      const page = node();
      const area = isPageNode(page) ? nodes().get(page.custom.userEditableArea) : undefined;
      return area && isUserEditableAreaNode(area) ? area.custom.designRegion : undefined;
    });
    let shades: readonly FoldShade[] = [];
    const folds = new Shape({
      listening: false,
      sceneFunc: ({ _context }) => drawFolds(_context, shades, group.height()),
    });
    folds.setAttr(Z_INDEX, Number.MAX_SAFE_INTEGER);
    group.add(folds);
    effect(() => {
      const shown = region();
      shades = shown ? foldShadesOf(shown) : [];
      sceneNode.requestDraw();
    });
  },
});
