import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { CacheDomain, UserCacheKey } from '@/core/cache-domains';
import { retry } from '@/core/async/retry';
import { isCancellation } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { AuthApi, type SessionInfo } from '@/core/platform-services/auth-api';
import { CacheApi } from '@/core/platform-services/cache-api';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { parseJson, toJson } from '@/core/values';
import { basePath } from '@/core/base-path';
import { isConnectionFailure } from '../http/backend-failure';
import { OnlineCheck } from '../http/online-check';
import type { UserDto } from '../rest/models';
import { RedirectService } from '../rest/redirect-service';
import { SecurityService } from '../rest/security-service';
import { AuthService } from './auth-service';
import { AuthenticationActions, AuthenticationQuery } from './authentication-store';
import { StoredSession } from './stored-session';

const USER = [CacheDomain.USER_DATA_CACHE, UserCacheKey.USER_CACHE_KEY] as const;

/** Signs in on the shop's own page and remembers who did. */
@Injectable({ providedIn: 'root' })
@NamedLogger('NativeAuthService')
export class NativeAuthService extends AuthService {
  private readonly basePath = inject(basePath);
  private readonly http = inject(HttpClient);
  private readonly authApi = inject(AuthApi);
  private readonly cacheApi = inject(CacheApi);
  private readonly networkConnectionApi = inject(NetworkConnectionApi);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly onlineCheck = inject(OnlineCheck);
  private readonly securityService = inject(SecurityService);
  private readonly redirectService = inject(RedirectService);
  private readonly authenticationActions = inject(AuthenticationActions);
  private readonly authenticationQuery = inject(AuthenticationQuery);
  private readonly storedSession = inject(StoredSession);
  private readonly logger = inject(Logger);

  override async login(): Promise<UserDto | undefined> {
    if (!(await this.onlineCheck.askUntilOnline())) return undefined;
    this.logger.info(this, 'opening login');
    const session = await this.askForSession();
    if (!session) return undefined;
    await this.setSessionToCache(session);
    // Nobody should have to sign in again because one answer got lost.
    const { result } = await retry(() => this.fetchAndStoreUser(), { times: 4, pause: 500 });
    if (!result) throw new Error('The shop knows nobody after a sign-in');
    return result;
  }

  override async logout(showOfflineDialog = true): Promise<void> {
    const isOnline = showOfflineDialog
      ? await this.onlineCheck.askUntilOnline()
      : this.networkConnectionApi.hasInternetConnection();
    if (!isOnline) return;
    this.logger.info(this, 'performing logout');
    const { sessionId } = this.authenticationQuery.getValue();
    // Before the session ends, so that no answer from then on is taken for one that has expired.
    await this.clearSessionCaches();
    if (sessionId) await this.logoutFromBackend(sessionId);
    await this.logoutInBrowser();
  }

  override async getCurrentUser(): Promise<UserDto | undefined> {
    // Also without a connection: it may come back before the next start.
    const session = await this.getSessionFromCache();
    if (session) this.authenticationActions.setSessionId(session.id);
    if (!this.networkConnectionApi.hasInternetConnection()) return this.readStoredUser();
    return this.fetchAndStoreUser().catch((error: unknown) => {
      if (!isConnectionFailure(error)) throw error;
      return this.readStoredUser();
    });
  }

  getSessionFromCache(): Promise<SessionInfo | undefined> {
    return this.storedSession.read();
  }

  async setSessionToCache(session: SessionInfo): Promise<void> {
    this.authenticationActions.setSessionId(session.id);
    await this.storedSession.write(session);
  }

  async clearSessionCaches(): Promise<void> {
    await this.cacheApi.clearValue(...USER);
    await this.storedSession.clear();
    this.authenticationActions.clearSessionId();
  }

  /** Answers nothing when the customer leaves the page without a sign-in. */
  private async askForSession(): Promise<SessionInfo | undefined> {
    const cookieConsent = await this.analyticsService.isAnalyticsEnabled();
    try {
      return await this.authApi.nativeLogin(this.basePath, cookieConsent);
    } catch (error) {
      this.logger.info(this, 'nobody has signed in', error);
      return undefined;
    }
  }

  private async fetchAndStoreUser(): Promise<UserDto | undefined> {
    if (!this.basePath) return undefined;
    const user = await this.securityService.getCurrentUser();
    if (!user) return undefined;
    await this.cacheApi.setValue(...USER, toJson(user));
    return user;
  }

  private async readStoredUser(): Promise<UserDto | undefined> {
    const stored = await this.cacheApi.getValue(...USER);
    return stored ? (parseJson(stored) as UserDto) : undefined;
  }

  private async logoutFromBackend(sessionId: string): Promise<void> {
    const headers = { 'X-Authentication': sessionId };
    const options = { headers, params: { noRedirect: 1 }, responseType: 'text' } as const;
    try {
      await firstValueFrom(this.http.get(`${this.basePath}/auth/logout`, options));
    } catch (error) {
      if (isCancellation(error)) throw error;
      this.logger.warn(this, 'Logout failed with error:', error);
    }
  }

  private async logoutInBrowser(): Promise<void> {
    if (!this.basePath) return;
    const cookieConsent = await this.analyticsService.isAnalyticsEnabled();
    const { url, token } = await this.redirectService.logout(cookieConsent, true);
    await this.authApi.nativeLogout(url, token);
  }
}
