import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { OverviewWarningService } from './overview-warning-service';

export enum CutoffAction {
  Organize,
  ChooseStyle,
  Cancel,
}

/** Asks how the photos that are left over shall find room in the book. */
@Component({
  selector: 'lv-image-cutoff-action-dialog',
  imports: [Modal, TranslatePipe],
  template: `
    @let count = { nof_images: warnings.imagesNotInBookCount() };
    <lv-modal
      [title]="'WARNINGS.NOT_ALL_IMAGES_IN_BOOK.MODAL.TITLE' | translate: count"
      [cancelLabel]="'COMMON.CANCEL' | translate"
      [denyLabel]="
        warnings.hasDenserStyle()
          ? ('WARNINGS.NOT_ALL_IMAGES_IN_BOOK.MODAL.OPTION_STYLE' | translate)
          : undefined
      "
      [confirmLabel]="'WARNINGS.NOT_ALL_IMAGES_IN_BOOK.MODAL.OPTION_ORGANIZE' | translate"
      (cancelled)="close(CutoffAction.Cancel)"
      (denied)="close(CutoffAction.ChooseStyle)"
      (confirmed)="close(CutoffAction.Organize)"
    >
      {{ 'WARNINGS.NOT_ALL_IMAGES_IN_BOOK.MODAL.DESCRIPTION' | translate: count }}
    </lv-modal>
  `,
})
export class ImageCutoffActionDialog extends PortalOverlay<void, CutoffAction> {
  protected readonly warnings = inject(OverviewWarningService);
  protected readonly CutoffAction = CutoffAction;

  override onDeviceBack(): void {
    this.close(CutoffAction.Cancel);
  }
}
