import { computed, inject, signal } from '@angular/core';
import type { ScrollSurface } from '@/canvas/scene/manual-mode-canvas';
import type { SceneTool } from '@/canvas/scene/scene';
import { fitTool } from '@/canvas/tools/fit-tool';
import { selectionTool } from '@/canvas/tools/selection-tool';
import { transformTool } from '@/canvas/tools/transform-tool';
import { zoomTool } from '@/canvas/tools/zoom-tool';
import { GridActions } from '../commands/grid-actions';
import { ComponentGroupEditorQuery } from '../model/component-group-editor-query';
import { ComponentGroupEditorPersistor } from '../model/component-group-editor-store';
import {
  GRID_CONTENT_KINDS,
  PLACEMENT_SELECTOR_ID,
  SELECTOR_KINDS,
  isSelectorNode,
} from '../model/grid-nodes';

export const SHORTCUT_SCOPE = 'calendarium-manual-mode';

const MARGIN = 16;
const kinds = [...GRID_CONTENT_KINDS, ...SELECTOR_KINDS];

/** What designers of grids do on the page itself. */
export function gridTools(surface: ScrollSurface): readonly SceneTool[] {
  const query = inject(ComponentGroupEditorQuery);
  const persistor = inject(ComponentGroupEditorPersistor);
  return [
    fitTool({ kind: 'component-group-editor', margin: MARGIN }),
    transforming(),
    selectionTool({
      kinds,
      selectedNodeIds: query.selectedNodeIds,
      isSelectionChangeAllowed: signal(true),
      onSelectionChange: (change) =>
        change.type === 'set'
          ? persistor.setSelection(change.selectedNodes)
          : persistor.toggleSelection(change.nodeId),
    }),
    zoomTool({
      surface,
      zoom: query.zoom,
      isPinchAllowed: signal(false),
      onZoom: (zoom) => persistor.setZoom(zoom),
      onScroll: () => {},
    }),
  ];
}

function transforming(): SceneTool {
  const query = inject(ComponentGroupEditorQuery);
  const persistor = inject(ComponentGroupEditorPersistor);
  const actions = inject(GridActions);
  return transformTool({
    kinds,
    selectedNodeIds: computed(() => {
      const nodes = query.selectedNodes();
      // All that lies in the grid moves along with it.
      const isGridSelected = nodes.some(({ id }) => id === PLACEMENT_SELECTOR_ID);
      return nodes.filter((node) => !isGridSelected || isSelectorNode(node)).map(({ id }) => id);
    }),
    isSelectionChangeAllowed: signal(true),
    onSelect: (nodeIds) => persistor.setSelection(nodeIds),
    shortcutScope: SHORTCUT_SCOPE,
    isPageAlone: signal(true),
    snapping: { kinds, isEnabled: signal(true), snappingInfo: query.currentSnappingInfo },
    onTransform: (changes) =>
      actions.write(
        changes.flatMap(({ nodeId, position, rotation }) => {
          const node = query.nodes().get(nodeId);
          return node ? { ...node, common: { ...node.common, position, rotation } } : [];
        }),
      ),
    onSnapped: () => {},
  });
}
