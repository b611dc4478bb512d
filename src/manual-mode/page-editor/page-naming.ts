import { computed, inject, type Signal } from '@angular/core';
import { isDoublePageArea, pageAndAreaOf } from '@/canvas/document/page-nodes';
import type { SceneTool } from '@/canvas/scene/scene';
import { pageLabelsTool } from '@/canvas/tools/page-labels-tool';
import { PageLabelGeneratorService } from '../document/page-label-generator-service';
import { ManualModeQuery } from '../document/query';

/** Says above the shown page what it is called. */
export function naming(shownPage: Signal<string>): SceneTool {
  const query = inject(ManualModeQuery);
  const labelGenerator = inject(PageLabelGeneratorService);
  return pageLabelsTool({
    fold: computed(() => {
      const page = pageAndAreaOf(query.nodes(), shownPage());
      if (!page || !query.isPhotobookProduct()) return undefined;
      return isDoublePageArea(page.userEditableArea) ? 'middle' : 'edge';
    }),
    labelsOf: (page) =>
      labelGenerator.getPageLabels(query.selectedProduct(), query.metadata(), page),
  });
}
