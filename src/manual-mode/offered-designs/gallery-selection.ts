import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ToastService } from '@/ui/toast/toast-service';
import { ManualModeSelectionPersistor, ManualModeSelectionQuery } from '../view/selection';

/** No more things are placed at once. */
const LIMIT = 50;

/** The way in which a range was selected. */
export type SelectionDirection = 'top-bottom' | 'bottom-top';

export interface GallerySelectionOptions {
  readonly selectedIds: () => readonly string[];
  readonly setSelectedIds: (ids: readonly string[]) => void;
  readonly limitMessage: { readonly key: string; readonly countName: string };
}

/** What is selected in a gallery, in the order in which it was selected. */
export class GallerySelection {
  private readonly selectionQuery = inject(ManualModeSelectionQuery);
  private readonly selectionPersistor = inject(ManualModeSelectionPersistor);
  private readonly toastService = inject(ToastService);
  private readonly translateService = inject(TranslateService);

  constructor(private readonly options: GallerySelectionOptions) {}

  /** Of too many, those stay at which the customer began. */
  set(ids: readonly string[], direction: SelectionDirection = 'top-bottom'): void {
    // What is chosen now is meant for the page, not to replace its background.
    if (this.selectionQuery.isBackgroundSelected()) {
      this.selectionPersistor.clearSelectedComponents();
    }
    if (ids.length > LIMIT) this.tellLimit();
    const kept = direction === 'top-bottom' ? ids.slice(0, LIMIT) : ids.slice(-LIMIT);
    this.options.setSelectedIds(kept);
  }

  add(ids: readonly string[]): void {
    const selected = this.options.selectedIds();
    const all = [...new Set([...selected, ...ids])];
    if (selected.length === 0 || all.length <= LIMIT) this.set(all);
    else this.tellLimit();
  }

  remove(ids: readonly string[]): void {
    this.options.setSelectedIds(this.options.selectedIds().filter((id) => !ids.includes(id)));
  }

  private tellLimit(): void {
    const { key, countName } = this.options.limitMessage;
    const message = this.translateService.instant(key, { [countName]: LIMIT });
    this.toastService.displayMessage(String(message));
  }
}
