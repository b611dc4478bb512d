import { computed, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { transaction } from '@/core/state/transaction';
import { partition } from '@/core/util/arrays';
import { ToastService } from '@/ui/toast/toast-service';
import { ManualModeHistory } from '../../model/manual-mode-history';
import { ManualModePhotoGalleryQuery } from '../../model/manual-mode-photo-gallery';
import { ManualModePhotoGalleryActions } from '../../model/manual-mode-photo-gallery-actions';
import { ManualModeUsageCountQuery } from '../../model/manual-mode-usage-counts';
import type { UserAction } from '../user-action';

/** Takes the selected photos out of the project, except those that lie on a page. */
@Injectable({ providedIn: 'root' })
export class RemovePhotosGalleryAction implements UserAction {
  private readonly galleryQuery = inject(ManualModePhotoGalleryQuery);
  private readonly galleryActions = inject(ManualModePhotoGalleryActions);
  private readonly usageCountQuery = inject(ManualModeUsageCountQuery);
  private readonly history = inject(ManualModeHistory);
  private readonly toastService = inject(ToastService);
  private readonly translateService = inject(TranslateService);

  private readonly usedAndUnused = computed(() => {
    const { photoResources, backgroundUserPhotos } = this.usageCountQuery.usageCounts();
    return partition(
      this.galleryQuery.selectedResourceIdsArray(),
      (id) => photoResources.has(id) || backgroundUserPhotos.has(id),
    );
  });
  readonly canExecute = computed(() => this.usedAndUnused()[1].length > 0);

  __execute(): void {
    const [used, unused] = this.usedAndUnused();
    if (used.length > 0) this.tellUsed(used.length, unused.length > 0);
    if (unused.length > 0) this.remove(unused);
  }

  /** Earlier steps may show the photos, and so cannot be undone any more. */
  private remove(ids: readonly string[]): void {
    const kept = this.galleryQuery.allResources().filter(({ id }) => !ids.includes(id));
    transaction(() => {
      this.history.reset();
      this.galleryActions.setResources(kept);
    });
  }

  private tellUsed(count: number, areOthersRemoved: boolean): void {
    const key = areOthersRemoved
      ? 'PHOTOS_PARTIALLY_USED'
      : count > 1
        ? 'PHOTOS_USED'
        : 'PHOTO_USED';
    const message = this.translateService.instant(`MANUAL_MODE.SIDEBAR.TOAST.${key}`, {
      nof_photos: count,
    });
    this.toastService.displayMessage(String(message));
  }
}
