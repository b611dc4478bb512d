import { Konva } from 'konva/lib/Global';
import type { SceneTool } from '../scene/scene';
import type { AnyNode } from '../scene/scene-node';
import type { PointerEvent } from './pointer-event';

export interface DoubleTapOptions {
  readonly kinds: readonly string[];
  /** The node has been selected by the first tap. */
  readonly onDoubleTap: (node: AnyNode) => void;
  /** Where it is given, fingers open what they find selected, however long ago that was. */
  readonly isSelected?: (nodeId: string) => boolean;
}

const PRIMARY_BUTTON = 0;

/** Opens what customers tap or click twice, also where the first time has brought a handle there. */
export function doubleTapTool({ kinds, onDoubleTap, isSelected }: DoubleTapOptions): SceneTool {
  return ({ stage }) => {
    /** What the finger has selected by resting on it, which was no tap before this one. */
    let selectedByRest: string | undefined;
    const forget = (): void => (selectedByRest = undefined);
    stage.container().addEventListener('touchstart', forget, { capture: true, passive: true });
    return {
      kinds,
      join({ group, node }) {
        let lastTime = -Infinity;
        group.on('contextmenu', () => {
          const { id } = node();
          if (!isSelected?.(id)) selectedByRest = id;
        });
        group.on('click tap', ({ type, evt }: PointerEvent) => {
          if ('button' in evt && evt.button !== PRIMARY_BUTTON) return;
          const isSecond = evt.timeStamp - lastTime < Konva.dblClickWindow;
          lastTime = isSecond ? -Infinity : evt.timeStamp;
          const { id } = node();
          const wasSelected = isSelected?.(id) && id !== selectedByRest;
          if (type === 'tap' && isSelected ? wasSelected : isSecond) onDoubleTap(node());
        });
      },
    };
  };
}
