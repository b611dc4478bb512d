import { computed, inject, Injectable } from '@angular/core';
import { IconMirror } from '@/ui/icons/photo-icons';
import { IconRemove } from '@/ui/icons/project-icons';
import { ManualModePageQuery } from '../model/manual-mode-page-query';
import { RemovePageContentAction, SwapPageContentAction } from '../pages/page-content-actions';
import { command } from './command';

/** What customers do with all that lies on the shown page. */
@Injectable({ providedIn: 'root' })
export class PageContentCommands {
  private readonly pageQuery = inject(ManualModePageQuery);

  readonly swapHalves = command(SwapPageContentAction, {
    icon: IconMirror,
    text: 'MANUAL_MODE.ACTION.SWAP_PAGE_CONTENT',
    isOffered: this.pageQuery.isSelectedPageDoublePage,
  });
  readonly empty = command(
    RemovePageContentAction,
    {
      icon: IconRemove,
      text: 'MANUAL_MODE.ACTION.REMOVE_PAGE_CONTENT',
      isOffered: computed(() => this.pageQuery.hasMultiplePages()),
    },
    () => 'Full',
  );
}
