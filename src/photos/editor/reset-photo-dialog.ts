import { Component } from '@angular/core';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

@Component({ selector: 'lv-unsaved-changes-modal', imports: [TextModal], template: QUESTION })
export class ResetPhotoDialog extends QuestionDialog {
  protected readonly content = {
    title: 'IMAGE.EDIT.RESET_MODAL.TITLE',
    deny: 'IMAGE.EDIT.RESET_MODAL.NO',
    confirm: 'IMAGE.EDIT.RESET_MODAL.YES',
    back: DialogResult.Deny,
  };
}
