import { Component } from '@angular/core';
import { DialogResult } from './dialog-result';
import { QUESTION, QuestionDialog } from './text-dialog';
import { TextModal } from './text-modal';

/** An editing screen is left with changes that were not taken over. */
@Component({ selector: 'lv-apply-changes-dialog', imports: [TextModal], template: QUESTION })
export class ApplyChangesDialog extends QuestionDialog {
  protected readonly content = {
    title: 'COMMON.APPLY_CHANGES.TITLE',
    text: 'COMMON.APPLY_CHANGES.DESCRIPTION',
    deny: 'COMMON.APPLY_CHANGES.NO',
    confirm: 'COMMON.APPLY_CHANGES.YES',
    showCancelTopRight: true,
    back: DialogResult.Cancel,
  };
}

/** A project with unsaved changes goes on to a step that does not need them saved. */
@Component({
  selector: 'lv-save-project-optional-dialog',
  imports: [TextModal],
  template: QUESTION,
})
export class SaveProjectOptionalDialog extends QuestionDialog {
  protected readonly content = {
    title: 'SHOPPING_CART.SAVE_DIALOG.TITLE',
    text: 'SHOPPING_CART.SAVE_DIALOG_OPTIONAL.DESCRIPTION',
    deny: 'COMMON.NOT_SAVE',
    confirm: 'COMMON.SAVE',
    showCancelTopRight: true,
    showCancelBottom: true,
    back: DialogResult.Cancel,
  };
}

/** A project with unsaved changes is left. */
@Component({
  selector: 'lv-project-unsaved-changes-dialog',
  imports: [TextModal],
  template: QUESTION,
})
export class ProjectUnsavedChangesDialog extends QuestionDialog {
  protected readonly content = {
    title: 'PROJECT.UNSAVED_CHANGES.TITLE',
    text: 'PROJECT.UNSAVED_CHANGES.DESCRIPTION',
    deny: 'COMMON.NOT_SAVE',
    confirm: 'COMMON.SAVE',
    showCancelTopRight: true,
    showCancelBottom: true,
    back: DialogResult.Cancel,
  };
}
