import { Component, inject } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';
import { AppStoreRedirectComponent } from './app-store-redirect';

/** What the customer does instead of uploading too much. */
export interface UploadLimitWarning {
  readonly confirmAction: 'downloadApp' | 'saveProject';
}

const WITH_STORE_LINK = `
  <lv-text-modal [content]="content" (answered)="close($event)">
    <lv-app-store-redirect (appStoreLinkClick)="countStoreVisit()" />
  </lv-text-modal>
`;

abstract class UploadLimitDialog<Data = void> extends QuestionDialog<Data> {
  private readonly analyticsService = inject(AnalyticsService);

  protected countStoreVisit(): void {
    const { IMAGE_UPLOAD_LIMIT_DIALOG_APP_DOWNLOAD } = AnalyticsEvent;
    this.analyticsService.trackAndLogEvent(this, IMAGE_UPLOAD_LIMIT_DIALOG_APP_DOWNLOAD, {});
  }
}

/** Tells beforehand that a browser takes only so many photos. */
@Component({
  selector: 'lv-image-upload-limit-info-dialog',
  imports: [AppStoreRedirectComponent, TextModal],
  template: WITH_STORE_LINK,
})
@NamedLogger('ImageUploadLimitInfoDialog')
export class ImageUploadLimitInfoDialog extends UploadLimitDialog {
  protected readonly content = {
    title: 'IMAGE_UPLOAD.LIMIT_INFO_DIALOG.TITLE',
    text: 'IMAGE_UPLOAD.LIMIT_INFO_DIALOG.DESCRIPTION',
    cancel: 'IMAGE_UPLOAD.LIMIT_INFO_DIALOG.CANCEL',
    confirm: 'IMAGE_UPLOAD.LIMIT_INFO_DIALOG.CONFIRM',
    back: DialogResult.Cancel,
  };
}

/** The chosen photos are more than a browser takes. */
@Component({
  selector: 'lv-image-upload-limit-warning-dialog',
  imports: [AppStoreRedirectComponent, TextModal],
  template: WITH_STORE_LINK,
})
@NamedLogger('ImageUploadLimitWarningDialog')
export class ImageUploadLimitWarningDialog extends UploadLimitDialog<UploadLimitWarning> {
  protected get content() {
    return {
      title: 'IMAGE_UPLOAD.LIMIT_WARNING_DIALOG.TITLE',
      text: 'IMAGE_UPLOAD.LIMIT_WARNING_DIALOG.DESCRIPTION',
      cancel: 'IMAGE_UPLOAD.LIMIT_WARNING_DIALOG.CANCEL',
      confirm:
        this.overlayInputData.confirmAction === 'saveProject'
          ? 'IMAGE_UPLOAD.LIMIT_WARNING_DIALOG.CONFIRM_SAVE_PROJECT'
          : 'IMAGE_UPLOAD.LIMIT_WARNING_DIALOG.CONFIRM_DOWNLOAD_APP',
      back: DialogResult.Cancel,
    };
  }
}
