import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FileNotFoundException } from '@/core/errors';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

/** A photo has gone from the device, or was never there and lies in the cloud of another customer. */
@Component({
  selector: 'lv-upload-file-not-found-dialog',
  imports: [Modal, TranslatePipe],
  template: `
    @let file = overlayInputData.props;
    <lv-modal
      [title]="'UPLOAD.FILE_NOT_FOUND.TITLE' | translate"
      [confirmLabel]="'COMMON.OK' | translate"
      (confirmed)="close()"
    >
      @if (file.originalPath) {
        {{ 'UPLOAD.FILE_NOT_FOUND.DESCRIPTION' | translate }}
      } @else {
        {{ 'UPLOAD.FILE_NOT_FOUND.IN_OTHER_ACCOUNT' | translate }}
      }
      @if (file.fileName) {
        <p>{{ 'UPLOAD.FILE_NOT_FOUND.FILE_NAME' | translate: { path: file.fileName } }}</p>
      }
      @if (file.originalPath) {
        <p>{{ 'UPLOAD.FILE_NOT_FOUND.ORIGINAL_PATH' | translate: { path: file.originalPath } }}</p>
      }
      @if (file.projectInternalPath) {
        <small>
          {{ 'UPLOAD.FILE_NOT_FOUND.PROJECT_PATH' | translate: { path: file.projectInternalPath } }}
        </small>
      }
    </lv-modal>
  `,
  styles: `
    p,
    small {
      display: block;
      margin-top: var(--space-3);
      overflow-wrap: anywhere;
    }
  `,
})
export class UploadFileNotFoundDialog extends PortalOverlay<FileNotFoundException> {
  override onDeviceBack(): void {}

  onEscape(): void {
    this.close();
  }
}
