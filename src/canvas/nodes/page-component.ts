import type { PageNode } from '../document/manual-mode-node';
import type { NodeComponent } from '../scene/scene-node';
import { showNodes } from '../scene/show-nodes';

/** The elements below all others, the area that the customer designs, and the elements above it. */
export const pageComponent: NodeComponent<PageNode> = ({ scene, group, node }) => {
  showNodes(scene, group, () => {
    const { backgroundResources, userEditableArea, foregroundResources } = node().custom;
    return scene.nodesWithIds([...backgroundResources, userEditableArea, ...foregroundResources]);
  });
  return { draw: () => {} };
};
