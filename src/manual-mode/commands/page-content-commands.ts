import { inject, Injectable } from '@angular/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { IconCopy, IconScissors } from '@/ui/icons/editor-icons';
import { IconMirror } from '@/ui/icons/photo-icons';
import { IconRemove } from '@/ui/icons/project-icons';
import { ManualModePageQuery } from '../document/page-query';
import { CopyCutPageContentAction } from '../pages/copy-cut-page-content-action';
import { RemovePageContentAction, SwapPageContentAction } from '../pages/page-content-actions';
import { command } from './command';

/** What customers do with all that lies on the shown page. */
@Injectable({ providedIn: 'root' })
export class PageContentCommands {
  private readonly copyCutAction = inject(CopyCutPageContentAction);

  /** These two are about the half at which the customer points. */
  readonly copyHalf = command(
    CopyCutPageContentAction,
    {
      icon: IconCopy,
      text: 'MANUAL_MODE.ACTION.COPY_PAGE',
      isOffered: this.copyCutAction.canExecute,
      canRun: this.copyCutAction.pageContainsNodes,
    },
    () => ({ cutPage: false }),
  );
  readonly cutHalf = command(
    CopyCutPageContentAction,
    {
      icon: IconScissors,
      text: 'MANUAL_MODE.ACTION.CUT_PAGE',
      isOffered: this.copyCutAction.canExecute,
      canRun: this.copyCutAction.pageContainsNodes,
    },
    () => ({ cutPage: true }),
  );

  readonly swapHalves = command(SwapPageContentAction, {
    icon: IconMirror,
    text: 'MANUAL_MODE.ACTION.SWAP_PAGE_CONTENT',
    isOffered: inject(ManualModePageQuery).isSelectedPageDoublePage,
  });
  readonly empty = command(
    RemovePageContentAction,
    { icon: IconRemove, text: 'MANUAL_MODE.ACTION.REMOVE_PAGE_CONTENT' },
    (source) => (source === AnalyticsEventSource.CONTEXT_MENU ? 'under-context-menu' : 'Full'),
  );
}
