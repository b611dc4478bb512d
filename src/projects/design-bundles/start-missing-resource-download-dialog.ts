import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ResourceDownloadSize } from '@/resources/start-screen/resource-download-dialogs';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

interface StartDownloadInput {
  readonly resourceDownloadSizeMB: number;
  readonly translationKeyCancel: string;
}

/** A project needs designs that the device lacks. */
@Component({
  selector: 'lv-start-missing-resource-download-dialog',
  imports: [Modal, ResourceDownloadSize, TranslatePipe],
  template: `
    @let size = overlayInputData.resourceDownloadSizeMB | lvResourceDownloadSize;
    <lv-modal
      [title]="'PROJECTS.DIALOG.START_DOWNLOAD.TITLE' | translate"
      [cancelLabel]="overlayInputData.translationKeyCancel | translate"
      [confirmLabel]="'PROJECTS.DIALOG.START_DOWNLOAD.CONFIRM' | translate"
      (cancelled)="close(result.Cancel)"
      (confirmed)="close(result.Confirm)"
    >
      {{ 'PROJECTS.DIALOG.START_DOWNLOAD.DESCRIPTION_PART1' | translate }} ({{ size }} MB)
      {{ 'PROJECTS.DIALOG.START_DOWNLOAD.DESCRIPTION_PART2' | translate }}
    </lv-modal>
  `,
})
export class StartMissingResourceDownloadDialogComponent extends PortalOverlay<
  StartDownloadInput,
  DialogResult
> {
  protected readonly result = DialogResult;

  override onDeviceBack(): void {}

  onEscape(): void {
    this.close(DialogResult.Cancel);
  }
}
