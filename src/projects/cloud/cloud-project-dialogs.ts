import { Component } from '@angular/core';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { MESSAGE, MessageDialog, QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

/** The project is not, or no longer, in the customer's account. */
@Component({ selector: 'lv-cloud-not-found-dialog', imports: [TextModal], template: MESSAGE })
export class CloudNotFoundDialog extends MessageDialog {
  protected readonly content = {
    title: 'CLOUD.DIALOG.PROJECT_NOT_FOUND.TITLE',
    text: 'CLOUD.DIALOG.PROJECT_NOT_FOUND.INFO',
    confirm: 'COMMON.OK',
  };

  override onDeviceBack(): void {}
}

/** The open project is not in the account; what is open may be all that is left of it. */
@Component({
  selector: 'lv-open-cloud-project-deleted-dialog',
  imports: [TextModal],
  template: QUESTION,
})
export class OpenCloudProjectDeletedDialog extends QuestionDialog {
  protected readonly content = {
    title: 'CLOUD.DIALOG.SAVE.DELETED_ERROR.TITLE',
    text: 'CLOUD.DIALOG.SAVE.DELETED_ERROR.INFO',
    cancel: 'COMMON.CANCEL',
    deny: 'CONTROLS.SAVE_AS_LOCAL',
    confirm: 'CONTROLS.SAVE_AS_CLOUD',
    back: DialogResult.Cancel,
  };
}
