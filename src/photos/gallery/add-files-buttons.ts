import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { canChooseFolders } from '@/core/dom/folder-choice';
import { ButtonPrimary, ButtonSecondary } from '@/ui/controls/buttons/buttons';
import { GalleryApi } from './gallery-api';

/** The ways by which customers bring photos that the gallery does not have yet. */
@Component({
  selector: 'lv-add-files-buttons',
  imports: [ButtonPrimary, ButtonSecondary, TranslatePipe],
  template: `
    @if (isMain()) {
      <button type="button" lv-button-primary (click)="galleryApi.addPhotos('photos')">
        {{ 'PRE_SELECTION.TITLE' | translate }}
      </button>
    } @else {
      <button type="button" lv-button-secondary (click)="galleryApi.addPhotos('photos')">
        {{ 'PRE_SELECTION.TITLE' | translate }}
      </button>
    }
    @if (canChooseFolders) {
      <button type="button" lv-button-secondary (click)="galleryApi.addPhotos('folder')">
        {{ 'GALLERY.ADD_FOLDER' | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-3);
    }
  `,
})
export class AddFilesButtons {
  protected readonly galleryApi = inject(GalleryApi);
  protected readonly canChooseFolders = canChooseFolders();

  /** Whether there is nothing else to do here. */
  readonly isMain = input(false);
}
