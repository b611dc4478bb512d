import { Component } from '@angular/core';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

/** A chapter is deleted together with its photos. */
@Component({ selector: 'lv-section-delete-dialog', imports: [TextModal], template: QUESTION })
export class SectionDeleteDialogComponent extends QuestionDialog {
  protected readonly content = {
    title: 'STRUCTURE.CHAPTER.REMOVE.TITLE',
    text: 'STRUCTURE.CHAPTER.REMOVE.DESCRIPTION',
    cancel: 'COMMON.CANCEL',
    confirm: 'COMMON.DELETE',
    back: DialogResult.Cancel,
  };
}
