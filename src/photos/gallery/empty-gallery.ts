import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { IconPicture } from '@/ui/icons/common-icons';
import { AddFilesButtons } from './add-files-buttons';

/** Says how photos come into a gallery that has none. */
@Component({
  selector: 'lv-empty-gallery',
  imports: [AddFilesButtons, IconPicture, TranslatePipe],
  template: `
    <icon-picture />
    <h2>{{ 'GALLERY.EMPTY.TITLE' | translate }}</h2>
    <p>{{ description | translate }}</p>
    <lv-add-files-buttons [isMain]="true" />
  `,
  styles: `
    :host {
      --icon-width: 48px;
      --icon-height: 48px;
      --icon-color: var(--color-accent);

      display: flex;
      flex-direction: column;
      gap: var(--space-4);
      align-items: center;
      max-width: 26rem;
      margin: 0 auto;
      padding: var(--space-16) var(--space-5);
      text-align: center;
      text-wrap: balance;
    }

    lv-add-files-buttons {
      justify-content: center;
    }

    p {
      color: var(--color-ink-soft);
    }
  `,
})
export class EmptyGalleryComponent {
  /** Only with a mouse there is something to drag photos with. */
  protected readonly description = inject(PlatformInformationService).isMobileNative()
    ? 'GALLERY.EMPTY.DESCRIPTION'
    : 'GALLERY.EMPTY.DESCRIPTION_DROP';
}
