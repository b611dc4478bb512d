import { Location } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { uniqueBy } from '@/core/util/arrays';
import { type LoadedPhoto, photosWithTheirErrors } from '@/model/project/photo';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { ImageSelectionComponentMode } from '../choosing/albums/image-selection-component-mode';
import { MobileAddImagesComponent } from '../choosing/open-project/mobile-add-images';
import type { ChosenPhotos } from '../choosing/post-image-selection-finalizer';
import { RuntimeImageErrorPersistor, RuntimeImageErrorQuery } from '../images/runtime-image-errors';
import { LibraryQuery } from '../library/library-query';
import { StructureEditorActions } from './structure-editor-actions';

/** The route resolves it. */
export const SECTION_ID = 'sectionId';

const NO_PHOTOS: readonly LoadedPhoto[] = [];

/** Adds photos to a section. They enter the project when the screen is left, unless it is cancelled. */
@Component({
  selector: 'lv-structure-editor-add-images',
  imports: [MobileAddImagesComponent, TranslatePipe],
  template: `
    <lv-add-images
      [componentMode]="mode"
      [title]="mode.titleKey | translate"
      [images]="images()"
      [selected]="selected()"
      [selectedProduct]="selectedProduct()"
      (selectedChange)="select($event)"
      (lvCancel)="cancel()"
      (confirm)="location.back()"
    />
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class StructureEditorAddImagesComponent {
  private readonly actions = inject(StructureEditorActions);
  private readonly errorPersistor = inject(RuntimeImageErrorPersistor);
  private readonly imageErrors = inject(RuntimeImageErrorQuery).imageErrors;
  private readonly libraryPhotos = inject(LibraryQuery).photos;
  private readonly chosenPhotos = signal(NO_PHOTOS);

  protected readonly location = inject(Location);
  protected readonly mode = ImageSelectionComponentMode.ADD_MORE_IMAGES;
  protected readonly selectedProduct = inject(SelectedProductQuery).selectedProduct;
  /** A photo on the cover is in the library twice. */
  private readonly photosOfProject = computed(() =>
    uniqueBy(
      this.libraryPhotos().map(({ resource }) => resource),
      ({ id }) => id,
    ),
  );
  protected readonly images = computed(() =>
    photosWithTheirErrors(this.photosOfProject(), this.imageErrors()),
  );
  protected readonly selected = computed(() =>
    photosWithTheirErrors(this.chosenPhotos(), this.imageErrors()),
  );

  private readonly sectionId = inject(ActivatedRoute).snapshot.data[SECTION_ID] as string;

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => this.location.back());
  }

  /** Who stays here after all, since another screen refuses to be left, must not add them twice. */
  commit(): boolean {
    const isAdded = this.actions.addImages(this.sectionId, this.selected());
    if (isAdded) this.chosenPhotos.set(NO_PHOTOS);
    return isAdded;
  }

  protected select({ photos, errors }: ChosenPhotos): void {
    this.errorPersistor.addImageErrors(errors);
    this.chosenPhotos.set(photos);
  }

  protected cancel(): void {
    this.chosenPhotos.set(NO_PHOTOS);
    this.location.back();
  }
}
