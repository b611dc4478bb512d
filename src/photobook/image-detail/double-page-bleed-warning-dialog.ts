import { Component } from '@angular/core';
import { QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

/** A photo across two pages loses a strip in the middle. */
@Component({
  selector: 'lv-double-page-bleed-warning-dialog',
  imports: [TextModal],
  template: QUESTION,
})
export class DoublePageBleedWarningDialog extends QuestionDialog {
  protected readonly content = {
    title: 'IMAGE.PLACE.CONFIRM.TITLE',
    text: 'IMAGE.PLACE.CONFIRM.DESCRIPTION',
    cancel: 'IMAGE.PLACE.CONFIRM.CANCEL',
    confirm: 'IMAGE.PLACE.CONFIRM.CONTINUE',
  };
}
