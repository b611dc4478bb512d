import { Component } from '@angular/core';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

/** Who gives the photos to the months: the customer denies what the application would do. */
@Component({
  selector: 'lv-calendar-assignment-type-overlay',
  imports: [TextModal],
  template: QUESTION,
})
export class CalendarAssignmentTypeOverlay extends QuestionDialog {
  protected readonly content = {
    title: 'CALENDAR.ASSIGNMENT.TYPE.QUESTION',
    text: 'CALENDAR.ASSIGNMENT.TYPE.DESCRIPTION',
    cancel: 'COMMON.BACK',
    deny: 'CALENDAR.ASSIGNMENT.TYPE.MANUAL',
    confirm: 'CALENDAR.ASSIGNMENT.TYPE.AUTO',
    back: DialogResult.Cancel,
  };
}

/** The months are left, and what they were given would be gone. */
@Component({
  selector: 'lv-cancel-month-assignment-dialog',
  imports: [TextModal],
  template: QUESTION,
})
export class CancelMonthAssignmentDialog extends QuestionDialog {
  protected readonly content = {
    title: 'CALENDAR.ASSIGNMENT.CANCEL_DIALOG.TITLE',
    text: 'CALENDAR.ASSIGNMENT.CANCEL_DIALOG.DESCRIPTION',
    deny: 'COMMON.CANCEL',
    confirm: 'CALENDAR.ASSIGNMENT.CANCEL_DIALOG.CONFIRM',
    back: DialogResult.Cancel,
  };
}

/** Some months have no photo yet. */
@Component({ selector: 'lv-empty-months-dialog', imports: [TextModal], template: QUESTION })
export class EmptyMonthsDialog extends QuestionDialog {
  protected readonly content = {
    title: 'CALENDAR.ASSIGNMENT.FINISH_DIALOG.TITLE',
    text: 'CALENDAR.ASSIGNMENT.FINISH_DIALOG.DESCRIPTION',
    deny: 'COMMON.BACK',
    confirm: 'COMMON.NEXT',
    back: DialogResult.Cancel,
  };
}
