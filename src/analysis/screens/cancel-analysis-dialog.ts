import { Component } from '@angular/core';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

@Component({
  selector: 'lv-cancel-image-analysis-dialog',
  imports: [TextModal],
  template: QUESTION,
})
export class CancelImageAnalysisDialogComponent extends QuestionDialog {
  protected readonly content = {
    title: 'ANALYSIS.CANCEL.TITLE',
    text: 'ANALYSIS.CANCEL.DESCRIPTION',
    cancel: 'ANALYSIS.CANCEL.CANCEL',
    confirm: 'ANALYSIS.CANCEL.CONFIRM',
    back: DialogResult.Cancel,
  };
}
