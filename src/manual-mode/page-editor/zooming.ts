import { computed, inject } from '@angular/core';
import type { ScrollSurface } from '@/canvas/scene/manual-mode-canvas';
import type { SceneTool } from '@/canvas/scene/scene';
import { zoomTool } from '@/canvas/tools/zoom-tool';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { SelectedPhotoQuery } from '../actions/photos/selected-photo-query';
import { ManualModeSelectionQuery } from '../view/selection';
import { ManualModeSwapQuery } from '../view/swap';
import { ManualModeZoomPersistor, ManualModeZoomQuery } from '../view/zoom';
import { selectionChange } from './selecting';

/**
 * Enlarges the page. Whoever looks at another part of it is done with what was selected, unless that
 * is a photo for which another one is looked for.
 */
export function zooming(surface: ScrollSurface): SceneTool {
  const zoomPersistor = inject(ManualModeZoomPersistor);
  const { node: selectedPhoto } = inject(SelectedPhotoQuery);
  const { selectedNodeIds } = inject(ManualModeSelectionQuery);
  const { swapNodeId } = inject(ManualModeSwapQuery);
  const select = selectionChange(AnalyticsEventSource.USER_ZOOM);
  return zoomTool({
    surface,
    zoom: inject(ManualModeZoomQuery).zoomData,
    // Two fingers on a selected photo enlarge that one in its frame.
    isPinchAllowed: computed(() => selectedPhoto() === undefined),
    focusedNodeIds: selectedNodeIds,
    onZoom: (zoom) => zoomPersistor.setZoomAndPosition(zoom),
    onScroll() {
      const isSelectionKept = swapNodeId() !== undefined || selectedNodeIds().length === 0;
      if (!isSelectionKept) select({ type: 'set', selectedNodes: [] });
    },
  });
}
