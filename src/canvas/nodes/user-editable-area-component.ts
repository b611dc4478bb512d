import { inDrawingOrder } from '../document/drawing-order';
import type { UserEditableAreaNode } from '../document/manual-mode-node';
import type { NodeComponent } from '../scene/scene-node';
import { showNodes } from '../scene/show-nodes';

/** All that the customer has placed. What sticks out of the area is cut off. */
export const userEditableAreaComponent: NodeComponent<UserEditableAreaNode> = (sceneNode) => {
  const { scene, group, node } = sceneNode;
  showNodes(scene, group, () => inDrawingOrder(scene.nodesWithIds(node().custom.resources)));
  return {
    draw({ custom }) {
      const { width, height } = custom.designRegion.region;
      group.clip({ x: 0, y: 0, width, height });
    },
  };
};
