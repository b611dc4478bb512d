import { Component, DestroyRef, DOCUMENT, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { toPhotoResource } from '@/model/project/photo';
import { ImageSelectorComponent } from '@/photos/choosing/open-project/image-selector';
import type { ImageSelectorResult } from '@/photos/choosing/open-project/image-selector-result';
import type { ChosenPhotos } from '@/photos/choosing/post-image-selection-finalizer';
import { RuntimeImageErrorPersistor } from '@/photos/images/runtime-image-errors';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { LoadingScreen } from '@/ui/controls/status/loading-screen';
import { IconPlus } from '@/ui/icons/common-icons';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModeHistory } from '../../document/history';
import { ProjectPhotosActions } from '../../document/project-photos-actions';
import { ManualModeQuery } from '../../document/query';
import { CloudSaveAction } from '../../lifecycle/saving/save-actions';

/** Brings more photos into the gallery of the project. */
@Component({
  selector: 'lv-sidebar-add-photos',
  imports: [ImageSelectorComponent, IconPlus, LoadingScreen, TranslatePipe],
  template: `
    <lv-image-selector
      [selectedProduct]="selectedProduct()"
      [additionalDropArea]="page"
      (isLoading)="isLoading.set($event)"
      (imagesLoadedCounter)="loadedCount.set($event)"
      [take]="take"
    >
      <div class="area">
        <icon-plus />
        @if (withText()) {
          {{ 'IMAGE.ADD.TITLE' | translate }}
        }
      </div>
    </lv-image-selector>
    <lv-loading-screen [isLoading]="isLoading()">
      @if (loadedCount() > 0) {
        {{ 'PRE_SELECTION.MANUAL.ADDED_IMAGES' | translate: { nof_images: loadedCount() } }}
      }
    </lv-loading-screen>
  `,
  styles: `
    :host,
    lv-image-selector {
      display: block;
      height: 100%;
    }

    .area {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      justify-content: center;
      height: 100%;
      border: 1.5px dashed var(--color-line-strong);
      border-radius: var(--radius-sm);
      color: var(--color-primary);
      font-weight: var(--weight-medium);
    }
  `,
})
export class SidebarAddPhotos {
  private readonly galleryActions = inject(ProjectPhotosActions);
  private readonly history = inject(ManualModeHistory);
  private readonly errorPersistor = inject(RuntimeImageErrorPersistor);
  private readonly destroyRef = inject(DestroyRef);
  private readonly runner = inject(UserActionRunner);
  private readonly cloudSaveAction = inject(CloudSaveAction);

  protected readonly selectedProduct = inject(ManualModeQuery).selectedProduct;

  /** Photos may be dropped anywhere. */
  protected readonly page = inject(DOCUMENT).body;

  readonly withText = input(false);
  /** The ids of all photos that were chosen, also of those that were there already. */
  readonly resourcesAdded = output<readonly string[]>();

  protected readonly isLoading = signal(false);
  protected readonly loadedCount = signal(0);

  protected readonly take = async (result: ImageSelectorResult): Promise<void> => {
    if (result.type === 'photos-selected') this.add(result.photos);
    else await this.runner.run(this.cloudSaveAction, { source: AnalyticsEventSource.UNKNOWN });
  };

  private add({ photos, errors }: ChosenPhotos): void {
    if (photos.length === 0) return;
    // Photos that were removed before come back for good only with a step of their own.
    this.history.step(() => {
      this.galleryActions.addResources(
        photos.map((photo) => photoResourceMapper.toBackend(toPhotoResource(photo))),
      );
      this.errorPersistor.addImageErrors(errors);
    });
    if (!this.destroyRef.destroyed) this.resourcesAdded.emit(photos.map(({ id }) => id));
  }
}
