import { TestBed } from '@angular/core/testing';
import { AuthApi } from '@/core/platform-services/auth-api';
import { BrowserWindowApi } from '@/core/platform-services/browser-window-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { APP_PLUGIN } from '@/platform/device/app-plugin';
import { BROWSER_PLUGIN } from './in-app-browser';
import { MobileAuthApi } from './mobile-auth-api';
import { MobileBrowserWindowApi } from './mobile-browser-window-api';

/** A shell whose events the test sends. */
function startShell({ isAndroid }: { readonly isAndroid: boolean }) {
  const listeners = new Set<{
    readonly name: string;
    readonly listener: (event: unknown) => void;
  }>();
  const addListener = async (name: string, listener: (event: unknown) => void) => {
    const entry = { name, listener };
    listeners.add(entry);
    return { remove: async () => void listeners.delete(entry) };
  };
  const browser = {
    addListener,
    open: vi.fn(async (): Promise<boolean | undefined> => undefined),
    close: vi.fn(),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: BROWSER_PLUGIN, useValue: browser },
      { provide: APP_PLUGIN, useValue: { addListener } },
      { provide: PlatformInformationService, useValue: { isAndroidNative: () => isAndroid } },
      { provide: AuthApi, useExisting: MobileAuthApi },
      { provide: BrowserWindowApi, useExisting: MobileBrowserWindowApi },
    ],
  });
  const emit = async (name: string, event: unknown) => {
    await vi.waitFor(() => expect(browser.open).toHaveBeenCalled());
    for (const entry of [...listeners]) if (entry.name === name) entry.listener(event);
    await new Promise((resolve) => setTimeout(resolve));
  };
  return { browser, listeners, emit };
}

describe('the sign-in page', () => {
  const start = () => TestBed.inject(AuthApi).nativeLogin('https://shop.example', true);

  it('answers with the session that it leads back with', async () => {
    const { browser, listeners, emit } = startShell({ isAndroid: false });
    const session = start();
    await emit('appUrlOpen', { url: 'designer-mobile-client://?sname=shop&sid=a%2Bb' });
    await expect(session).resolves.toEqual({ name: 'shop', id: 'a+b' });
    expect(browser.open).toHaveBeenCalledWith({
      url: 'https://shop.example/login?embed=1&cookieConsent=1&url=designer-mobile-client%3A%2F%2F',
    });
    expect(browser.close).toHaveBeenCalledOnce();
    expect(listeners).toHaveLength(0);
  });

  it.each([
    ['browserFinished', undefined, 'The user closed the login browser window'],
    ['appUrlOpen', { url: 'designer-mobile-client://' }, 'No redirect URL provided after login'],
  ])('fails without a session after %s', async (name, event, message) => {
    const { listeners, emit } = startShell({ isAndroid: true });
    const session = expect(start()).rejects.toThrow(message);
    await emit(name, event);
    await session;
    expect(listeners).toHaveLength(0);
  });

  it('fails when there is no browser', async () => {
    const { browser, listeners } = startShell({ isAndroid: true });
    browser.open.mockRejectedValueOnce(new Error('no browser'));
    await expect(start()).rejects.toThrow('no browser');
    expect(listeners).toHaveLength(0);
  });
});

it('keeps nobody waiting while the shop signs out on its page', async () => {
  const { browser, listeners, emit } = startShell({ isAndroid: false });
  await TestBed.inject(AuthApi).nativeLogout('https://shop.example/logout', 'key');
  expect(browser.close).not.toHaveBeenCalled();
  await emit('appUrlOpen', { url: 'designer-mobile-client://' });
  expect(browser.close).toHaveBeenCalledOnce();
  expect(listeners).toHaveLength(0);
});

describe('a page of the shop', () => {
  const open = (token: string, onClose?: () => void) =>
    TestBed.inject(BrowserWindowApi).openBrowserWindow(
      'https://shop.example/profile',
      token,
      onClose,
    );

  it('is not covered by a second one on Android, until the application is back', async () => {
    const { browser, emit } = startShell({ isAndroid: true });
    await open('key');
    await emit('appStateChange', { isActive: false });
    expect(await open('key')).toBe(false);
    expect(browser.open).toHaveBeenCalledOnce();
    await emit('appStateChange', { isActive: true });
    await open('');
    expect(browser.open.mock.calls).toEqual([
      [
        {
          url: 'https://shop.example/profile?access_token=key&embedProceedUrl=designer-mobile-client%3A%2F%2F',
        },
      ],
      [{ url: 'https://shop.example/profile?embedProceedUrl=designer-mobile-client%3A%2F%2F' }],
    ]);
  });

  it.each([
    ['a browser that says so', true, true],
    ['one that was not allowed to', false, false],
    ['that of a phone, which says nothing', undefined, true],
  ])('has opened in %s: %s', async (_, answer, hasOpened) => {
    const { browser } = startShell({ isAndroid: true });
    browser.open.mockResolvedValueOnce(answer);
    expect(await open('key')).toBe(hasOpened);
  });

  it('tells once that it led back, and nothing when the customer just left it', async () => {
    const { emit, listeners } = startShell({ isAndroid: false });
    const onClose = vi.fn();
    await open('', onClose);
    await emit('appUrlOpen', { url: 'designer-mobile-client://' });
    await emit('appUrlOpen', { url: 'designer-mobile-client://' });
    expect(onClose).toHaveBeenCalledOnce();
    await emit('appStateChange', { isActive: true });
    await open('', onClose);
    await emit('appStateChange', { isActive: true });
    expect(onClose).toHaveBeenCalledOnce();
    expect(listeners).toHaveLength(0);
  });
});
