import type { SceneNode } from '../../scene/scene-node';
import { followDrag } from '../follow-drag';
import { boxAroundAll, movedBy } from './placement';
import { pointerAround, type SelectedNodes } from './selected-nodes';
import type { SnappingGuides } from './snapping-guides';

/** Lets customers drag a selected node, and with it all that is selected. */
export function moveByDrag(
  sceneNode: SceneNode,
  selected: SelectedNodes,
  guides: SnappingGuides,
  onSnapped: (messages: readonly string[]) => void,
): void {
  followDrag(sceneNode.group, () => {
    const from = pointerAround(sceneNode);
    const box = boxAroundAll(selected.begin());
    return {
      move() {
        const to = pointerAround(sceneNode);
        const centerX = box.centerX + to.x - from.x;
        const centerY = box.centerY + to.y - from.y;
        const snapped = guides.snap(selected.nodes(), { ...box, centerX, centerY });
        const way = { x: snapped.centerX - box.centerX, y: snapped.centerY - box.centerY };
        selected.show((start) => movedBy(start, way));
      },
      end() {
        onSnapped(guides.messages());
        guides.clear();
        void selected.end();
      },
      giveUp() {
        guides.clear();
        selected.giveUp();
      },
    };
  });
}
