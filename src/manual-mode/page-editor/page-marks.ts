import { inject } from '@angular/core';
import type { SceneTool } from '@/canvas/scene/scene';
import { raisedPrintTool } from '@/canvas/tools/raised-print-tool';
import { warningMarksTool } from '@/canvas/tools/warning-marks-tool';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { SelectWarningAction } from '../actions/select-warning-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeWarningsQuery } from '../warnings/manual-mode-warnings-query';
import { selectionChange } from './selecting';

/** What customers should know of the page before it is printed. */
export function pageMarks(): readonly SceneTool[] {
  const runner = inject(UserActionRunner);
  const selectWarningAction = inject(SelectWarningAction);
  const select = selectionChange(AnalyticsEventSource.UNKNOWN);
  return [
    warningMarksTool({
      warnings: inject(ManualModeWarningsQuery).warnings,
      pageIds: inject(ManualModePageQuery).pages,
      onSelect: (warning) =>
        void runner.run(
          selectWarningAction,
          { source: AnalyticsEventSource.WARING_POP_UP },
          warning,
        ),
    }),
    raisedPrintTool((selectedNodes) => select({ type: 'set', selectedNodes })),
  ];
}
