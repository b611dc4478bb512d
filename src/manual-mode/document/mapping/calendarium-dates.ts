import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { isAnyCalendariumNode } from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import type { Day } from '@/core/util/dates';
import { monthAfterStart } from '@/model/calendar-tables';
import type { ManualModeDocument } from '../state';

/** Each page with a grid shows the month after that of the page before. */
export function calendariumDatesByNodeId(
  nodes: NodeMap,
  pages: readonly string[],
  startDate: Day,
): ReadonlyMap<string, Day> {
  const gridsOfPages = pages
    .map((pageId) => pageChildren(nodes, pageId).filter(isAnyCalendariumNode))
    .filter((grids) => grids.length > 0);
  return new Map(
    gridsOfPages.flatMap((grids, index) =>
      grids.map(({ id }) => [id, monthAfterStart(index, startDate)] as const),
    ),
  );
}

/** Absent while the project begins in no month. */
export function monthsOfDocument({ nodes, app }: ManualModeDocument) {
  const startDate = app.metadata.featureData.calendarium?.startDate;
  return startDate === undefined
    ? undefined
    : calendariumDatesByNodeId(nodes, app.pages, startDate);
}
