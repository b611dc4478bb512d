import { inject, Injectable } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { SignInFailedDialog } from '@/ui/dialogs/question-dialogs';
import { waitingDialog } from '@/ui/dialogs/waiting-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import { isConnectionFailure } from '../http/backend-failure';
import type { UserDto, UserPermission } from '../rest/models';
import { PermissionsService } from '../rest/permissions-service';
import { AuthService } from './auth-service';
import { UserStore } from './user-store';

@Injectable({ providedIn: 'root' })
@NamedLogger('UserLoginActions')
export class UserLoginActions {
  private readonly authService = inject(AuthService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly networkConnectionApi = inject(NetworkConnectionApi);
  private readonly portalService = inject(PortalService);
  private readonly store = inject(UserStore);
  private readonly logger = inject(Logger);

  async setCurrentlyLoggedInUser(): Promise<void> {
    await this.keep(await this.authService.getCurrentUser());
  }

  /**
   * Answers nobody when the customer gives up. Whoever signs in later, in the window that is still
   * open, is signed in all the same, but nothing else goes on.
   */
  async login(): Promise<UserDto | undefined> {
    try {
      return await this.portalService.openDialog(waitingDialog<UserDto | undefined>(), {
        title: 'COMMON.SIGN_IN',
        text: 'UNAUTHENTICATED.IN_WINDOW',
        waitFor: () => this.signIn(),
      });
    } catch (error) {
      this.logger.warn(this, 'sign-in failed', error);
      const answer = await this.portalService.openDialog(SignInFailedDialog);
      return answer === DialogResult.Confirm ? this.login() : undefined;
    }
  }

  private async signIn(): Promise<UserDto | undefined> {
    const user = await this.authService.login();
    await this.keep(user);
    return user;
  }

  private async keep(user: UserDto | undefined): Promise<void> {
    this.store.update({ user, permissions: await this.permissionsOf(user) });
  }

  private async permissionsOf(user: UserDto | undefined): Promise<readonly UserPermission[]> {
    // A start without a connection knows the customer and must not ask for one.
    const canAsk = user?.userId && this.networkConnectionApi.hasInternetConnection();
    if (!canAsk) return [];
    return this.permissionsService.getUsersPermissions().catch((error: unknown) => {
      if (!isConnectionFailure(error)) throw error;
      return [];
    });
  }
}
