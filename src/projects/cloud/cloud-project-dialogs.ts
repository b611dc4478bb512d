import { Component } from '@angular/core';
import { MESSAGE, MessageDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

/** The shop does not have the project any more. */
@Component({ selector: 'lv-cloud-not-found-dialog', imports: [TextModal], template: MESSAGE })
export class CloudNotFoundDialog extends MessageDialog {
  protected readonly content = {
    title: 'CLOUD.DIALOG.PROJECT_NOT_FOUND.TITLE',
    text: 'CLOUD.DIALOG.PROJECT_NOT_FOUND.INFO',
    confirm: 'COMMON.OK',
  };

  override onDeviceBack(): void {}
}

/** The open project was deleted in the cloud; what is open is all that is left of it. */
@Component({
  selector: 'lv-open-cloud-project-deleted-dialog',
  imports: [TextModal],
  template: MESSAGE,
})
export class OpenCloudProjectDeletedDialog extends MessageDialog {
  protected readonly content = {
    title: 'CLOUD.DIALOG.SAVE.DELETED_ERROR.TITLE',
    text: 'CLOUD.DIALOG.SAVE.DELETED_ERROR.INFO',
    confirm: 'COMMON.CONFIRM',
  };

  override onDeviceBack(): void {}
}
