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

const CURRENT_USER = '/api/public/currentUser';

const answer = async (http: HttpTestingController, path: string, body: object) => {
  const request = await vi.waitFor(() => http.expectOne(SHOP + path));
  request.flush(body);
};

const sessionId = () => TestBed.inject(AuthenticationQuery).getValue().sessionId;

/** A device whose customer has come back from the shop's page. */
function startSigningIn() {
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
  const backend = startBackend();
  const authService = TestBed.inject(AuthService);
  return { ...backend, authService, login: authService.login(), nativeLogout };
}

/** A device on which Mara has signed in. */
async function startSignedIn() {
  const device = startSigningIn();
  await answer(device.http, CURRENT_USER, MARA);
  expect([await device.login, sessionId()]).toEqual([MARA, 'session-1']);
  return device;
}

it('asks again who has signed in when the answer gets lost', async () => {
  const { http, login } = startSigningIn();
  const lost = await vi.waitFor(() => http.expectOne(SHOP + CURRENT_USER));
  lost.error(new ProgressEvent('error'));
  await answer(http, CURRENT_USER, MARA);
  expect(await login).toEqual(MARA);
});

it('fails when the shop knows nobody after a sign-in', async () => {
  const { http, login } = startSigningIn();
  const user = await vi.waitFor(() => http.expectOne(SHOP + CURRENT_USER));
  user.flush(null);
  await expect(login).rejects.toThrow('knows nobody');
});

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
