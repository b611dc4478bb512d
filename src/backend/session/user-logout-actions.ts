import { inject, Injectable, InjectionToken } from '@angular/core';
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
  private readonly store = inject(UserStore);
  private readonly projectHandlers = inject(LOGOUT_PROJECT_HANDLER, { optional: true }) ?? [];

  reset(): void {
    this.store.reset();
  }

  /** Answers whether the open screen has to be left now. */
  async logout(): Promise<{ readonly navigateToHome: boolean }> {
    const { proceedLogout, navigateToHome = false } = await this.askProjectHandlers();
    if (!proceedLogout) return { navigateToHome: false };
    try {
      await this.authService.logout();
    } finally {
      this.reset();
    }
    return { navigateToHome };
  }

  private async askProjectHandlers(): Promise<LogoutHandlerResult> {
    for (const handler of this.projectHandlers) {
      const answer = await handler.handleLogout();
      if (answer) return answer;
    }
    return { proceedLogout: true };
  }
}
