import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import type { UserDto } from '../rest/models';
import { UserLoginActions } from './user-login-actions';
import { UserLogoutActions } from './user-logout-actions';

/** Something needs a signed-in customer. Closes with the customer, or with nobody. */
@Component({
  imports: [Modal, TranslatePipe],
  template: `
    @if (!isSigningIn()) {
      <lv-modal
        [title]="'UNAUTHENTICATED.TITLE' | translate"
        [cancelLabel]="'COMMON.CANCEL' | translate"
        [confirmLabel]="'COMMON.SIGN_IN' | translate"
        (cancelled)="cancel()"
        (confirmed)="signIn()"
      >
        {{ 'UNAUTHENTICATED.DESCRIPTION' | translate }}
      </lv-modal>
    }
  `,
})
export class UnauthenticatedDialogComponent extends PortalOverlay<void, UserDto | undefined> {
  private readonly userLoginActions = inject(UserLoginActions);
  private readonly userLogoutActions = inject(UserLogoutActions);

  /** Another dialog takes its place then. */
  protected readonly isSigningIn = signal(false);

  override onDeviceBack(): void {}

  onEscape(): void {
    this.cancel();
  }

  protected async signIn(): Promise<void> {
    this.isSigningIn.set(true);
    const user = await this.userLoginActions.login();
    if (user) this.close(user);
    else this.cancel();
  }

  protected cancel(): void {
    this.userLogoutActions.reset();
    this.close(undefined);
  }
}
