import { ChangeDetectionStrategy, Component, Pipe, type PipeTransform } from '@angular/core';
import { DialogResult } from '@/core/enums';
import { Modal } from '@/ui/dialogs/modal';
import { OfflineTranslate } from '@/ui/offline-texts/offline-translate';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

/** Two decimals after a comma, as all our countries write it. */
@Pipe({ name: 'lvResourceDownloadSize' })
export class ResourceDownloadSize implements PipeTransform {
  transform(megabytes: number): string {
    return megabytes.toFixed(2).replace('.', ',');
  }
}

export interface ResourceDownloadInput {
  readonly resourceDownloadSizeMB: number;
}

/** A large download may cost the customer money on the road. */
@Component({
  selector: 'lv-resource-download-dialog',
  imports: [Modal, OfflineTranslate, ResourceDownloadSize],
  template: `
    <lv-modal
      [title]="'RESOURCES.INIT.TITLE' | offlineTranslate"
      [cancelLabel]="'COMMON.CANCEL' | offlineTranslate"
      [confirmLabel]="'COMMON.DOWNLOAD' | offlineTranslate"
      (cancelled)="close(result.Cancel)"
      (confirmed)="close(result.Confirm)"
    >
      {{ 'RESOURCES.INIT.DESCRIPTION' | offlineTranslate }}
      ({{ overlayInputData.resourceDownloadSizeMB | lvResourceDownloadSize }} MB)
    </lv-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResourceDownloadDialog extends PortalOverlay<ResourceDownloadInput, DialogResult> {
  protected readonly result = DialogResult;

  override onDeviceBack(): void {}
}

@Component({
  selector: 'lv-resource-download-cancel',
  imports: [Modal, OfflineTranslate],
  template: `
    <lv-modal
      [title]="'RESOURCES.DOWNLOAD.CANCEL.TITLE' | offlineTranslate"
      [cancelLabel]="'RESOURCES.DOWNLOAD.CANCEL.CANCEL' | offlineTranslate"
      [confirmLabel]="'RESOURCES.DOWNLOAD.CANCEL.OK' | offlineTranslate"
      (cancelled)="close(result.Cancel)"
      (confirmed)="close(result.Confirm)"
    >
      {{ 'RESOURCES.DOWNLOAD.CANCEL.DESCRIPTION_INIT' | offlineTranslate }}
    </lv-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResourceDownloadCancelDialog extends PortalOverlay<void, DialogResult> {
  protected readonly result = DialogResult;

  override onDeviceBack(): void {}
}
