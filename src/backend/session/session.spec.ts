import { HttpClient } from '@angular/common/http';
import type { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { CompletablePromise } from '@/core/async/promises';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import type { LoadingOverlayInput } from '@/ui/dialogs/loading-overlay';
import { SignInFailedDialog } from '@/ui/dialogs/question-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { NavigationService } from '../navigation/navigation-service';
import { SHOP, startBackend } from '../testing/start-backend';
import { AuthService } from './auth-service';
import { AuthenticationActions } from './authentication-store';
import { UserLoginActions } from './user-login-actions';
import {
  LOGOUT_PROJECT_HANDLER,
  type LogoutHandlerResult,
  UserLogoutActions,
} from './user-logout-actions';
import { UserStore } from './user-store';

const PROJECTS = `${SHOP}/api/secure/project`;
const MARA = { userId: '7', firstName: 'Mara' };

const send = (url: string, method = 'GET') =>
  firstValueFrom(TestBed.inject(HttpClient).request(method, url));
const refuse = (request: TestRequest) =>
  request.flush(null, { status: 401, statusText: 'Unauthorized' });
const sessionOf = ({ request }: TestRequest) => request.headers.get('X-Authentication');
const signIn = (sessionId: string) => TestBed.inject(AuthenticationActions).setSessionId(sessionId);
const settle = () => new Promise((resolve) => setTimeout(resolve));

const expireAll = (http: HttpTestingController, urls: readonly string[]) =>
  urls.forEach((url) => refuse(http.expectOne(url)));

describe('an expired session', () => {
  const urls = [`${PROJECTS}/1`, `${PROJECTS}/2`, `${SHOP}/api/secure/permissions`];

  it('opens one sign-in for all requests, which then go on with the new session', async () => {
    const { http, openDialog } = startBackend();
    const dialog = new CompletablePromise<unknown>();
    openDialog.mockReturnValueOnce(dialog);
    signIn('old');
    const answers = urls.map((url) => send(url));
    expireAll(http, urls);
    await settle();
    expect(openDialog).toHaveBeenCalledOnce();

    signIn('new');
    dialog.resolve(MARA);
    await settle();
    const repeated = urls.map((url) => http.expectOne(url));
    expect(repeated.map(sessionOf)).toEqual(['new', 'new', 'new']);
    repeated.forEach((request) => request.flush('done'));
    await expect(Promise.all(answers)).resolves.toEqual(['done', 'done', 'done']);
  });

  it('does not wait for a sign-in that the shop refuses at once', async () => {
    const { http, openDialog } = startBackend();
    openDialog.mockReturnValueOnce(new CompletablePromise<unknown>());
    signIn('old');
    void send(`${PROJECTS}/1`);
    expireAll(http, [`${PROJECTS}/1`]);
    await settle();

    signIn('new');
    const permissions = send(`${SHOP}/api/secure/permissions`);
    expireAll(http, [`${SHOP}/api/secure/permissions`]);
    await expect(permissions).rejects.toThrow('401');
  });

  it('does not ask again for an answer that comes after the sign-in', async () => {
    const { http, openDialog } = startBackend();
    signIn('old');
    const answer = send(`${PROJECTS}/1`);
    signIn('new');
    expireAll(http, [`${PROJECTS}/1`]);
    await settle();
    http.expectOne(`${PROJECTS}/1`).flush('done');
    await expect(answer).resolves.toBe('done');
    expect(openDialog).not.toHaveBeenCalled();
  });

  it('asks nobody when the customer has signed out meanwhile', async () => {
    const { http, openDialog } = startBackend();
    signIn('old');
    const answer = send(`${PROJECTS}/1`);
    TestBed.inject(AuthenticationActions).clearSessionId();
    expireAll(http, [`${PROJECTS}/1`]);
    await expect(answer).rejects.toThrow('401');
    expect(openDialog).not.toHaveBeenCalled();
  });

  it('ends the requests of a customer who does not want to sign in', async () => {
    const { http, openDialog } = startBackend();
    openDialog.mockResolvedValueOnce(undefined);
    const answers = Promise.allSettled(urls.map((url) => send(url)));
    expireAll(http, urls);
    const reasons = (await answers).map((answer) => 'reason' in answer && String(answer.reason));
    expect(reasons).toEqual(Array(3).fill('Error: User cancelled authentication'));
  });

  it.each([
    ['GET', PROJECTS, false],
    ['GET', `${SHOP}/api/public/currentUser`, false],
    ['POST', PROJECTS, true],
    ['POST', `${PROJECTS}/1/resources/scaled/downloadUrls/all`, false],
    ['GET', 'https://photos.example/1', true],
  ])('%s %s asks to sign in: %s', async (method, url, asks) => {
    const { http, openDialog } = startBackend();
    openDialog.mockResolvedValueOnce(undefined);
    const answer = send(url, method);
    refuse(http.expectOne(url));
    await expect(answer).rejects.toThrow(asks ? 'User cancelled authentication' : '401');
    expect(openDialog).toHaveBeenCalledTimes(asks ? 1 : 0);
  });
});

it.each([
  [`${PROJECTS}?force=true`, true],
  ['https://shop.example.evil.test/api', false],
  ['http://shop.example/api', false],
  ['/api/secure/project', false],
])('shows the session to %s: %s', async (url, isShown) => {
  const { http } = startBackend();
  signIn('secret');
  const answer = send(url);
  const sent = http.expectOne(url);
  sent.flush('');
  await answer;
  expect(sessionOf(sent)).toBe(isShown ? 'secret' : null);
});

it.each([
  [true, ['GodMode']],
  [false, []],
])('knows the customer at the start, online: %s', async (isOnline, permissions) => {
  TestBed.overrideProvider(AuthService, { useValue: { getCurrentUser: async () => MARA } });
  const { http, hasInternetConnection } = startBackend();
  hasInternetConnection.mockReturnValue(isOnline);
  const loaded = TestBed.inject(UserLoginActions).setCurrentlyLoggedInUser();
  await settle();
  http.match(`${SHOP}/api/secure/permissions`).forEach((request) => request.flush(['GodMode']));
  await loaded;
  expect(TestBed.inject(UserStore).getValue()).toEqual({ user: MARA, permissions });
});

it('says that a sign-in has failed, and lets the customer try again', async () => {
  const login = vi.fn(async () => MARA);
  login.mockRejectedValueOnce(new Error('lost')).mockRejectedValueOnce(new Error('lost'));
  TestBed.overrideProvider(AuthService, { useValue: { login } });
  const { openDialog, hasInternetConnection } = startBackend();
  hasInternetConnection.mockReturnValue(false);
  openDialog.mockResolvedValueOnce(DialogResult.Confirm).mockResolvedValueOnce(DialogResult.Cancel);
  const userLoginActions = TestBed.inject(UserLoginActions);
  expect(await userLoginActions.login()).toBeUndefined();
  expect(openDialog).toHaveBeenLastCalledWith(SignInFailedDialog, undefined);
  expect(await userLoginActions.login()).toBe(MARA);
  expect(TestBed.inject(UserStore).getValue().user).toBe(MARA);
});

describe('a sign-out', () => {
  async function signOut(...results: readonly (LogoutHandlerResult | undefined)[]) {
    const steps: string[] = [];
    const note = (step: string) => async () => void steps.push(step);
    const openDialog = (_: unknown, { waitFor }: LoadingOverlayInput<void>) => waitFor();
    const handlers = results.map((result) => ({ handleLogout: vi.fn(async () => result) }));
    TestBed.configureTestingModule({
      providers: [
        { provide: AuthService, useValue: { logout: note('signed out') } },
        { provide: NavigationService, useValue: { redirectToHome: note('left') } },
        { provide: PortalService, useValue: { openDialog } },
        ...handlers.map((useValue) => ({ provide: LOGOUT_PROJECT_HANDLER, useValue, multi: true })),
      ],
    });
    const store = TestBed.inject(UserStore);
    store.update({ user: MARA });
    await TestBed.inject(UserLogoutActions).logout();
    const asked = handlers.filter(({ handleLogout }) => handleLogout.mock.calls.length > 0);
    return { steps, isSignedIn: store.getValue().user === MARA, asked: asked.length };
  }

  it.each([
    [[], { isSignedIn: false, steps: ['signed out'], asked: 0 }],
    [
      [undefined, { proceedLogout: true, navigateToHome: true }, { proceedLogout: false }],
      { isSignedIn: false, steps: ['left', 'signed out'], asked: 2 },
    ],
    [[{ proceedLogout: false, navigateToHome: true }], { isSignedIn: true, steps: [], asked: 1 }],
  ])('after the open projects said %j: %j', async (results, outcome) => {
    expect(await signOut(...results)).toEqual(outcome);
  });
});
