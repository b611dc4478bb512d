import { computed, inject, Injectable } from '@angular/core';
import { nodesOfPageSide } from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { NodeRemoval } from '../actions/clipboard/node-removal';
import { EditingAction } from '../actions/editing-action';
import { ManualModeFeatureAvailableQuery } from '../document/features';
import {
  hasNonWhitePageBackground,
  isPageBackground,
} from '../document/page-backgrounds/page-backgrounds';
import { ManualModePageQuery } from '../document/page-query';
import { SmartLayoutAction } from '../smart-layout/smart-layout-user-actions';
import { ManualModeClipboardPersistor } from '../view/clipboard';
import { PointedSideQuery } from './pointed-side-query';

interface CopyCutPageContentArgs {
  readonly cutPage: boolean;
}

/** Takes all that lies on the half of a spread at which the customer points. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CopyCutPageContentAction')
export class CopyCutPageContentAction extends EditingAction<CopyCutPageContentArgs> {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly features = inject(ManualModeFeatureAvailableQuery);
  private readonly pointedSide = inject(PointedSideQuery).pointedSide;
  private readonly clipboardPersistor = inject(ManualModeClipboardPersistor);
  private readonly removal = inject(NodeRemoval);
  private readonly smartLayoutAction = inject(SmartLayoutAction);

  protected readonly analyticsEvent = ({ cutPage }: CopyCutPageContentArgs) =>
    cutPage ? AnalyticsEvent.CUT_PAGE_CONTENT : AnalyticsEvent.COPY_PAGE_CONTENT;
  readonly canExecute = computed(
    () => this.features.isCopyCutPageFeatureActive() && !this.pageQuery.isSelectedPageCover(),
  );
  readonly followupActions = ({ cutPage }: CopyCutPageContentArgs) =>
    cutPage ? [this.smartLayoutAction] : [];

  private readonly content = computed(() => {
    const side = this.pointedSide();
    if (!side || side === 'Full') return [];
    return nodesOfPageSide(this.query.nodes(), this.pageQuery.selectedPageId(), side).filter(
      (node) => !isPageBackground(node) || node.custom.position !== 'Full',
    );
  });
  readonly pageContainsNodes = computed(() =>
    this.content().some((node) => !isPageBackground(node) || hasNonWhitePageBackground(node)),
  );

  protected override async edit({ cutPage }: CopyCutPageContentArgs): Promise<void> {
    const [content, pageId] = [this.content(), this.pageQuery.selectedPageId()];
    if (cutPage) this.history.step(await this.removal.prepare(content));
    this.clipboardPersistor.copyItemsToClipboardAsPageContent(content, pageId);
  }
}
