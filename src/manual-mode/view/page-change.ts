import { inject, Injectable } from '@angular/core';
import { transaction } from '@/core/state/transaction';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeStore } from '../document/store';
import { ManualModeAddResourcesPersistor } from './add-positions';
import { ManualModeSelectionPersistor } from './selection';
import { ManualModeZoomPersistor } from './zoom';

/** Goes to another page, where there is one, and begins afresh there. */
@Injectable({ providedIn: 'root' })
export class ManualModePageChangeActions {
  private readonly store = inject(ManualModeStore);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly selectionPersistor = inject(ManualModeSelectionPersistor);
  private readonly zoomPersistor = inject(ManualModeZoomPersistor);
  private readonly addResourcesPersistor = inject(ManualModeAddResourcesPersistor);

  goToPreviousPage(): void {
    this.navigateToPageByIndex(this.selectedIndex - 1);
  }

  goToNextPage(): void {
    this.navigateToPageByIndex(this.selectedIndex + 1);
  }

  goToFirstPage(): void {
    this.navigateToPageByIndex(0);
  }

  goToLastPage(): void {
    this.navigateToPageByIndex(this.pageQuery.pages().length - 1);
  }

  navigateToPageByIndex(index: number): void {
    transaction(() => {
      if (!this.changePageIfNeeded(index)) return;
      this.selectionPersistor.clearSelectedComponents();
      this.zoomPersistor.resetZoom();
      this.addResourcesPersistor.reset();
    });
  }

  /** Keeps selection and zoom. Answers whether another page is shown now. */
  changePageIfNeeded(index: number): boolean {
    const page = this.pageQuery.pages()[index];
    if (page === undefined || page === this.pageQuery.selectedPageId()) return false;
    this.store.update(({ temporary }) => {
      temporary.app.selectedPage = page;
    });
    return true;
  }

  private get selectedIndex(): number {
    return this.pageQuery.pages().indexOf(this.pageQuery.selectedPageId());
  }
}
