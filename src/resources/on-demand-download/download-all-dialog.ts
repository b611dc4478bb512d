import { Component, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { sumBy } from 'es-toolkit';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { formatDownloadSize } from './download-size';
import {
  NO_SELECTION,
  type OnDemandResourceCategory,
  type ResourceSelection,
  selectionOf,
} from './resource-selection';

export interface DownloadAllInput {
  readonly titleKey: string;
  readonly descriptionKey: string;
  readonly category: OnDemandResourceCategory;
}

/** Asks before all designs of a category are downloaded. */
@Component({
  selector: 'lv-on-demand-resource-download-all-dialog',
  imports: [Modal, TranslatePipe],
  template: `
    <lv-modal
      [title]="overlayInputData.titleKey | translate"
      [cancelLabel]="'COMMON.CANCEL' | translate"
      [confirmLabel]="'ON_DEMAND_RESOURCES.DOWNLOAD_ALL.CONFIRM' | translate"
      (cancelled)="onDeviceBack()"
      (confirmed)="confirm()"
    >
      <p>{{ description }}</p>
      <p class="size">
        {{ 'ON_DEMAND_RESOURCES.DOWNLOAD_ALL.DOWNLOAD_SIZE' | translate: { size } }}
      </p>
    </lv-modal>
  `,
  styles: `
    .size {
      margin-top: var(--space-4);
      padding: var(--space-3);
      border-radius: var(--radius-small);
      background: var(--color-sand-soft);
    }
  `,
})
export class OnDemandResourceDownloadDownloadAllDialogComponent extends PortalOverlay<
  DownloadAllInput,
  ResourceSelection
> {
  private readonly translateService = inject(TranslateService);

  protected get description(): string {
    const { category, descriptionKey } = this.overlayInputData;
    return this.translateService.instant(descriptionKey, {
      category: this.translateService.instant(category.titleTranslationKey),
      count: category.content.length,
    });
  }

  protected get size(): string {
    const { content } = this.overlayInputData.category;
    return formatDownloadSize(sumBy(content, ({ downloadSize }) => downloadSize));
  }

  override onDeviceBack(): void {
    this.close(NO_SELECTION);
  }

  protected confirm(): void {
    const { content } = this.overlayInputData.category;
    this.close(selectionOf(new Set(content.map(({ id }) => id))));
  }
}
