import { Component } from '@angular/core';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { type DialogContent, TextModal } from '@/ui/dialogs/text-modal';

@Component({ selector: 'lv-delete-project-dialog', imports: [TextModal], template: QUESTION })
export class DeleteProjectDialog extends QuestionDialog {
  protected readonly content = questionWith('PROJECTS.DELETE.DESCRIPTION');
}

/** The cloud keeps photos only as long as their project. */
@Component({ selector: 'lv-delete-cloud-project-dialog', imports: [TextModal], template: QUESTION })
export class DeleteCloudProjectDialog extends QuestionDialog {
  protected readonly content = questionWith('PROJECTS.DELETE.DESCRIPTION_CLOUD');
}

function questionWith(text: string): DialogContent {
  return {
    title: 'PROJECTS.DELETE.TITLE',
    text,
    cancel: 'COMMON.CANCEL',
    confirm: 'COMMON.DELETE',
    back: DialogResult.Cancel,
  };
}
