import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

export enum NewerCloudProjectChoice {
  CANCEL,
  OVERRIDE,
  SAVE_AS_NEW,
}

/** Another device has saved the project meanwhile; neither version may be lost unasked. */
@Component({
  selector: 'lv-newer-cloud-project-exists-dialog',
  imports: [Modal, TranslatePipe],
  template: `
    <lv-modal
      [title]="'CLOUD.DIALOG.SAVE.NEWER_VERSION_EXISTS.TITLE' | translate"
      [cancelLabel]="'COMMON.CANCEL' | translate"
      [denyLabel]="'CLOUD.DIALOG.SAVE.NEWER_VERSION_EXISTS.OVERRIDE' | translate"
      [confirmLabel]="'CLOUD.DIALOG.SAVE.NEWER_VERSION_EXISTS.SAVE_AS_NEW' | translate"
      (cancelled)="close(choice.CANCEL)"
      (denied)="close(choice.OVERRIDE)"
      (confirmed)="close(choice.SAVE_AS_NEW)"
    >
      {{ 'CLOUD.DIALOG.SAVE.NEWER_VERSION_EXISTS.INFO' | translate }}
    </lv-modal>
  `,
})
export class NewerCloudProjectExistsDialog extends PortalOverlay<void, NewerCloudProjectChoice> {
  protected readonly choice = NewerCloudProjectChoice;

  override onDeviceBack(): void {
    this.close(NewerCloudProjectChoice.CANCEL);
  }
}
