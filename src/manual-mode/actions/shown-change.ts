import { inject, Injectable } from '@angular/core';
import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { pageAndAreaOf } from '@/canvas/document/page-nodes';
import { transaction } from '@/core/state/transaction';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import type { ManualModeDocument } from '../document/state';
import { ManualModePageChangeActions } from '../view/page-change';

/** Takes customers to the page that changes, unless they see a change where they are. */
@Injectable({ providedIn: 'root' })
export class ShownChange {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly pageChangeActions = inject(ManualModePageChangeActions);

  after(change: () => void): void {
    transaction(() => {
      const before = this.query.persistedData();
      const shown = this.pageQuery.selectedPageId();
      change();
      const after = this.query.persistedData();
      const page = pageToShow(shown, before, after);
      this.pageChangeActions.navigateToPageByIndex(after.app.pages.indexOf(page));
    });
  }
}

/** Where the shown page is gone, the one before it. */
function pageToShow(shown: string, before: ManualModeDocument, after: ManualModeDocument): string {
  const { pages } = after.app;
  const pagesBefore = before.app.pages.slice(0, before.app.pages.indexOf(shown));
  if (!pages.includes(shown)) return pagesBefore.findLast((id) => pages.includes(id)) ?? '';
  const changed = changedPages(before, after);
  return changed.includes(shown) ? shown : (changed[0] ?? shown);
}

/** New pages say it all: others have only moved on. */
function changedPages(before: ManualModeDocument, after: ManualModeDocument): readonly string[] {
  const added = after.app.pages.filter((id) => !before.app.pages.includes(id));
  if (added.length > 0) return added;
  if (after.app.pages.length < before.app.pages.length) return [];
  return after.app.pages.filter((id) => hasChanged(id, before.nodes, after.nodes));
}

function hasChanged(pageId: string, before: NodeMap, after: NodeMap): boolean {
  const area = pageAndAreaOf(after, pageId)?.userEditableArea;
  const ids = [pageId, ...(area ? [area.id, ...area.custom.resources] : [])];
  return ids.some((id) => before.get(id) !== after.get(id));
}
