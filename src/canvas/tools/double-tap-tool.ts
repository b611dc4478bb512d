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

/** Opens what customers tap or click twice. */
export function doubleTapTool({ kinds, onDoubleTap, isSelected }: DoubleTapOptions): SceneTool {
  return () => ({
    kinds,
    join({ group, node }) {
      group.on('dblclick', ({ evt }: PointerEvent) => {
        if (!('button' in evt) || evt.button === PRIMARY_BUTTON) onDoubleTap(node());
      });
      group.on(isSelected ? 'tap' : 'dbltap', () => {
        if (isSelected?.(node().id) ?? true) onDoubleTap(node());
      });
    },
  });
}
