import { computed, inject, Injectable } from '@angular/core';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { nodesOfPageSide, sideOfPoint } from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { ManualModeAddResourcesQuery } from '../../model/manual-mode-add-positions';
import { ManualModeClipboardPersistor } from '../../model/manual-mode-clipboard';
import { ManualModeFeatureAvailableQuery } from '../../model/manual-mode-features';
import { ManualModePageQuery } from '../../model/manual-mode-page-query';
import {
  hasNonWhitePageBackground,
  isPageBackground,
} from '../../model/page-backgrounds/page-backgrounds';
import { EditingAction } from '../editing-action';
import { NodeRemoval } from './node-removal';

export interface CopyCutPageContentArgs {
  readonly cutPage: boolean;
}

/** Takes all that lies on the half of a spread on which the context menu was opened. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CopyCutPageContentAction')
export class CopyCutPageContentAction extends EditingAction<CopyCutPageContentArgs> {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly clipboardPersistor = inject(ManualModeClipboardPersistor);
  private readonly removal = inject(NodeRemoval);
  private readonly menuPosition = inject(ManualModeAddResourcesQuery).lastContextMenuPosition;
  private readonly isFeatureActive = inject(ManualModeFeatureAvailableQuery)
    .isCopyCutPageFeatureActive;

  private readonly content = computed((): readonly ManualModeNode[] => {
    const { page, userEditableArea } = this.pageQuery.selectedPageAndArea();
    const point = this.menuPosition();
    const side = point && sideOfPoint(userEditableArea, point);
    if (side === undefined || side === 'Full') return [];
    return nodesOfPageSide(this.query.nodes(), page.id, side).filter(
      (node) => !isPageBackground(node) || node.custom.position !== 'Full',
    );
  });

  protected readonly analyticsEvent = ({ cutPage }: CopyCutPageContentArgs) =>
    cutPage ? AnalyticsEvent.CUT_PAGE_CONTENT : AnalyticsEvent.COPY_PAGE_CONTENT;
  readonly canExecute = computed(
    () => this.isFeatureActive() && !this.pageQuery.isSelectedPageCover(),
  );
  readonly pageContainsNodes = computed(() =>
    this.content().some((node) => !isPageBackground(node) || hasNonWhitePageBackground(node)),
  );

  protected override async edit({ cutPage }: CopyCutPageContentArgs): Promise<void> {
    const content = this.content();
    const pageId = this.pageQuery.selectedPageId();
    const copy = () => this.clipboardPersistor.copyItemsToClipboardAsPageContent(content, pageId);
    if (!cutPage || content.length === 0) return copy();
    const remove = await this.removal.prepare(content);
    this.history.step(() => {
      copy();
      remove();
    });
  }
}
