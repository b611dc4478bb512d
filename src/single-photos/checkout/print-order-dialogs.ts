import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { OrderDoubts } from '@/projects/checkout/checkout-dialogs';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { MESSAGE, MessageDialog, QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

/** There is nothing to order or to upload. */
@Component({ selector: 'lv-no-selected-photos-dialog', imports: [TextModal], template: MESSAGE })
export class NoSelectedPhotosDialog extends MessageDialog {
  protected readonly content = {
    title: 'SINGLE_PHOTOS_OVERVIEW.NO_SELECTED_PHOTOS_MODAL.TITLE',
    text: 'SINGLE_PHOTOS_OVERVIEW.NO_SELECTED_PHOTOS_MODAL.CONTENT',
    confirm: 'COMMON.BACK',
  };
}

/** The prints can be ordered, although some may not look as the customer wants them. */
@Component({
  selector: 'lv-single-photo-validation-warnings-dialog',
  imports: [TextModal],
  template: QUESTION,
})
export class SinglePhotoValidationWarningsDialog extends QuestionDialog<OrderDoubts> {
  protected readonly content = {
    title: 'WARNINGS.CONFIRM.TITLE',
    text: 'WARNINGS.CONFIRM.DESCRIPTION_SINGLE_PHOTO',
    cancel: 'WARNINGS.CONFIRM.OK_AND_CANCEL',
    confirm: 'WARNINGS.CONFIRM.OK_AND_CONTINUE',
  };
}

/** One quantity is about to replace different ones. */
@Component({
  selector: 'lv-single-photos-not-common-dialog',
  imports: [TextModal, TranslatePipe],
  template: `
    <lv-text-modal [content]="content" (answered)="close($event)">
      {{
        'SINGLE_PHOTOS_OVERVIEW.CHANGE_QUANTITY_MODAL.INCONSISTENT_QUANTITY_TEXT'
          | translate: { count: overlayInputData }
      }}
    </lv-text-modal>
  `,
})
export class SinglePhotosNotCommonDialog extends QuestionDialog<number> {
  protected readonly content = {
    title: 'SINGLE_PHOTOS_OVERVIEW.CHANGE_QUANTITY_MODAL.INCONSISTENT_QUANTITY_TITLE',
    cancel: 'COMMON.CANCEL',
    confirm: 'SINGLE_PHOTOS_OVERVIEW.CHANGE_QUANTITY_MODAL.SAVE',
    back: DialogResult.Cancel,
  };
}
