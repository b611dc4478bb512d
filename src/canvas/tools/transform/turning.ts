import type { Shape } from 'konva/lib/Shape';
import type { Point } from '@/core/geometry/geometry';
import { Degree, Radian } from '@/core/geometry/units';
import type { SceneNode } from '../../scene/scene-node';
import { followDrag } from '../follow-drag';
import { type Placement, placementOf, toNearQuarterTurn, turnedBy } from './placement';
import { pointerAround, type SelectedNodes } from './selected-nodes';
import type { SnappingGuides } from './snapping-guides';

/** Lets customers turn a node about its centre. All that is selected turns by the same angle. */
export function turnByHandle(
  handle: Shape,
  sceneNode: SceneNode,
  selected: SelectedNodes,
  guides: SnappingGuides,
): void {
  followDrag(handle, () => {
    const start = placementOf(sceneNode.group);
    const from = angleOf(pointerAround(sceneNode), start);
    selected.begin();
    return {
      move() {
        const angle = start.rotation + angleOf(pointerAround(sceneNode), start) - from;
        const turned = guides.isActive() ? toNearQuarterTurn(angle) : angle;
        selected.show((each) => turnedBy(each, turned - start.rotation));
      },
      end: () => void selected.end(),
      giveUp: () => selected.giveUp(),
    };
  });
}

function angleOf({ x, y }: Point, { position }: Placement): Degree {
  return Degree.fromRadian(Radian(Math.atan2(y - position.centerY, x - position.centerX)));
}
