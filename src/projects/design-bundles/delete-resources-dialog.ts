import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { sum } from 'es-toolkit';
import type { ProductType } from '@/model/project/project-kinds';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import type { DeletedDesigns } from './hard-delete-service';

export interface DeleteResourcesInput {
  readonly deleted: DeletedDesigns;
  readonly isSinglePageProduct: boolean;
  /** As the customer knows them, such as "3". */
  readonly affectedPages: readonly string[];
  readonly productType: ProductType;
  /** Whether the project is being opened, rather than saved or ordered. */
  readonly isOpening: boolean;
}

const PAGES_KEYS: Readonly<Record<ProductType, string>> = {
  book: 'PROJECTS.DIALOG.HARD_DELETE.DESCRIPTION.PHOTOBOOK',
  calendar: 'PROJECTS.DIALOG.HARD_DELETE.DESCRIPTION.CALENDAR',
  pageBased: 'PROJECTS.DIALOG.HARD_DELETE.DESCRIPTION.PAGES',
  photos: 'PROJECTS.DIALOG.HARD_DELETE.DESCRIPTION.PAGES',
};

/** Asks before withdrawn designs are taken out of a project. */
@Component({
  selector: 'lv-delete-resources-dialog',
  imports: [Modal, TranslatePipe],
  template: `
    @let input = overlayInputData;
    <lv-modal
      [title]="'PROJECTS.DIALOG.HARD_DELETE.TITLE' | translate"
      [cancelLabel]="(input.isOpening ? 'PROJECTS.DIALOG.CLOSE' : 'COMMON.CANCEL') | translate"
      [confirmLabel]="
        (input.isOpening
          ? 'PROJECTS.DIALOG.HARD_DELETE.CONFIRM'
          : 'PROJECTS.DIALOG.HARD_DELETE.GO_ON'
        ) | translate: { resources: count }
      "
      (cancelled)="close(result.Cancel)"
      (confirmed)="close(result.Confirm)"
    >
      <p>
        {{ 'PROJECTS.DIALOG.HARD_DELETE.DESCRIPTION.RESOURCES_V3' | translate: input.deleted }}
      </p>
      @if (input.isSinglePageProduct) {
        <p>{{ 'PROJECTS.DIALOG.HARD_DELETE.SINGLE_PAGE_PRODUCT' | translate }}</p>
      } @else if (input.affectedPages.length > 0) {
        <p>{{ pagesKey | translate: pages }}</p>
      }
    </lv-modal>
  `,
  styles: `
    p + p {
      margin-top: var(--space-3);
    }
  `,
})
export class DeleteResourcesDialog extends PortalOverlay<DeleteResourcesInput, DialogResult> {
  protected readonly result = DialogResult;

  protected get count(): number {
    return sum(Object.values(this.overlayInputData.deleted));
  }

  /** Whoever reads numbers has to know that the cover counts. */
  protected get pages(): object {
    const { affectedPages } = this.overlayInputData;
    const hasNumbers = affectedPages.some((name) => /^\d+$/.test(name));
    return { pages: affectedPages.join(', '), hasNumbers };
  }

  protected get pagesKey(): string {
    return PAGES_KEYS[this.overlayInputData.productType];
  }

  override onDeviceBack(): void {}

  onEscape(): void {
    this.close(DialogResult.Cancel);
  }
}
