import { DestroyRef, inject } from '@angular/core';
import type { Group } from 'konva/lib/Group';
import type { Point } from '@/core/geometry/geometry';
import type { MM } from '@/core/geometry/units';
import type { DndData, DndDropEvent, DndOverEvent } from '@/ui/drag-drop/dnd-event';
import { DndRegistry } from '@/ui/drag-drop/dnd-registry';
import type { PhotoNode } from '../document/manual-mode-node';
import { isFramePhotoNode } from '../document/node-kinds';
import type { Scene, SceneTool } from '../scene/scene';
import { areaGroup, placeOnArea, placeOnStage, type PointerPlace } from './place-on-page';

export interface PageDrop {
  readonly data: DndData;
  /** In the millimetres of the area that the customer designs. */
  readonly position: Point<MM>;
  /** The frame on which it was dropped. */
  readonly frame: PhotoNode | undefined;
}

export interface DropOptions {
  /** The kinds of data that a page takes. */
  readonly types: readonly string[];
  readonly onDrop: (drop: PageDrop) => void;
}

/** Lets customers drop photos and all else from the galleries where they want it on the page. */
export function dropTool({ types, onDrop }: DropOptions): SceneTool {
  return (scene) => {
    const dataOf = (event: DndOverEvent | DndDropEvent) =>
      types.flatMap((type) => event.getData(type) ?? []);
    const unregister = inject(DndRegistry).register({
      element: scene.stage.container(),
      onDndEnter: () => {},
      onDndLeave: () => {},
      onDndOver(event) {
        const isWelcome = dataOf(event).length > 0 && positionOf(event, scene) !== undefined;
        if (isWelcome) event.preventDefault();
        event.setDropEffect(isWelcome ? 'move' : 'none');
      },
      onDndDrop(event) {
        const position = positionOf(event, scene);
        const frame = frameUnder(event, scene);
        if (position) for (const data of dataOf(event)) onDrop({ data, position, frame });
      },
    });
    inject(DestroyRef).onDestroy(unregister);
    return undefined;
  };
}

/** Nothing beside the area. */
function positionOf(event: PointerPlace, scene: Scene): Point<MM> | undefined {
  const area = areaGroup(scene);
  if (!area) return undefined;
  const { x, y } = placeOnArea(event, area, scene);
  const isInside = x >= 0 && y >= 0 && x <= area.width() && y <= area.height();
  return isInside ? { x, y } : undefined;
}

/** Only where nothing else lies over it. */
function frameUnder(event: PointerPlace, scene: Scene): PhotoNode | undefined {
  const sceneNodes = scene.sceneNodes();
  const shape = scene.layer.getIntersection(placeOnStage(event, scene));
  const group = shape?.findAncestor((each: Group) => sceneNodes.has(each.id()));
  const node = group && sceneNodes.get(group.id())?.node();
  return node && isFramePhotoNode(node) ? node : undefined;
}
