import { Component } from '@angular/core';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

/** Designs that the shop no longer has were taken out of the project. */
@Component({
  selector: 'lv-manual-mode-check-project-dialog',
  imports: [TextModal],
  template: QUESTION,
})
export class CheckProjectDialog extends QuestionDialog {
  protected readonly content = {
    title: 'CHECK_PROJECT.TITLE',
    text: 'CHECK_PROJECT.DESCRIPTION',
    confirm: 'CHECK_PROJECT.CONFIRM',
    back: DialogResult.Cancel,
  };
}
