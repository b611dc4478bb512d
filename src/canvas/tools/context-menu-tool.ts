import type { KonvaEventObject } from 'konva/lib/Node';
import type { Point } from '@/core/geometry/geometry';
import type { MM } from '@/core/geometry/units';
import type { SceneTool } from '../scene/scene';
import type { AnyNode } from '../scene/scene-node';
import { areaGroup, placeOnArea } from './place-on-page';

export interface ContextMenuOptions {
  readonly kinds: readonly string[];
  /** The place is that on the area which customers design. */
  readonly onContextMenu: (event: MouseEvent, place: Point<MM>, node: AnyNode) => void;
}

/** Tells that a customer asks what can be done with something. */
export function contextMenuTool({ kinds, onContextMenu }: ContextMenuOptions): SceneTool {
  return (scene) => ({
    kinds,
    join({ group, node }) {
      group.on('contextmenu', (event: KonvaEventObject<MouseEvent>) => {
        event.cancelBubble = true;
        const area = areaGroup(scene);
        if (area) onContextMenu(event.evt, placeOnArea(event.evt, area, scene), node());
      });
    },
  });
}
