import type { Group } from 'konva/lib/Group';
import type { Point } from '@/core/geometry/geometry';
import { MM } from '@/core/geometry/units';
import { isUserEditableAreaNode } from '../document/node-kinds';
import type { Scene } from '../scene/scene';

export type PointerPlace = Pick<MouseEvent, 'clientX' | 'clientY'>;

/** What customers design of the shown page. */
export function areaGroup(scene: Scene): Group | undefined {
  return [...scene.sceneNodes().values()].find(({ node }) => isUserEditableAreaNode(node()))?.group;
}

/** In millimetres. */
export function placeOnArea(event: PointerPlace, area: Group, scene: Scene): Point<MM> {
  const { x, y } = area.getAbsoluteTransform().copy().invert().point(placeOnStage(event, scene));
  return { x: MM(x), y: MM(y) };
}

export function placeOnStage({ clientX, clientY }: PointerPlace, { stage }: Scene): Point {
  const { x, y } = stage.container().getBoundingClientRect();
  return { x: clientX - x, y: clientY - y };
}
