import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { BrowserWindowApi } from '@/core/platform-services/browser-window-api';
import { RedirectToScreenApi } from '@/core/platform-services/redirect-to-screen-api';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { RedirectService } from '../rest/redirect-service';
import { UserLoginActions } from '../session/user-login-actions';
import { UserStore } from '../session/user-store';
import { startBackend } from '../testing/start-backend';
import { CartVisits } from './cart-visits';
import { NavigationService } from './navigation-service';

const { Confirm, Cancel } = DialogResult;
const MARA = { userId: '7' };

function start() {
  const trackAndLogEvent = vi.fn();
  const login = vi.fn(async (): Promise<typeof MARA | undefined> => MARA);
  const openBrowserWindow = vi.fn(async () => undefined);
  const openBlockingBrowserWindow = vi.fn(async () => true);
  const onRedirectTriggered = vi.fn(() => vi.fn());
  const cartIsShown = vi.fn();
  const checkout = async () => ({ url: 'https://shop.example/checkout', token: 'key' });
  const services = [
    { provide: Router, useValue: { navigate: vi.fn() } },
    {
      provide: TranslateService,
      useValue: { instant: (key: string) => `https://${key}.example/?a=1` },
    },
    {
      provide: AnalyticsService,
      useValue: { trackAndLogEvent, isAnalyticsEnabled: async () => true },
    },
    { provide: UserLoginActions, useValue: { login } },
    { provide: RedirectService, useValue: { checkout } },
    { provide: CartVisits, useValue: { cartIsShown } },
    { provide: RedirectToScreenApi, useValue: { onRedirectTriggered } },
  ];
  TestBed.configureTestingModule({ providers: services });
  TestBed.overrideProvider(BrowserWindowApi, {
    useValue: { openBrowserWindow, openBlockingBrowserWindow },
  });
  return {
    ...startBackend(),
    trackAndLogEvent,
    login,
    openBrowserWindow,
    openBlockingBrowserWindow,
    cartIsShown,
    onRedirectTriggered,
    navigation: TestBed.inject(NavigationService),
  };
}

describe('the cart', () => {
  it.each([
    ['a customer who is signed in', MARA, [], undefined, true],
    ['one who signs in for it', undefined, [Confirm], MARA, true],
    ['one who would rather not', undefined, [Cancel], MARA, false],
    ['one whose sign-in fails', undefined, [Confirm], undefined, false],
  ])('for %s', async (_, user, answers, signedIn, opens) => {
    const { navigation, openDialog, login, trackAndLogEvent, ...device } = start();
    TestBed.inject(UserStore).update({ user });
    login.mockResolvedValue(signedIn);
    answers.forEach((answer) => openDialog.mockResolvedValueOnce(answer));
    await navigation.redirectToShoppingCart();
    expect(trackAndLogEvent).toHaveBeenCalledWith(
      navigation,
      AnalyticsEvent.OPEN_SHOPPING_CART,
      {},
    );
    expect(openDialog).toHaveBeenCalledTimes(answers.length);
    expect(device.openBlockingBrowserWindow).toHaveBeenCalledTimes(opens ? 1 : 0);
    expect(device.cartIsShown).toHaveBeenCalledTimes(opens ? 1 : 0);
  });

  it('is not taken for seen when its page has not opened', async () => {
    const { navigation, openBlockingBrowserWindow, cartIsShown } = start();
    openBlockingBrowserWindow.mockResolvedValueOnce(false);
    expect(await navigation.redirectToCheckout({ newTab: false })).toBe(false);
    expect(cartIsShown).not.toHaveBeenCalled();
  });

  it('asks for a connection until there is one or the customer gives up', async () => {
    const { navigation, openDialog, hasInternetConnection, openBlockingBrowserWindow } = start();
    hasInternetConnection.mockReturnValue(false);
    [Confirm, Confirm, Confirm, Cancel].forEach((answer) =>
      openDialog.mockResolvedValueOnce(answer),
    );
    expect(await navigation.redirectToCheckout({ newTab: false })).toBe(false);
    expect(openDialog).toHaveBeenCalledTimes(4);
    expect(openBlockingBrowserWindow).not.toHaveBeenCalled();
  });
});

it('asks for a connection before it leaves for another program', async () => {
  const { navigation, openDialog, hasInternetConnection } = start();
  hasInternetConnection.mockReturnValue(false);
  openDialog.mockResolvedValueOnce(Cancel);
  await navigation.redirectToExternalUrlOutsideApp('https://shop.example');
  expect(openDialog).toHaveBeenCalledOnce();
});

it('tells a page outside that it is embedded and whether it may count the visit', async () => {
  const { navigation, openBrowserWindow } = start();
  await navigation.redirectToExternalLink('faq', false);
  expect(openBrowserWindow).toHaveBeenCalledWith(
    'https://faq.example/?a=1&embed=1&cookieConsent=1',
    undefined,
  );
});

it('listens to notifications once, however often it is told to', () => {
  const { navigation, onRedirectTriggered } = start();
  navigation.setupNativeRedirectToScreenListener();
  navigation.setupNativeRedirectToScreenListener();
  const [first, second] = onRedirectTriggered.mock.results.map(({ value }) => value as () => void);
  expect(first).toHaveBeenCalledOnce();
  expect(second).not.toHaveBeenCalled();
});
