import { Component } from '@angular/core';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

/** Not everything that a text can look like can be printed raised. */
@Component({
  selector: 'lv-manual-mode-raised-print-auto-correction-dialog',
  imports: [TextModal],
  template: QUESTION,
})
export class RaisedPrintAutoCorrectionDialog extends QuestionDialog {
  protected readonly content = {
    title: 'RAISED_PRINT.FORMAT_DIALOG.TITLE',
    text: 'RAISED_PRINT.FORMAT_DIALOG.DESCRIPTION',
    cancel: 'COMMON.CANCEL',
    confirm: 'RAISED_PRINT.FORMAT_DIALOG.CONFIRM',
    back: DialogResult.Cancel,
  };
}
