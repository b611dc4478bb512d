import { computed, inject } from '@angular/core';
import { isClipartNode, isRichTextNode } from '@/canvas/document/node-kinds';
import type { ScrollSurface } from '@/canvas/scene/manual-mode-canvas';
import type { SceneTool } from '@/canvas/scene/scene';
import { doubleTapTool } from '@/canvas/tools/double-tap-tool';
import { gridTool } from '@/canvas/tools/grid-tool';
import { pageLabelsTool } from '@/canvas/tools/page-labels-tool';
import { positionProbeTool } from '@/canvas/tools/position-probe-tool';
import { selectionTool } from '@/canvas/tools/selection-tool';
import { transformTool } from '@/canvas/tools/transform-tool';
import { zoomTool } from '@/canvas/tools/zoom-tool';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { ToastService } from '@/ui/toast/toast-service';
import { TransformNodesAction } from '../actions/arrange/transform-nodes-action';
import { SelectAction } from '../actions/select-action';
import { EditRichTextAction } from '../actions/texts/edit-rich-text-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { SHORTCUT_SCOPE } from '../commands/shortcuts';
import { galleryDropTool } from '../galleries/page-drops';
import { PageLabelGeneratorService } from '../lifecycle/page-label-generator-service';
import { ManualModeGridQuery } from '../model/manual-mode-grid';
import { ManualModePageQuery } from '../model/manual-mode-page-query';
import { ManualModeQuery } from '../model/manual-mode-query';
import { ManualModeSelectionQuery } from '../model/manual-mode-selection';
import { ManualModeSnappingLineQuery } from '../model/manual-mode-snapping-line';
import { ManualModeSwapQuery } from '../model/manual-mode-swap';
import { ManualModeZoomPersistor, ManualModeZoomQuery } from '../model/manual-mode-zoom';
import { pictureEditing } from './picture-editing';

/** What lies on a page, one beside the other. */
const PLACED = ['photo-resource', 'rich-text-resource', 'clipart-resource'];
const SELECTED = [
  ...PLACED,
  'spine-text',
  'background-color-resource',
  'background-image-resource',
];

/**
 * What customers can do on a page, whatever the size of the screen. To be called where the scene is
 * made.
 */
export function editingTools(surface: ScrollSurface): readonly SceneTool[] {
  const grid = inject(ManualModeGridQuery).state;
  const renderResolution = inject(ManualModeQuery).selectedProductRenderPPI;
  return [
    transforming(),
    selecting(),
    pictureEditing(),
    writing(),
    naming(),
    galleryDropTool(),
    gridTool({ grid, renderResolution }),
    positionProbeTool(SELECTED),
    zooming(surface),
  ];
}

function transforming(): SceneTool {
  const runner = inject(UserActionRunner);
  const transformNodesAction = inject(TransformNodesAction);
  const pageQuery = inject(ManualModePageQuery);
  const toastService = inject(ToastService);
  const { selectedNodeIds, selectedNodes } = inject(ManualModeSelectionQuery);
  return transformTool({
    kinds: SELECTED,
    selectedNodeIds,
    shortcutScope: SHORTCUT_SCOPE,
    snapping: {
      kinds: PLACED,
      isEnabled: inject(ManualModeSnappingLineQuery).snappingLinesEnabled,
      snappingInfo: computed(
        () => pageQuery.selectedPageAndArea().userEditableArea.custom.designRegion.snappingInfo,
      ),
    },
    onTransform: (changes) =>
      runner.run(transformNodesAction, { source: AnalyticsEventSource.UNKNOWN }, changes),
    onSnapped: ([message]) => {
      const [first] = selectedNodes();
      if (!message || !first || isRichTextNode(first) || isClipartNode(first)) return;
      toastService.translateAndDisplayMessage(message);
    },
  });
}

function selecting(): SceneTool {
  const runner = inject(UserActionRunner);
  const selectAction = inject(SelectAction);
  const { swapNodeId } = inject(ManualModeSwapQuery);
  return selectionTool({
    kinds: SELECTED,
    selectedNodeIds: inject(ManualModeSelectionQuery).selectedNodeIds,
    isSelectionChangeAllowed: computed(() => swapNodeId() === undefined),
    onSelectionChange: (change) =>
      void runner.run(selectAction, { source: AnalyticsEventSource.UNKNOWN }, change),
  });
}

function writing(): SceneTool {
  const runner = inject(UserActionRunner);
  const editRichTextAction = inject(EditRichTextAction);
  return doubleTapTool({
    kinds: ['rich-text-resource', 'spine-text'],
    onDoubleTap: () =>
      void runner.run(editRichTextAction, { source: AnalyticsEventSource.RICH_EDITOR }),
  });
}

function naming(): SceneTool {
  const query = inject(ManualModeQuery);
  const labelGenerator = inject(PageLabelGeneratorService);
  return pageLabelsTool({
    isBook: query.isPhotobookProduct,
    labelsOf: (page) =>
      labelGenerator.getPageLabels(query.selectedProduct(), query.metadata(), page),
  });
}

function zooming(surface: ScrollSurface): SceneTool {
  const zoomPersistor = inject(ManualModeZoomPersistor);
  const { selectedPhotos } = inject(ManualModeSelectionQuery);
  return zoomTool({
    surface,
    zoom: inject(ManualModeZoomQuery).zoomData,
    // Two fingers on a selected photo enlarge that one in its frame.
    isPinchAllowed: computed(() => selectedPhotos().length !== 1),
    onZoom: (zoom) => zoomPersistor.setZoomAndPosition(zoom),
    onScroll: () => {},
  });
}
