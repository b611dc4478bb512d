import { inject, Injectable } from '@angular/core';
import { PortalService } from '@/ui/portal/portal-service';
import type { UserDto } from '../rest/models';
import { UnauthenticatedDialogComponent } from './unauthenticated-dialog';
import { UserQuery } from './user-store';

@Injectable({ providedIn: 'root' })
export class UserLoginIfNeededActions {
  private readonly userQuery = inject(UserQuery);
  private readonly portalService = inject(PortalService);

  /** Answers nobody when the customer does not want to sign in. */
  async loginIfNeeded(): Promise<UserDto | undefined> {
    return (
      this.userQuery.getValue().user ??
      (await this.portalService.openDialog(UnauthenticatedDialogComponent))
    );
  }
}
