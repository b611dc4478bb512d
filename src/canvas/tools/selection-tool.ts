import type { Signal } from '@angular/core';
import type { SceneTool } from '../scene/scene';
import type { AnyNode } from '../scene/scene-node';
import { keepsSelection, type PointerEvent } from './pointer-event';
import { widenTarget } from './target-size';

export type SelectionChange =
  /** The new selection, in its order. */
  | { readonly type: 'set'; readonly selectedNodes: readonly string[] }
  /** A node that comes to the selection, or leaves it. */
  | { readonly type: 'toggle'; readonly nodeId: string };

export interface NodeClick {
  readonly targetNode: AnyNode;
  readonly selectionChangeBlocked: boolean;
}

export interface SelectionOptions {
  readonly kinds: readonly string[];
  readonly selectedNodeIds: Signal<readonly string[]>;
  readonly isSelectionChangeAllowed: Signal<boolean>;
  /** Nodes that are nothing but paper to the customer. Who clicks there means none. */
  readonly isPaper?: (node: AnyNode) => boolean;
  readonly onSelectionChange: (change: SelectionChange) => void;
  /** Comes before the change, and also when there will be none. */
  readonly onNodeClick?: (click: NodeClick) => void;
}

const SECONDARY_BUTTON = 2;

/** Selects what is clicked or tapped. Beside all nodes, nothing is selected any more. */
export function selectionTool(options: SelectionOptions): SceneTool {
  const { kinds, selectedNodeIds, isSelectionChangeAllowed, onSelectionChange } = options;
  return ({ stage }) => {
    stage.on('click tap', ({ evt }: PointerEvent) => {
      if (isSecondary(evt) || keepsSelection(evt)) return;
      onSelectionChange({ type: 'set', selectedNodes: [] });
    });
    return {
      kinds,
      join({ group, node }) {
        widenTarget(group);
        group.on('click tap contextmenu', (event: PointerEvent) => {
          if (options.isPaper?.(node())) return;
          event.cancelBubble = true;
          // The menu itself is told on every system, the click before it only on some.
          if (event.type !== 'contextmenu' && isSecondary(event.evt)) return;
          const targetNode = node();
          const isAllowed = isSelectionChangeAllowed() && targetNode.common.selectable;
          options.onNodeClick?.({ targetNode, selectionChangeBlocked: !isAllowed });
          if (isAllowed) onSelectionChange(changeBy(event.evt, targetNode.id, selectedNodeIds()));
        });
      },
    };
  };
}

function changeBy(
  event: MouseEvent | TouchEvent,
  id: string,
  selected: readonly string[],
): SelectionChange {
  if (isSecondary(event) && selected.length > 1 && selected.includes(id)) {
    return { type: 'set', selectedNodes: [id, ...selected.filter((each) => each !== id)] };
  }
  if (keepsSelection(event)) return { type: 'toggle', nodeId: id };
  return { type: 'set', selectedNodes: [id] };
}

function isSecondary(event: MouseEvent | TouchEvent): boolean {
  return 'button' in event && event.button === SECONDARY_BUTTON;
}
