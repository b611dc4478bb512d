import { Component } from '@angular/core';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

@Component({ selector: 'lv-delete-project-dialog', imports: [TextModal], template: QUESTION })
export class DeleteProjectDialog extends QuestionDialog {
  protected readonly content = {
    title: 'PROJECTS.DELETE.TITLE',
    text: 'PROJECTS.DELETE.DESCRIPTION',
    cancel: 'COMMON.CANCEL',
    confirm: 'COMMON.DELETE',
    back: DialogResult.Cancel,
  };
}
