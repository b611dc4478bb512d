import { Component, Pipe, type PipeTransform } from '@angular/core';
import { QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { type DialogContent, TextModal } from '@/ui/dialogs/text-modal';

/** Two decimals after a comma, as all our countries write it. Little is never shown as nothing. */
@Pipe({ name: 'lvResourceDownloadSize' })
export class ResourceDownloadSize implements PipeTransform {
  transform(megabytes: number): string {
    return Math.max(megabytes, 0.01).toFixed(2).replace('.', ',');
  }
}

interface DownloadInput {
  /** Whether the device can do without the download. */
  readonly isUpdate: boolean;
}

interface ResourceDownloadInput extends DownloadInput {
  readonly resourceDownloadSizeMB: number;
}

const FIRST_DOWNLOAD: DialogContent = {
  title: 'RESOURCES.INIT.TITLE',
  text: 'RESOURCES.INIT.DESCRIPTION',
  cancel: 'COMMON.CANCEL',
  confirm: 'COMMON.DOWNLOAD',
  isOffline: true,
};
const UPDATE: DialogContent = { ...FIRST_DOWNLOAD, text: 'RESOURCES.INIT.DESCRIPTION_UPDATE' };

/** A large download may cost the customer money on the road. */
@Component({
  selector: 'lv-resource-download-dialog',
  imports: [ResourceDownloadSize, TextModal],
  template: `
    <lv-text-modal [content]="content" (answered)="close($event)">
      ({{ overlayInputData.resourceDownloadSizeMB | lvResourceDownloadSize }} MB)
    </lv-text-modal>
  `,
})
export class ResourceDownloadDialog extends QuestionDialog<ResourceDownloadInput> {
  protected get content(): DialogContent {
    return this.overlayInputData.isUpdate ? UPDATE : FIRST_DOWNLOAD;
  }
}

const CANCEL_FIRST_DOWNLOAD: DialogContent = {
  title: 'RESOURCES.DOWNLOAD.CANCEL.TITLE',
  text: 'RESOURCES.DOWNLOAD.CANCEL.DESCRIPTION_INIT',
  cancel: 'RESOURCES.DOWNLOAD.CANCEL.CANCEL',
  confirm: 'RESOURCES.DOWNLOAD.CANCEL.OK',
  isOffline: true,
};
const CANCEL_UPDATE: DialogContent = {
  ...CANCEL_FIRST_DOWNLOAD,
  text: 'RESOURCES.DOWNLOAD.CANCEL.DESCRIPTION_UPDATE',
};

/** Without the first download the application cannot start. */
@Component({ selector: 'lv-resource-download-cancel', imports: [TextModal], template: QUESTION })
export class ResourceDownloadCancelDialog extends QuestionDialog<DownloadInput> {
  protected get content(): DialogContent {
    return this.overlayInputData.isUpdate ? CANCEL_UPDATE : CANCEL_FIRST_DOWNLOAD;
  }
}
