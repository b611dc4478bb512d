import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { uniqueBy } from '@/core/util/arrays';
import type { LoadedPhoto } from '@/model/project/photo';
import { LvNumberThousandDividerPipe } from '@/ui/pipes/number-thousand-divider';
import { MobileImagePreselectionBottomBar } from '../albums/mobile-image-preselection-bottom-bar';
import { PhotoGridComponent } from '../albums/photo-grid';
import { SelectAllButton } from '../albums/select-all-button';

/** The photos that a project has already, to be used once more. */
@Component({
  selector: 'lv-add-existing-images',
  imports: [
    LvNumberThousandDividerPipe,
    MobileImagePreselectionBottomBar,
    PhotoGridComponent,
    SelectAllButton,
    TranslatePipe,
  ],
  template: `
    @if (deduplicatedPhotos().length > 0) {
      @if (multiSelect()) {
        <lv-select-all-button [checked]="isAllSelected()" (toggled)="toggleSelectAll()" />
      }
      <lv-photo-grid
        [photos]="deduplicatedPhotos()"
        [selectedIds]="selectedPhotoIds()"
        (toggled)="togglePhotoSelection($event)"
      />
      @if (multiSelect() && selectedPhotoIds().size > 0) {
        <lv-mobile-image-preselection-bottom-bar (confirm)="confirmed.emit()">
          {{
            'PRE_SELECTION.MANUAL.NOF_IMGS'
              | translate: { nof_images: selectedPhotoIds().size | lvNumberThousandDivider }
          }}
        </lv-mobile-image-preselection-bottom-bar>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-height: 100%;
    }

    lv-select-all-button {
      position: sticky;
      z-index: var(--layer-bar);
      top: 0;
    }

    lv-mobile-image-preselection-bottom-bar {
      position: sticky;
      bottom: 0;
      margin-top: auto;
    }
  `,
})
export class AddExistingImagesComponent {
  readonly existingPhotos = input.required<readonly LoadedPhoto[]>();
  readonly multiSelect = input.required<boolean>();
  readonly selectedPhotoIdsChange = output<ReadonlySet<string>>();
  readonly confirmed = output();

  /** Begins anew when the way of selecting changes. */
  protected readonly selectedPhotoIds = linkedSignal<boolean, ReadonlySet<string>>({
    source: this.multiSelect,
    computation: () => new Set(),
  });
  protected readonly deduplicatedPhotos = computed(() =>
    uniqueBy(this.existingPhotos(), ({ id }) => id),
  );
  protected readonly isAllSelected = computed(
    () => this.selectedPhotoIds().size === this.deduplicatedPhotos().length,
  );

  protected toggleSelectAll(): void {
    const photos = this.isAllSelected() ? [] : this.deduplicatedPhotos();
    this.select(new Set(photos.map(({ id }) => id)));
  }

  protected togglePhotoSelection({ id }: LoadedPhoto): void {
    const selected = new Set(this.selectedPhotoIds());
    const wasSelected = selected.delete(id);
    if (!this.multiSelect()) selected.clear();
    if (!wasSelected) selected.add(id);
    this.select(selected);
  }

  private select(ids: ReadonlySet<string>): void {
    this.selectedPhotoIds.set(ids);
    this.selectedPhotoIdsChange.emit(ids);
  }
}
