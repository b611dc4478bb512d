import { Location } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { newLibraryPhoto } from '@/model/project/library';
import { toPhotoResource } from '@/model/project/photo';
import { ImageSelectionComponentMode } from '@/photos/choosing/albums/image-selection-component-mode';
import { MobileAddImagesComponent } from '@/photos/choosing/open-project/mobile-add-images';
import type { ChosenPhotos } from '@/photos/choosing/post-image-selection-finalizer';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import { RuntimeImageErrorPersistor } from '@/photos/images/runtime-image-errors';
import { LibraryQuery } from '@/photos/library/library-query';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { EditedProjectDesignActions } from './edited-project-design-actions';

const NO_PHOTOS: ChosenPhotos = { photos: [], errors: [] };

/** Any photo for one side of the cover, be it of the project or new. */
@Component({
  selector: 'lv-custom-cover',
  imports: [MobileAddImagesComponent, TranslatePipe],
  template: `
    <lv-add-images
      [componentMode]="mode"
      [images]="images()"
      [selected]="selected()"
      [selectedProduct]="product()"
      [title]="mode.titleKey | translate"
      (confirm)="location.back()"
      (lvCancel)="cancel()"
      (selectedChange)="selected.set($event)"
    />
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class CustomCoverComponent {
  private readonly side: CoverSide = inject(ActivatedRoute).snapshot.data['side'];
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly actions = inject(EditedProjectDesignActions);
  private readonly runtimeImageErrorPersistor = inject(RuntimeImageErrorPersistor);

  protected readonly mode = ImageSelectionComponentMode.COVER_SELECTION;
  protected readonly location = inject(Location);
  protected readonly product = inject(SelectedProductQuery).selectedProduct;
  protected readonly selected = signal(NO_PHOTOS);
  protected readonly images = computed((): ChosenPhotos => ({
    photos: this.libraryQuery.photos().map(({ resource }) => resource),
    errors: [],
  }));

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => this.location.back());
  }

  /** Whatever way leads on from here. */
  save(): void {
    const { photos, errors } = this.selected();
    const [photo] = photos;
    if (!photo) return;
    this.runtimeImageErrorPersistor.addImageErrors(errors);
    this.actions.setCoverPhoto(this.side, newLibraryPhoto(toPhotoResource(photo)));
  }

  protected cancel(): void {
    this.selected.set(NO_PHOTOS);
    this.location.back();
  }
}
