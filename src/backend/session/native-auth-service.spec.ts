import type { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CacheDomain } from '@/core/cache-domains';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { AuthApi } from '@/core/platform-services/auth-api';
import { CacheApi } from '@/core/platform-services/cache-api';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { SHOP, startBackend } from '../testing/start-backend';
import { AuthService } from './auth-service';
import { AuthenticationActions, AuthenticationQuery } from './authentication-store';
import { CREDENTIAL_KEY_PLUGIN } from './stored-session';

const MARA = { userId: '7', firstName: 'Mara' };

const answer = async (http: HttpTestingController, path: string, body: object) => {
  const request = await vi.waitFor(() => http.expectOne(SHOP + path));
  request.flush(body);
};

const sessionId = () => TestBed.inject(AuthenticationQuery).getValue().sessionId;

/** A device on which Mara has signed in. */
async function startSignedIn() {
  const nativeLogin = async () => ({ name: 'shop', id: 'session-1' });
  const nativeLogout = vi.fn(async () => undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: CacheApi, useClass: MemoryCacheApi },
      { provide: AnalyticsService, useValue: { isAnalyticsEnabled: async () => true } },
      {
        provide: CREDENTIAL_KEY_PLUGIN,
        useValue: {
          encrypt: async ({ text }: { text: string }) => ({ data: btoa(text) }),
          decrypt: async ({ data }: { data: string }) => ({ text: atob(data) }),
        },
      },
    ],
  });
  TestBed.overrideProvider(AuthApi, { useValue: { nativeLogin, nativeLogout } });
  const { http, hasInternetConnection, openDialog } = startBackend();
  const authService = TestBed.inject(AuthService);
  const login = authService.login();
  await answer(http, '/api/public/currentUser', MARA);
  expect([await login, sessionId()]).toEqual([MARA, 'session-1']);
  return { authService, http, hasInternetConnection, openDialog, nativeLogout };
}

it('knows customer and session at a start without a connection, which may come back', async () => {
  const { authService, hasInternetConnection } = await startSignedIn();
  TestBed.inject(AuthenticationActions).clearSessionId();
  hasInternetConnection.mockReturnValue(false);
  expect(await authService.getCurrentUser()).toEqual(MARA);
  expect(sessionId()).toBe('session-1');
});

it('forgets the customer at a sign-out, also when the session had ended before', async () => {
  const { authService, http, nativeLogout, openDialog } = await startSignedIn();
  const logout = authService.logout();
  const ending = await vi.waitFor(() => http.expectOne(`${SHOP}/auth/logout?noRedirect=1`));
  ending.flush('', { status: 401, statusText: 'Unauthorized' });
  const page = { url: `${SHOP}/logout`, token: 'key' };
  await answer(http, '/api/public/redirect/logout?cookieConsent=true&embed=true', page);
  await logout;
  expect(nativeLogout).toHaveBeenCalledWith(page.url, page.token);
  const stored = await TestBed.inject(CacheApi).getDomain(CacheDomain.USER_DATA_CACHE);
  expect([stored, sessionId()]).toEqual([[], undefined]);
  expect(openDialog).not.toHaveBeenCalled();
});
