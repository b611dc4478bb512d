import { HttpClient, HttpEventType } from '@angular/common/http';
import type { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { CompletablePromise } from '@/core/async/promises';
import { AppUpdateService } from '@/core/platform-services/app-update-service';
import { setAppTenantAndLocale } from '@/core/tenant';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { NoInternetDialog, WeakConnectionDialog } from '@/ui/dialogs/offline-dialogs';
import { SHOP, startBackend } from '../testing/start-backend';
import { isConnectionFailure } from './backend-failure';
import { SilentLine } from './silent-line';

const PROJECT = `${SHOP}/api/secure/project/1`;
const PHOTO = 'https://photos.example/1';

const send = (method: string, url: string) =>
  firstValueFrom(TestBed.inject(HttpClient).request(method, url));

const loseConnection = (http: HttpTestingController, url: string) =>
  http.expectOne(url).error(new ProgressEvent('error'));

describe('what a request says about the application', () => {
  const shopHeaders = {
    'X-Requested-With': 'com.lumavo.velmora.native',
    'X-Platform-OS': 'iosTablet',
    'X-Platform-OS-Version': '19.1',
    'X-Platform-Type': 'mobile',
    'X-Client-Version': '2.14.0(345)',
    'X-Locale': 'cs_CZ',
  };

  it.each([
    [PROJECT, shopHeaders],
    ['assets/texts.json', shopHeaders],
    [PHOTO, { 'X-Requested-With': 'com.lumavo.velmora.native' }],
  ])('%s', async (url, expected) => {
    const { http } = startBackend();
    setAppTenantAndLocale('CZ', 'cs_CZ');
    const answer = send('GET', url);
    const sent = http.expectOne(url);
    sent.flush('');
    await answer;
    const { headers } = sent.request;
    expect(Object.fromEntries(headers.keys().map((name) => [name, headers.get(name)]))).toEqual(
      expected,
    );
  });
});

describe('a lost connection', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  const loseAllAttempts = async (http: HttpTestingController, urls: readonly string[]) => {
    for (let attempt = 0; attempt < 5; attempt++) {
      for (const url of urls) loseConnection(http, url);
      await vi.advanceTimersByTimeAsync(500);
    }
  };

  it.each([
    ['the customer only looks at projects', 'GET', PROJECT],
    ['the start finds out what a customer may do', 'GET', `${SHOP}/api/secure/permissions`],
    ['pictures come into view', 'POST', `${PROJECT}/resources/scaled/downloadUrls/all`],
  ])('is up to the caller where %s', async (_, method, url) => {
    const { http, openDialog } = startBackend();
    const answer = expect(send(method, url)).rejects.toMatchObject({ status: 0 });
    for (let attempt = 0; attempt < 5; attempt++) {
      http.match(url).forEach((request) => request.error(new ProgressEvent('error')));
      await vi.advanceTimersByTimeAsync(500);
    }
    await answer;
    expect(openDialog).not.toHaveBeenCalled();
  });

  it.each([
    [true, WeakConnectionDialog],
    [false, NoInternetDialog],
  ])('leads to a question with the first request of a save (%s)', async (isOnline, dialog) => {
    const { http, openDialog, hasInternetConnection } = startBackend();
    hasInternetConnection.mockReturnValue(isOnline);
    openDialog.mockReturnValueOnce(new CompletablePromise<DialogResult>());
    const url = `${SHOP}/api/secure/project/uploadSettings`;
    void send('GET', url);
    await loseAllAttempts(http, [url]);
    expect(openDialog.mock.calls).toEqual([[dialog, undefined]]);
  });

  it('is overcome in silence when it comes back soon', async () => {
    const { http, openDialog } = startBackend();
    const answer = send('PUT', PROJECT);
    loseConnection(http, PROJECT);
    await vi.advanceTimersByTimeAsync(499);
    http.expectNone(PROJECT);
    await vi.advanceTimersByTimeAsync(1);
    http.expectOne(PROJECT).flush('saved');
    await expect(answer).resolves.toBe('saved');
    expect(openDialog).not.toHaveBeenCalled();
  });

  it('leads to one question for all requests, which then start anew', async () => {
    const { http, openDialog } = startBackend();
    const question = new CompletablePromise<DialogResult>();
    openDialog.mockReturnValueOnce(question);
    const urls = [PROJECT, `${PROJECT}/name`, PHOTO];
    const answers = urls.map((url) => send('PUT', url));
    await loseAllAttempts(http, urls);
    expect(openDialog).toHaveBeenCalledOnce();
    http.verify();

    question.resolve(DialogResult.Confirm);
    await vi.advanceTimersByTimeAsync(0);
    for (const url of urls) loseConnection(http, url);
    await vi.advanceTimersByTimeAsync(500);
    for (const url of urls) http.expectOne(url).flush('saved');
    await expect(Promise.all(answers)).resolves.toEqual(['saved', 'saved', 'saved']);
  });

  it('ends the request when the customer gives up', async () => {
    const { http, openDialog } = startBackend();
    openDialog.mockResolvedValueOnce(DialogResult.Cancel);
    const answer = expect(send('POST', PROJECT)).rejects.toThrow(
      'InternetConnectionDeclineException',
    );
    await loseAllAttempts(http, [PROJECT]);
    await answer;
  });
});

describe('a line that is up but silent', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  const outcomeOf = (answer: Promise<unknown>) => {
    const outcome = { is: 'open' };
    answer.then(
      () => (outcome.is = 'answered'),
      (error: unknown) => (outcome.is = isConnectionFailure(error) ? 'given up' : 'failed'),
    );
    return outcome;
  };

  it('is given up during steps that can do without the shop, and then sooner', async () => {
    const { http, openDialog } = startBackend();
    const line = TestBed.inject(SilentLine);
    const patient = outcomeOf(send('GET', PROJECT));
    const first = outcomeOf(line.giveUpSoonDuring(() => send('GET', `${PROJECT}/1`)));
    await vi.advanceTimersByTimeAsync(3900);
    expect(first.is).toBe('open');
    await vi.advanceTimersByTimeAsync(200);
    expect(first.is).toBe('given up');

    // It may be one that the device has kept.
    const font = firstValueFrom(TestBed.inject(HttpClient).get('/font', { responseType: 'blob' }));
    http.expectOne('/font').flush(new Blob());
    await font;
    const second = outcomeOf(line.giveUpSoonDuring(() => send('GET', `${PROJECT}/2`)));
    await vi.advanceTimersByTimeAsync(1000);
    expect(second.is).toBe('given up');
    expect(openDialog).not.toHaveBeenCalled();

    http.expectOne(PROJECT).flush('late');
    await vi.advanceTimersByTimeAsync(0);
    expect(patient.is).toBe('answered');
  });

  it('counts as a lost connection, without repeats that would take as long again', async () => {
    const { http, openDialog } = startBackend();
    openDialog.mockResolvedValueOnce(DialogResult.Confirm);
    const answer = send('DELETE', PROJECT);
    const silent = http.expectOne(PROJECT);
    await vi.advanceTimersByTimeAsync(14_900);
    expect(openDialog).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(200);
    expect(openDialog).toHaveBeenCalledExactlyOnceWith(WeakConnectionDialog, undefined);
    expect(silent.cancelled).toBe(true);
    http.expectOne(PROJECT).flush('deleted');
    await expect(answer).resolves.toBe('deleted');
  });

  it('is not silent because the page slept', async () => {
    const { http, openDialog } = startBackend();
    const answer = send('GET', PROJECT);
    const { clock } = setTimeout as unknown as { readonly clock: { jump(time: number): void } };
    clock.jump(600_000);
    await vi.advanceTimersByTimeAsync(10_000);
    http.expectOne(PROJECT).flush('slept well');
    await expect(answer).resolves.toBe('slept well');
    expect(openDialog).not.toHaveBeenCalled();
  });

  it('leaves the shop time for what it was sent', async () => {
    const { http } = startBackend();
    const answer = firstValueFrom(TestBed.inject(HttpClient).put(PROJECT, { pages: [] }));
    await vi.advanceTimersByTimeAsync(50_000);
    http.expectOne(PROJECT).flush('saved');
    await expect(answer).resolves.toBe('saved');
  });

  const { DownloadProgress, UploadProgress } = HttpEventType;

  it.each([
    ['the shop is needed', DownloadProgress, 14_000, false],
    ['something is sent', UploadProgress, 14_000, false],
    ['the shop can be done without', DownloadProgress, 3000, true],
  ] as const)('is waited for as long as bytes move where %s', async (_, type, pause, isShort) => {
    const { http } = startBackend();
    const step = () => send('GET', PROJECT);
    const slow = outcomeOf(isShort ? TestBed.inject(SilentLine).giveUpSoonDuring(step) : step());
    const request = http.expectOne(PROJECT);
    for (let loaded = 1; loaded < 6; loaded++) {
      await vi.advanceTimersByTimeAsync(pause);
      request.event({ type, loaded });
    }
    request.flush('all of it');
    await vi.advanceTimersByTimeAsync(0);
    expect(slow.is).toBe('answered');
  });

  it('is not silent for those who wait until a file has come', async () => {
    const { http, openDialog } = startBackend();
    const get = (url: string) =>
      firstValueFrom(TestBed.inject(HttpClient).get(url, { responseType: 'arraybuffer' }));
    const waiting = [outcomeOf(get(`${SHOP}/2`)), outcomeOf(send('PUT', PROJECT))];
    void get(`${SHOP}/1`);
    const file = http.expectOne(`${SHOP}/1`);
    for (let loaded = 1; loaded < 6; loaded++) {
      await vi.advanceTimersByTimeAsync(10_000);
      file.event({ type: DownloadProgress, loaded });
    }
    expect(waiting).toEqual([{ is: 'open' }, { is: 'open' }]);
    expect(openDialog).not.toHaveBeenCalled();
  });
});

it('sends nothing before a shop is chosen', async () => {
  const { http } = startBackend('');
  await expect(send('GET', '/api/public/versionCheck')).rejects.toThrow(
    'request URL: /api/public/versionCheck',
  );
  http.verify();
});

it.each([
  [400, ['client.VersionNotSupported'], true],
  [400, ['product.notFound', 'client.VersionNotSupported'], false],
  [500, ['client.VersionNotSupported'], false],
])('answers %s with %j: demands an update: %s', async (status, codes, isDemanded) => {
  const showAppUpdateNeeded = vi.fn(() => Promise.resolve());
  TestBed.overrideProvider(AppUpdateService, { useValue: { showAppUpdateNeeded } });
  const { http } = startBackend();
  const answer = send('GET', PROJECT);
  const body = { globalErrors: codes.map((code) => ({ code })) };
  http.expectOne(PROJECT).flush(body, { status, statusText: 'refused' });
  await expect(answer).rejects.toMatchObject({ status });
  expect(showAppUpdateNeeded).toHaveBeenCalledTimes(isDemanded ? 1 : 0);
});
