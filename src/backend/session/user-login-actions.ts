import { inject, Injectable } from '@angular/core';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { isConnectionFailure } from '../http/backend-failure';
import type { UserDto, UserPermission } from '../rest/models';
import { PermissionsService } from '../rest/permissions-service';
import { AuthService } from './auth-service';
import { UserStore } from './user-store';

@Injectable({ providedIn: 'root' })
export class UserLoginActions {
  private readonly authService = inject(AuthService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly networkConnectionApi = inject(NetworkConnectionApi);
  private readonly store = inject(UserStore);

  async setCurrentlyLoggedInUser(): Promise<void> {
    await this.keep(await this.authService.getCurrentUser());
  }

  async login(): Promise<UserDto | undefined> {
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
