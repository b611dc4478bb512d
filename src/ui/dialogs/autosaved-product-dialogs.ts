import { Component } from '@angular/core';
import { QUESTION, QuestionDialog } from './text-dialog';
import { TextModal } from './text-modal';

/** The autosaved project's product is gone for good. */
@Component({
  selector: 'lv-autosaved-project-missing-product-dialog',
  imports: [TextModal],
  template: QUESTION,
})
export class AutosavedProjectMissingProductDialog extends QuestionDialog {
  protected readonly content = {
    title: 'PROJECTS.AUTOSAVE.PRODUCT_NOT_AVAILABLE.TITLE',
    text: 'PROJECTS.AUTOSAVE.PRODUCT_NOT_AVAILABLE.DESCRIPTION',
    confirm: 'COMMON.CONTINUE',
  };
}

/** The autosaved project's product is out of the shop for a while. */
@Component({
  selector: 'lv-autosaved-project-temporarily-unavailable-product-dialog',
  imports: [TextModal],
  template: QUESTION,
})
export class AutosavedProjectTemporarilyUnavailableProductDialog extends QuestionDialog {
  protected readonly content = {
    title: 'PROJECTS.AUTOSAVE.PRODUCT_TEMPORARILY_NOT_AVAILABLE.TITLE',
    text: 'PROJECTS.AUTOSAVE.PRODUCT_TEMPORARILY_NOT_AVAILABLE.DESCRIPTION',
    confirm: 'COMMON.CONTINUE',
  };
}
