import { computed, inject, Injectable } from '@angular/core';
import { IconAddPageAfter, IconAddPageBefore, IconRemovePage } from '@/ui/icons/design-icons';
import { IconChangeOrientation } from '@/ui/icons/photo-icons';
import { ManualModeFeatureDataQuery } from '../document/features';
import { ManualModePageQuery } from '../document/page-query';
import { AddPagesAction } from '../pages/add-pages-action';
import { pagesToRemove } from '../pages/page-structure';
import { RemovePagesAction } from '../pages/remove-pages-action';
import { RotatePageAction } from '../pages/rotate-page-action';
import { command } from './command';

const NEW_PRICE = 'MANUAL_MODE.TOOLTIP.ADD_PAGES';

/** What customers do with the shown page, or with all of them. */
@Injectable({ providedIn: 'root' })
export class PageCommands {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly orientation = inject(ManualModeFeatureDataQuery).currentPageOrientation;
  private readonly addPages = inject(AddPagesAction);
  private readonly removePages = inject(RemovePagesAction);

  private readonly pageId = this.pageQuery.selectedPageId;
  private readonly canAddBefore = this.addPages.canExecuteBefore(this.pageId);
  private readonly canAddAfter = this.addPages.canExecuteAfter(this.pageId);
  private readonly whyNotAdded = this.addPages.executeBlockTranslation(this.pageId);
  private readonly removed = () => ({ nof_pages: this.removePages.pagesToRemoveCount() });

  readonly addBefore = command(
    AddPagesAction,
    {
      icon: IconAddPageBefore,
      text: 'MANUAL_MODE.ACTION.ADD_PAGES_BEFORE',
      textValues: this.addPages.textValues,
      hint: () => (this.canAddBefore() ? NEW_PRICE : this.whyNotAdded()),
      isOffered: this.addPages.canExecute,
      canRun: this.canAddBefore,
      isOnceInDoubleClick: true,
    },
    () => ({ targetPageId: this.pageId(), addPagesAfter: false }),
  );
  readonly addAfter = command(
    AddPagesAction,
    {
      icon: IconAddPageAfter,
      text: 'MANUAL_MODE.ACTION.ADD_PAGES_AFTER',
      textValues: this.addPages.textValues,
      hint: () => (this.canAddAfter() ? NEW_PRICE : this.whyNotAdded()),
      isOffered: this.addPages.canExecute,
      canRun: this.canAddAfter,
      isOnceInDoubleClick: true,
    },
    () => ({ targetPageId: this.pageId(), addPagesAfter: true }),
  );
  readonly remove = command(RemovePagesAction, {
    icon: IconRemovePage,
    text: 'MANUAL_MODE.ACTION.REMOVE_PAGES',
    textValues: this.removed,
    hint: () => this.whyNotRemoved() || this.whichAreRemoved(),
    isOffered: this.removePages.isFeatureActive,
    isOnceInDoubleClick: true,
  });

  readonly turn = command(
    RotatePageAction,
    {
      icon: IconChangeOrientation,
      text: 'MANUAL_MODE.ACTION.CHANGE_ORIENTATION',
      isOffered: inject(RotatePageAction).canExecute,
    },
    () => (this.orientation() === 'LANDSCAPE' ? 'PORTRAIT' : 'LANDSCAPE'),
  );

  /** Near the end there are not enough pages from the shown one on. */
  private readonly whichAreRemoved = computed(() => {
    const count = this.removePages.pagesToRemoveCount();
    const [first] = pagesToRemove(this.pageQuery.pages(), this.pageId(), count);
    return first === this.pageId() ? '' : 'MANUAL_MODE.TOOLTIP.REMOVE_LAST_PAGES';
  });
  private readonly whyNotRemoved = computed(() => {
    if (this.removePages.canExecute()) return '';
    if (this.removePages.pagesToRemoveCount() < 1) {
      return 'MANUAL_MODE.TOOLTIP.REMOVE_BLOCK_PAGE_COUNT';
    }
    return this.pageQuery.isSelectedPageFirstPage()
      ? 'MANUAL_MODE.TOOLTIP.REMOVE_BLOCK_COVER'
      : 'MANUAL_MODE.TOOLTIP.REMOVE_BLOCK_COVER_INNER';
  });
}
