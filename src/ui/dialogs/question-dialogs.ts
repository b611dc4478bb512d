import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DialogResult } from '@/core/enums';
import { PortalOverlay } from '../portal/portal-overlay';
import { TextModal } from './text-modal';

/** A newer version of the application is there for those who want it. */
@Component({
  imports: [TextModal],
  template: `
    <lv-text-modal
      titleKey="UPDATE.NEEDED.TITLE"
      cancelKey="UPDATE.NEEDED.CANCEL"
      confirmKey="UPDATE.NEEDED.CONFIRM"
      (answered)="close($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UpdateNeededDialogComponent extends PortalOverlay<void, DialogResult> {
  override onDeviceBack(): void {
    this.close(DialogResult.Cancel);
  }
}

/** The checkout needs a signed-in customer. */
@Component({
  selector: 'lv-shopping-basket-auth-dialog',
  imports: [TextModal],
  template: `
    <lv-text-modal
      titleKey="SHOPPING_CART.UNAUTHENTICATED.TITLE"
      textKey="SHOPPING_CART.UNAUTHENTICATED.DESCRIPTION"
      cancelKey="COMMON.CANCEL"
      confirmKey="COMMON.SIGN_IN"
      (answered)="close($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShoppingBasketAuthDialog extends PortalOverlay<void, DialogResult> {
  override onDeviceBack(): void {}
}

/** A photo is to take the place of another one on the cover. */
@Component({
  selector: 'lv-switch-cover-dialog',
  imports: [TextModal],
  template: `
    <lv-text-modal
      titleKey="IMAGE.COVER.CONFIRM.TITLE"
      textKey="IMAGE.COVER.CONFIRM.DESCRIPTION"
      cancelKey="IMAGE.COVER.CONFIRM.OK_AND_CANCEL"
      confirmKey="IMAGE.COVER.CONFIRM.OK_AND_CONTINUE"
      (answered)="close($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SwitchCoverDialog extends PortalOverlay<void, DialogResult> {
  override onDeviceBack(): void {
    this.close(DialogResult.Cancel);
  }
}
