import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isPhotoBookProject } from '@/model/project/project-guards';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { MESSAGE, MessageDialog, QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';
import { ProjectQuery } from '../contracts/project-query';

/** What does not stop an order, but may not be as the customer wants it. */
export interface OrderDoubts {
  readonly hasWarnings: boolean;
  /** How many places for photos the customer has left empty. */
  readonly emptyPlaceCount: number;
  readonly hasEmptyPages: boolean;
  readonly hasCutOffTexts: boolean;
  /** How many of the chosen photos no page had room for. */
  readonly unplacedPhotoCount: number;
}

/** The project can be ordered, although something about it may not be as the customer wants it. */
@Component({
  selector: 'lv-project-validation-warnings-dialog',
  imports: [TextModal, TranslatePipe],
  template: `
    <lv-text-modal [content]="content" (answered)="close($event)">
      @if (overlayInputData.hasWarnings) {
        <p>
          @if (overlayInputData.emptyPlaceCount; as nof_places) {
            {{ 'WARNINGS.CONFIRM.EMPTY_PLACES' | translate: { nof_places } }}
          }
          @if (overlayInputData.hasEmptyPages) {
            {{ 'WARNINGS.CONFIRM.EMPTY_PAGES' | translate }}
          }
          @if (overlayInputData.hasCutOffTexts) {
            {{ 'WARNINGS.CONFIRM.CUT_OFF_TEXTS' | translate }}
          }
          {{ 'WARNINGS.CONFIRM.DESCRIPTION' | translate }}
        </p>
      }
      @if (overlayInputData.unplacedPhotoCount; as nof_images) {
        <p>
          {{ 'WARNINGS.NOT_ALL_IMAGES_IN_BOOK.MESSAGE' | translate: { nof_images } }}
          {{ 'WARNINGS.NOT_ALL_IMAGES_IN_BOOK.MODAL.DESCRIPTION' | translate }}
        </p>
      }
    </lv-text-modal>
  `,
  styles: `
    p + p {
      margin-top: var(--space-3);
    }
  `,
})
export class ProjectValidationWarningsDialog extends QuestionDialog<OrderDoubts> {
  protected readonly content = {
    title: 'WARNINGS.CONFIRM.TITLE',
    cancel: 'WARNINGS.CONFIRM.OK_AND_CANCEL',
    confirm: 'WARNINGS.CONFIRM.OK_AND_CONTINUE',
  };
}

/** Prices as they are written for the customer. */
interface PriceRise {
  readonly price: string;
  readonly earlier: string;
}

/** The shop has raised a price since the application has shown it. */
@Component({
  selector: 'lv-price-rise-dialog',
  imports: [TextModal, TranslatePipe],
  template: `
    <lv-text-modal [content]="content" (answered)="close($event)">
      {{ 'SHOPPING_CART.PRICE_RISE.DESCRIPTION' | translate: overlayInputData }}
    </lv-text-modal>
  `,
})
export class PriceRiseDialog extends QuestionDialog<PriceRise> {
  protected readonly content = {
    title: 'SHOPPING_CART.PRICE_RISE.TITLE',
    cancel: 'COMMON.CANCEL',
    confirm: 'SHOPPING_CART.ADD_TO',
    back: DialogResult.Cancel,
  };
}

/** An order needs a customer, who signs in afterwards. */
@Component({
  selector: 'lv-image-upload-authentication-dialog',
  imports: [TextModal],
  template: QUESTION,
})
export class ImageUploadAuthenticationDialog extends QuestionDialog {
  private readonly project = inject(ProjectQuery).project$.value;

  protected readonly content = {
    title: 'SHOPPING_CART.UNAUTHENTICATED_ORDER.TITLE',
    text:
      this.project && isPhotoBookProject(this.project)
        ? 'SHOPPING_CART.UNAUTHENTICATED_ORDER.DESCRIPTION'
        : 'SHOPPING_CART.UNAUTHENTICATED_ORDER.DESCRIPTION_SINGLE_PHOTOS',
    cancel: 'COMMON.CANCEL',
    confirm: 'COMMON.SIGN_IN',
    back: DialogResult.Cancel,
  };
}

/** The shop has taken the product out for a while. */
@Component({
  selector: 'lv-product-temporarily-not-available-dialog',
  imports: [TextModal],
  template: MESSAGE,
})
export class ProductTemporarilyNotAvailableDialog extends MessageDialog {
  protected readonly content = {
    title: 'SHOPPING_CART.PRODUCT_TEMPORARILY_NOT_AVAILABLE.TITLE',
    text: 'SHOPPING_CART.PRODUCT_TEMPORARILY_NOT_AVAILABLE.DESCRIPTION',
    confirm: 'COMMON.CANCEL',
  };
}

/** The shop has taken an add-on out since the project got it. */
@Component({ selector: 'lv-add-on-withdrawn-dialog', imports: [TextModal], template: MESSAGE })
export class AddOnWithdrawnDialog extends MessageDialog {
  protected readonly content = {
    title: 'SHOPPING_CART.ADD_ON_WITHDRAWN.TITLE',
    text: 'SHOPPING_CART.ADD_ON_WITHDRAWN.DESCRIPTION',
    confirm: 'COMMON.OK',
  };
}

/** It was paid for on the shop's own page before the device knew that it lay in the cart. */
@Component({
  selector: 'lv-already-ordered-dialog',
  imports: [TextModal],
  template: MESSAGE,
})
export class AlreadyOrderedDialog extends MessageDialog {
  protected readonly content = {
    title: 'SHOPPING_CART.ALREADY_ORDERED.TITLE',
    text: 'SHOPPING_CART.ALREADY_ORDERED.DESCRIPTION',
    confirm: 'COMMON.OK',
  };
}

/** The shop does not take it out, and may never do so. */
@Component({ selector: 'lv-earlier-version-dialog', imports: [TextModal], template: QUESTION })
export class EarlierVersionDialog extends QuestionDialog {
  protected readonly content = {
    title: 'SHOPPING_CART.EARLIER_VERSION.TITLE',
    text: 'SHOPPING_CART.EARLIER_VERSION.DESCRIPTION',
    deny: 'SHOPPING_CART.EARLIER_VERSION.ORDER',
    confirm: 'COMMON.RETRY',
    showCancelTopRight: true,
    showCancelBottom: true,
    back: DialogResult.Cancel,
  };
}

/** The project has been ordered, only the shop's page did not open. */
@Component({ selector: 'lv-cart-not-shown-dialog', imports: [TextModal], template: QUESTION })
export class CartNotShownDialog extends QuestionDialog {
  protected readonly content = {
    title: 'SHOPPING_CART.NOT_SHOWN.TITLE',
    text: 'SHOPPING_CART.NOT_SHOWN.DESCRIPTION',
    cancel: 'SHOPPING_CART.NOT_SHOWN.LATER',
    confirm: 'COMMON.RETRY',
    back: DialogResult.Cancel,
  };
}
