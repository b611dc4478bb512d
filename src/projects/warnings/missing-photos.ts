import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type ProjectWarning, WarningType } from '@/model/project-warnings';
import { GalleryApi } from '@/photos/gallery/gallery-api';
import { ButtonSecondary } from '@/ui/controls/buttons/buttons';

/** Photos that have left the device find their places again when they come back. */
@Component({
  selector: 'lv-missing-photos',
  imports: [ButtonSecondary, TranslatePipe],
  template: `
    @if (missingCount() > 0) {
      @if (missingCount() > 1) {
        <p>{{ 'WARNINGS.PHOTOS_MISSING' | translate }}</p>
      }
      <button type="button" lv-button-secondary (click)="bringBack()">
        {{ 'PRE_SELECTION.TITLE' | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2) var(--space-3);
      align-items: center;
      font-size: var(--text-sm);
      line-height: var(--leading-tight);
    }

    p {
      flex: 1 1 200px;
    }
  `,
})
export class MissingPhotos {
  private readonly galleryApi = inject(GalleryApi);

  readonly warnings = input.required<readonly ProjectWarning[]>();

  protected readonly missingCount = computed(
    () => this.warnings().filter(({ warning }) => warning === WarningType.IMAGE_NOT_FOUND).length,
  );

  protected async bringBack(): Promise<void> {
    const since = performance.now();
    await this.galleryApi.addPhotos('photos');
    // They have their places already.
    await this.galleryApi.takeNewPhotos(since);
  }
}
