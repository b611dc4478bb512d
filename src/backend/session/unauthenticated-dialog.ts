import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import type { UserDto } from '../rest/models';
import { UserLoginActions } from './user-login-actions';
import { UserLogoutActions } from './user-logout-actions';

/** Something needs a signed-in customer. Closes with the customer, or with nobody. */
@Component({
  imports: [Modal, TranslatePipe],
  template: `
    <lv-modal
      [title]="'UNAUTHENTICATED.TITLE' | translate"
      [cancelLabel]="'COMMON.CANCEL' | translate"
      [confirmLabel]="'COMMON.SIGN_IN' | translate"
      [canConfirm]="!isSigningIn()"
      (cancelled)="cancel()"
      (confirmed)="signIn()"
    >
      {{ 'UNAUTHENTICATED.DESCRIPTION' | translate }}
      <p role="status">
        @if (hasFailed()) {
          {{ 'UNAUTHENTICATED.FAILED' | translate }}
        }
      </p>
    </lv-modal>
  `,
  styles: `
    p:not(:empty) {
      margin-top: var(--space-3);
      font-weight: var(--weight-medium);
    }
  `,
})
@NamedLogger('UnauthenticatedDialogComponent')
export class UnauthenticatedDialogComponent extends PortalOverlay<void, UserDto | undefined> {
  private readonly userLoginActions = inject(UserLoginActions);
  private readonly userLogoutActions = inject(UserLogoutActions);
  private readonly logger = inject(Logger);

  protected readonly isSigningIn = signal(false);
  protected readonly hasFailed = signal(false);

  override onDeviceBack(): void {}

  onEscape(): void {
    this.cancel();
  }

  protected async signIn(): Promise<void> {
    this.isSigningIn.set(true);
    this.hasFailed.set(false);
    try {
      this.close(await this.userLoginActions.login());
    } catch (error) {
      this.logger.warn(this, 'sign-in failed', error);
      this.hasFailed.set(true);
    }
    this.isSigningIn.set(false);
  }

  protected cancel(): void {
    this.userLogoutActions.reset();
    this.close(undefined);
  }
}
