import { inject, Injectable } from '@angular/core';
import { AuthApi, type SessionInfo } from '@/core/platform-services/auth-api';
import { APP_REDIRECT_URL, consentFlag, InAppBrowser, withParameters } from './in-app-browser';

@Injectable({ providedIn: 'root' })
export class MobileAuthApi extends AuthApi {
  private readonly inAppBrowser = inject(InAppBrowser);
  private readonly redirectUrl = inject(APP_REDIRECT_URL);

  override async nativeLogin(basePath: string, cookieConsent: boolean): Promise<SessionInfo> {
    const loginPage = withParameters(`${basePath}/login`, {
      embed: '1',
      cookieConsent: consentFlag(cookieConsent),
      url: this.redirectUrl,
    });
    const answer = await this.inAppBrowser.visit(loginPage);
    if (answer === undefined) {
      throw new Error('[AUTH] The user closed the login browser window');
    }
    return sessionIn(answer);
  }

  /** Nobody waits for what the shop does on its page, and it may take its time. */
  override async nativeLogout(logoutUrl: string, token?: string): Promise<void> {
    const logoutPage = withParameters(logoutUrl, {
      url: this.redirectUrl,
      ...(token && { access_token: token }),
    });
    await this.inAppBrowser.beginVisit(logoutPage);
  }
}

function sessionIn(answer: string): SessionInfo {
  const parameters = URL.canParse(answer) ? new URL(answer).searchParams : undefined;
  const name = parameters?.get('sname');
  const id = parameters?.get('sid');
  if (!name || !id) throw new Error('[AUTH] No redirect URL provided after login');
  return { name, id };
}
