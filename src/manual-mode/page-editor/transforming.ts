import { computed, inject } from '@angular/core';
import { isClipartNode, isRichTextNode } from '@/canvas/document/node-kinds';
import type { SceneTool } from '@/canvas/scene/scene';
import { transformTool } from '@/canvas/tools/transform-tool';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { ToastService } from '@/ui/toast/toast-service';
import { TransformNodesAction } from '../actions/arrange/transform-nodes-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { SHORTCUT_SCOPE } from '../commands/shortcuts';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeSelectionQuery } from '../view/selection';
import { ManualModeSnappingLineQuery } from '../view/snapping-line';
import { ManualModeSwapQuery } from '../view/swap';
import { GRID_KINDS, PLACED_KINDS, SELECTED_KINDS } from './page-content-kinds';
import { selectionChange } from './selecting';

export function transforming(): SceneTool {
  const runner = inject(UserActionRunner);
  const transformNodesAction = inject(TransformNodesAction);
  const pageQuery = inject(ManualModePageQuery);
  const { isDesktopSignal } = inject(IsDisplayService);
  const toastService = inject(ToastService);
  const { selectedNodeIds, selectedNodes } = inject(ManualModeSelectionQuery);
  const { swapNodeId } = inject(ManualModeSwapQuery);
  const select = selectionChange(AnalyticsEventSource.UNKNOWN);
  return transformTool({
    kinds: SELECTED_KINDS,
    selectedNodeIds,
    isSelectionChangeAllowed: computed(() => swapNodeId() === undefined),
    onSelect: (nodeIds) => select({ type: 'set', selectedNodes: nodeIds }),
    shortcutScope: SHORTCUT_SCOPE,
    isPageAlone: computed(() => !isDesktopSignal()),
    snapping: {
      kinds: [...PLACED_KINDS, ...GRID_KINDS],
      isEnabled: inject(ManualModeSnappingLineQuery).snappingLinesEnabled,
      snappingInfo: computed(
        () => pageQuery.selectedPageAndArea().userEditableArea.custom.designRegion.snappingInfo,
      ),
    },
    onTransform: (changes) =>
      runner.run(transformNodesAction, { source: AnalyticsEventSource.UNKNOWN }, changes),
    onSnapped(messages) {
      const [first] = selectedNodes();
      if (!first || isRichTextNode(first) || isClipartNode(first)) return;
      for (const message of messages) toastService.translateAndDisplayMessage(message);
    },
  });
}
