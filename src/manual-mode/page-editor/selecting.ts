import { computed, inject } from '@angular/core';
import { isBackgroundColorNode, isPhotoNode } from '@/canvas/document/node-kinds';
import type { SceneTool } from '@/canvas/scene/scene';
import { type SelectionChange, selectionTool } from '@/canvas/tools/selection-tool';
import { swapTool } from '@/canvas/tools/swap-tool';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { SwapImagesAction } from '../actions/photos/swap-images-action';
import { SelectAction } from '../actions/select-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { hasNonWhitePageBackground } from '../document/page-backgrounds/page-backgrounds';
import { ManualModeSelectionQuery } from '../view/selection';
import { ManualModeSwapPersistor, ManualModeSwapQuery } from '../view/swap';
import { SELECTED_KINDS } from './page-content-kinds';

/** While a photo waits for another one, a click only says for which. */
export function selecting(): readonly SceneTool[] {
  const runner = inject(UserActionRunner);
  const swapAction = inject(SwapImagesAction);
  const select = selectionChange(AnalyticsEventSource.UNKNOWN);
  const swapPersistor = inject(ManualModeSwapPersistor);
  const { swapNodeId } = inject(ManualModeSwapQuery);
  const stopSwapping = () => {
    if (swapNodeId() !== undefined) swapPersistor.clearSwapData();
  };
  return [
    selectionTool({
      kinds: SELECTED_KINDS,
      selectedNodeIds: inject(ManualModeSelectionQuery).selectedNodeIds,
      isSelectionChangeAllowed: computed(() => swapNodeId() === undefined),
      isPaper: (node) => isBackgroundColorNode(node) && !hasNonWhitePageBackground(node),
      onNodeClick({ targetNode }) {
        if (!isPhotoNode(targetNode)) stopSwapping();
      },
      onSelectionChange(change) {
        stopSwapping();
        select(change);
      },
    }),
    swapTool({
      swapNodeId,
      onCancel: stopSwapping,
      onSwap(sourceNodeId, targetNodeId) {
        const event = { source: AnalyticsEventSource.IMAGE_SWAP_PLUGIN };
        void runner.run(swapAction, event, { sourceNodeId, targetNodeId });
      },
    }),
  ];
}

export function selectionChange(source: AnalyticsEventSource): (change: SelectionChange) => void {
  const runner = inject(UserActionRunner);
  const selectAction = inject(SelectAction);
  return (change) => void runner.run(selectAction, { source }, change);
}
