import { computed, inject } from '@angular/core';
import type { ScrollSurface } from '@/canvas/scene/manual-mode-canvas';
import type { SceneTool } from '@/canvas/scene/scene';
import { cursorTool } from '@/canvas/tools/cursor-tool';
import { doubleTapTool } from '@/canvas/tools/double-tap-tool';
import { foldTool } from '@/canvas/tools/fold-tool';
import { gridTool } from '@/canvas/tools/grid-tool';
import { paperTool } from '@/canvas/tools/paper-tool';
import { positionProbeTool } from '@/canvas/tools/position-probe-tool';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { arraysEqual } from '@/core/util/arrays';
import { EditRichTextAction } from '../actions/texts/edit-rich-text-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { galleryDropTool } from '../galleries/page-drops';
import { ManualModeGridQuery } from '../view/grid';
import { ManualModeSelectionQuery } from '../view/selection';
import { ManualModeSwapQuery } from '../view/swap';
import { ManualModeZoomQuery } from '../view/zoom';
import { PLACED_KINDS, SELECTED_KINDS } from './page-content-kinds';
import { pageMarks } from './page-marks';
import { naming } from './page-naming';
import { pictureEditing } from './picture-editing';
import { selecting } from './selecting';
import { transforming } from './transforming';
import { zooming } from './zooming';

/**
 * What customers can do on a page, whatever the size of the screen. To be called where the scene is
 * made, in a screen that provides `ManualModeWarningsQuery`.
 */
export function editingTools(surface: ScrollSurface): readonly SceneTool[] {
  const grid = inject(ManualModeGridQuery).state;
  const renderResolution = inject(ManualModeQuery).selectedProductRenderPPI;
  return [
    paperTool,
    foldTool,
    transforming(),
    ...selecting(),
    ...pictureEditing(),
    writing(),
    naming(inject(ManualModePageQuery).selectedPageId),
    ...pageMarks(),
    galleryDropTool(),
    gridTool({ grid, renderResolution }),
    pointing(),
    positionProbeTool(SELECTED_KINDS),
    zooming(surface),
  ];
}

function writing(): SceneTool {
  const runner = inject(UserActionRunner);
  const editRichTextAction = inject(EditRichTextAction);
  const { selectedNodeIds } = inject(ManualModeSelectionQuery);
  return doubleTapTool({
    kinds: ['rich-text-resource', 'spine-text'],
    isSelected: (id) => arraysEqual(selectedNodeIds(), [id]),
    onDoubleTap: () =>
      void runner.run(editRichTextAction, { source: AnalyticsEventSource.RICH_EDITOR }),
  });
}

function pointing(): SceneTool {
  const { swapNodeId } = inject(ManualModeSwapQuery);
  const { zoom } = inject(ManualModeZoomQuery);
  return cursorTool({
    kinds: [...PLACED_KINDS, 'spine-text'],
    isSwapping: computed(() => swapNodeId() !== undefined),
    isPageZoomed: computed(() => zoom() > 1),
  });
}
