import { Component, Pipe, type PipeTransform } from '@angular/core';
import { QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

/** Two decimals after a comma, as all our countries write it. Little is never shown as nothing. */
@Pipe({ name: 'lvResourceDownloadSize' })
export class ResourceDownloadSize implements PipeTransform {
  transform(megabytes: number): string {
    return Math.max(megabytes, 0.01).toFixed(2).replace('.', ',');
  }
}

interface ResourceDownloadInput {
  readonly resourceDownloadSizeMB: number;
}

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
  protected readonly content = {
    title: 'RESOURCES.INIT.TITLE',
    text: 'RESOURCES.INIT.DESCRIPTION',
    cancel: 'COMMON.CANCEL',
    confirm: 'COMMON.DOWNLOAD',
    isOffline: true,
  };
}

/** Without the first download the application cannot start. */
@Component({ selector: 'lv-resource-download-cancel', imports: [TextModal], template: QUESTION })
export class ResourceDownloadCancelDialog extends QuestionDialog {
  protected readonly content = {
    title: 'RESOURCES.DOWNLOAD.CANCEL.TITLE',
    text: 'RESOURCES.DOWNLOAD.CANCEL.DESCRIPTION_INIT',
    cancel: 'RESOURCES.DOWNLOAD.CANCEL.CANCEL',
    confirm: 'RESOURCES.DOWNLOAD.CANCEL.OK',
    isOffline: true,
  };
}
