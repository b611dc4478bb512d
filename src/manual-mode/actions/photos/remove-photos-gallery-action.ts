import { computed, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { partition } from 'es-toolkit';
import { ToastService } from '@/ui/toast/toast-service';
import { ManualModeHistory } from '../../document/history';
import { ProjectPhotosQuery } from '../../document/project-photos';
import { ProjectPhotosActions } from '../../document/project-photos-actions';
import { ManualModeUsageCountQuery } from '../../offered-designs/usage-counts';
import type { ManualModeUserActionEvent, UserAction } from '../user-action';

/**
 * Takes photos out of the project, except those that lie on a page. Without ids it is about those
 * that are selected.
 */
@Injectable({ providedIn: 'root' })
export class RemovePhotosGalleryAction implements UserAction<readonly string[] | undefined> {
  private readonly galleryQuery = inject(ProjectPhotosQuery);
  private readonly galleryActions = inject(ProjectPhotosActions);
  private readonly usageCountQuery = inject(ManualModeUsageCountQuery);
  private readonly history = inject(ManualModeHistory);
  private readonly toastService = inject(ToastService);
  private readonly translateService = inject(TranslateService);

  private readonly selectedIds = this.galleryQuery.selectedResourceIdsArray;
  readonly canExecute = computed(() => !this.selectedIds().every((id) => this.isUsed(id)));

  __execute(_event: ManualModeUserActionEvent, ids = this.selectedIds()): void {
    const [used, unused] = partition(ids, (id) => this.isUsed(id));
    if (used.length > 0) this.tellUsed(used.length, unused.length > 0);
    this.history.step(() => this.galleryActions.removeResources(unused));
  }

  private isUsed(id: string): boolean {
    const { photoResources, backgroundUserPhotos } = this.usageCountQuery.usageCounts();
    return photoResources.has(id) || backgroundUserPhotos.has(id);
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
