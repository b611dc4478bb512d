import { Rect } from 'konva/lib/shapes/Rect';
import type { BackgroundColorNode } from '../document/manual-mode-node';
import type { NodeComponent } from '../scene/scene-node';

export const backgroundColorComponent: NodeComponent<BackgroundColorNode> = ({ group }) => {
  const rect = new Rect();
  group.add(rect);
  return {
    draw({ custom: { color, opacity } }) {
      rect.setAttrs({ ...group.size(), fill: color, opacity });
    },
  };
};
