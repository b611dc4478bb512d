import type { Shape } from 'konva/lib/Shape';
import { isAngleIn } from '@/core/geometry/geometry';
import { MM } from '@/core/geometry/units';
import type { SceneNode } from '../../scene/scene-node';
import { followDrag } from '../follow-drag';
import {
  boxAround,
  growthBy,
  type Placement,
  placementOf,
  type Side,
  stretchedBy,
} from './placement';
import { pointerAround, type SelectedNodes } from './selected-nodes';
import type { SnappingGuides } from './snapping-guides';

/** Lets customers pull at a side or a corner. All that is selected grows by the same factors. */
export function resizeByHandle(
  handle: Shape,
  side: Side,
  sceneNode: SceneNode,
  selected: SelectedNodes,
  guides: SnappingGuides,
): void {
  followDrag(handle, () => {
    const from = pointerAround(sceneNode);
    const start = placementOf(sceneNode.group);
    selected.begin();
    return {
      move() {
        const to = pointerAround(sceneNode);
        const factor = growthBy(start, side, { x: to.x - from.x, y: to.y - from.y });
        if (selected.nodes().length > 1) selected.show((each) => stretchedBy(each, side, factor));
        else {
          selected.show(() => snapped(stretchedBy(start, side, factor), side, sceneNode, guides));
        }
      },
      end() {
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

function snapped(
  placement: Placement,
  side: Side,
  sceneNode: SceneNode,
  guides: SnappingGuides,
): Placement {
  const { rotation } = placement;
  const box = boxAround(placement);
  const found = guides.snap([sceneNode], box, anchorName(side), rotation);
  if (found === box) return placement;
  const { centerX, centerY, width, height } = found;
  const [across, along] = isAngleIn(rotation, [90, 270]) ? [height, width] : [width, height];
  return {
    rotation,
    position: {
      centerX: MM(centerX),
      centerY: MM(centerY),
      width: MM(across),
      height: MM(along),
    },
  };
}

/** Such as "top-left" or "middle-right". */
function anchorName({ x, y }: Side): string {
  const row = { '-1': 'top', '0': 'middle', '1': 'bottom' }[`${y}`];
  const column = { '-1': 'left', '0': 'center', '1': 'right' }[`${x}`];
  return `${row}-${column}`;
}
