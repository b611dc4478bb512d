import { inject, Injectable, InjectionToken } from '@angular/core';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { NavigationService } from '../navigation/navigation-service';
import { AuthService } from './auth-service';
import { UserStore } from './user-store';

export interface LogoutHandlerResult {
  readonly proceedLogout: boolean;
  readonly navigateToHome?: boolean;
}

/** Asked before a sign-out, since an open cloud project goes with its customer. */
export interface LogoutProjectHandler {
  /** Answers nothing while none of its projects is open. */
  handleLogout(): Promise<LogoutHandlerResult | undefined>;
}

/** Each kind of project adds its own; the first that has an answer decides. */
export const LOGOUT_PROJECT_HANDLER = new InjectionToken<readonly LogoutProjectHandler[]>(
  'LOGOUT_PROJECT_HANDLER',
);

@Injectable({ providedIn: 'root' })
export class UserLogoutActions {
  private readonly authService = inject(AuthService);
  private readonly navigationService = inject(NavigationService);
  private readonly portalService = inject(PortalService);
  private readonly store = inject(UserStore);
  private readonly projectHandlers = inject(LOGOUT_PROJECT_HANDLER, { optional: true }) ?? [];

  reset(): void {
    this.store.reset();
  }

  /** Leaves a project that goes with its customer first, for by the end another may be open. */
  async logout(): Promise<void> {
    const { proceedLogout, navigateToHome } = await this.askProjectHandlers();
    if (!proceedLogout) return;
    if (navigateToHome) await this.navigationService.redirectToHome(true);
    try {
      // The device forgets the session first, so nobody has to wait for the shop to do so.
      await waitCovered(this.portalService, () => this.authService.logout(), { canBeLeft: true });
    } finally {
      this.reset();
    }
  }

  private async askProjectHandlers(): Promise<LogoutHandlerResult> {
    for (const handler of this.projectHandlers) {
      const answer = await handler.handleLogout();
      if (answer) return answer;
    }
    return { proceedLogout: true };
  }
}
