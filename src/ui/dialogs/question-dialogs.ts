import { Component } from '@angular/core';
import { DialogResult } from './dialog-result';
import { QUESTION, QuestionDialog } from './text-dialog';
import { TextModal } from './text-modal';

/** A newer version of the application is there for those who want it. */
@Component({ imports: [TextModal], template: QUESTION })
export class UpdateNeededDialogComponent extends QuestionDialog {
  protected readonly content = {
    title: 'UPDATE.NEEDED.TITLE',
    cancel: 'UPDATE.NEEDED.CANCEL',
    confirm: 'UPDATE.NEEDED.CONFIRM',
    back: DialogResult.Cancel,
  };
}

/** The checkout needs a signed-in customer. */
@Component({
  selector: 'lv-shopping-basket-auth-dialog',
  imports: [TextModal],
  template: QUESTION,
})
export class ShoppingBasketAuthDialog extends QuestionDialog {
  protected readonly content = {
    title: 'SHOPPING_CART.UNAUTHENTICATED.TITLE',
    text: 'SHOPPING_CART.UNAUTHENTICATED.DESCRIPTION',
    cancel: 'COMMON.CANCEL',
    confirm: 'COMMON.SIGN_IN',
  };
}

/** The shop knows nobody, although the customer wanted to sign in. */
@Component({ selector: 'lv-sign-in-failed-dialog', imports: [TextModal], template: QUESTION })
export class SignInFailedDialog extends QuestionDialog {
  protected readonly content = {
    title: 'COMMON.SIGN_IN',
    text: 'UNAUTHENTICATED.FAILED',
    cancel: 'COMMON.CANCEL',
    confirm: 'COMMON.RETRY',
    back: DialogResult.Cancel,
  };
}

/** A photo is to take the place of another one on the cover. */
@Component({ selector: 'lv-switch-cover-dialog', imports: [TextModal], template: QUESTION })
export class SwitchCoverDialog extends QuestionDialog {
  protected readonly content = {
    title: 'IMAGE.COVER.CONFIRM.TITLE',
    text: 'IMAGE.COVER.CONFIRM.DESCRIPTION',
    cancel: 'IMAGE.COVER.CONFIRM.OK_AND_CANCEL',
    confirm: 'IMAGE.COVER.CONFIRM.OK_AND_CONTINUE',
    back: DialogResult.Cancel,
  };
}
