import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IllustrationWarningFilled } from '@/ui/illustrations/signs';
import { OverviewWarningService } from './overview-warning-service';
import { RoomForPhotos } from './room-for-photos';

/** Says how many photos the book has no room for, and leads to what can be done about it. */
@Component({
  selector: 'lv-overview-not-all-images-in-book-warning',
  imports: [IllustrationWarningFilled, TranslatePipe],
  template: `
    @if (warnings.imagesNotInBookCount(); as nof_images) {
      <button type="button" lv-button-unstyled (click)="roomForPhotos.find()">
        <lv-illustration-warning-filled />
        {{ 'WARNINGS.NOT_ALL_IMAGES_IN_BOOK.MESSAGE' | translate: { nof_images } }}
      </button>
    }
  `,
  styles: `
    button {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      width: 100%;
      min-height: 44px;
      padding: var(--space-2) var(--space-4);
      border-top: 1px solid var(--color-line);
      background: var(--color-warning-soft);
      font-size: var(--text-sm);
      text-align: left;
    }
  `,
})
export class OverviewNotAllImagesInBookWarning {
  protected readonly warnings = inject(OverviewWarningService);
  protected readonly roomForPhotos = inject(RoomForPhotos);
}
