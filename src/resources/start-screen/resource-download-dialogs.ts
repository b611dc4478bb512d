import { ChangeDetectionStrategy, Component, Pipe, type PipeTransform } from '@angular/core';
import type { DialogResult } from '@/core/enums';
import { OfflineTextModal } from '@/ui/dialogs/offline-text-modal';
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
  imports: [OfflineTextModal, ResourceDownloadSize],
  template: `
    <lv-offline-text-modal
      titleKey="RESOURCES.INIT.TITLE"
      textKey="RESOURCES.INIT.DESCRIPTION"
      cancelKey="COMMON.CANCEL"
      confirmKey="COMMON.DOWNLOAD"
      (answered)="close($event)"
    >
      ({{ overlayInputData.resourceDownloadSizeMB | lvResourceDownloadSize }} MB)
    </lv-offline-text-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResourceDownloadDialog extends PortalOverlay<ResourceDownloadInput, DialogResult> {
  override onDeviceBack(): void {}
}

@Component({
  selector: 'lv-resource-download-cancel',
  imports: [OfflineTextModal],
  template: `
    <lv-offline-text-modal
      titleKey="RESOURCES.DOWNLOAD.CANCEL.TITLE"
      textKey="RESOURCES.DOWNLOAD.CANCEL.DESCRIPTION_INIT"
      cancelKey="RESOURCES.DOWNLOAD.CANCEL.CANCEL"
      confirmKey="RESOURCES.DOWNLOAD.CANCEL.OK"
      (answered)="close($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResourceDownloadCancelDialog extends PortalOverlay<void, DialogResult> {
  override onDeviceBack(): void {}
}
