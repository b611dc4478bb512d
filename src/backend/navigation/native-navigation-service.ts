import { DOCUMENT, inject, Injectable } from '@angular/core';
import { NamedLogger } from '@/core/logger/logger';
import { AppRatingService } from '@/core/platform-services/app-rating-service';
import { BrowserWindowApi } from '@/core/platform-services/browser-window-api';
import {
  type EntryPoint,
  RedirectToScreenApi,
} from '@/core/platform-services/redirect-to-screen-api';
import { RouteNames } from '@/core/routes';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { OnlineCheck } from '../http/online-check';
import type { RedirectAnswer } from '../rest/models';
import { RedirectService } from '../rest/redirect-service';
import { consentFlag, withParameters } from '../shop-pages/in-app-browser';
import { AppEntryPointService } from './app-entry-point-service';
import { CartVisits } from './cart-visits';
import { NavigationService } from './navigation-service';

/** Shows the shop's pages in the in-app browser, the application staying underneath. */
@Injectable({ providedIn: 'root' })
@NamedLogger('NativeNavigationService')
export class NativeNavigationService extends NavigationService {
  private readonly redirectService = inject(RedirectService);
  private readonly browserWindowApi = inject(BrowserWindowApi);
  private readonly onlineCheck = inject(OnlineCheck);
  private readonly document = inject(DOCUMENT);
  private readonly appRatingService = inject(AppRatingService, { optional: true });
  private readonly redirectToScreenApi = inject(RedirectToScreenApi, { optional: true });
  private readonly appEntryPointService = inject(AppEntryPointService, { optional: true });
  private readonly cartVisits = inject(CartVisits, { optional: true });
  private stopRedirectListener: (() => void) | undefined;

  override async redirectToUserProfile(): Promise<void> {
    if (!(await this.onlineCheck.askUntilOnline())) return;
    this.logger.info(this, 'opening user profile');
    const { url, token } = await this.askForPage('profile');
    await this.browserWindowApi.openBrowserWindow(url, token);
  }

  override async redirectToCheckout(): Promise<boolean> {
    if (!(await this.onlineCheck.askUntilOnline())) return false;
    this.logger.info(this, 'opening shopping cart');
    const { url, token } = await this.askForPage('checkout');
    const hasOpened = await this.browserWindowApi.openBlockingBrowserWindow(url, token, () => {
      void this.appRatingService?.showAppRatingIfNotShownOftenEnough();
    });
    if (hasOpened) await this.cartVisits?.cartIsShown();
    return hasOpened;
  }

  override async redirectToExternalUrl(url: string): Promise<void> {
    const embedded = withParameters(url, { embed: '1' });
    if (!(await this.onlineCheck.askUntilOnline())) return;
    this.logger.info(this, 'opening external url', embedded);
    await this.openBrowserWindow(embedded);
  }

  override async redirectToExternalUrlOutsideApp(url: string): Promise<void> {
    if (await this.onlineCheck.askUntilOnline()) this.document.location.assign(url);
  }

  /** The shop may take its time, or first want the customer to sign in, above the overlay. */
  private askForPage(page: 'profile' | 'checkout'): Promise<RedirectAnswer> {
    const waitFor = async (): Promise<RedirectAnswer> => {
      const cookieConsent = await this.analyticsService.isAnalyticsEnabled();
      return this.redirectService[page](cookieConsent, true);
    };
    return waitCovered(this.portalService, waitFor, { canBeLeft: true });
  }

  async openBrowserWindow(url: string, token?: string): Promise<void> {
    const cookieConsent = consentFlag(await this.analyticsService.isAnalyticsEnabled());
    await this.browserWindowApi.openBrowserWindow(withParameters(url, { cookieConsent }), token);
  }

  override redirectToUserProjects(): Promise<void> {
    return this.navigate(RouteNames.Dashboard, RouteNames.SavedProjects);
  }

  override async redirectToHome(skipSave?: boolean): Promise<void> {
    const queryParams = skipSave ? { skipSave } : {};
    await this.router.navigate([RouteNames.Dashboard], { queryParams });
  }

  override leaveSidebarScreen(): Promise<void> {
    return this.redirectToDashboard();
  }

  override setupNativeRedirectToScreenListener(): void {
    this.stopRedirectListener?.();
    this.stopRedirectListener = this.redirectToScreenApi?.onRedirectTriggered((entryPoint) => {
      void this.handleForwarding(entryPoint);
    });
  }

  override async handleForwarding(entryPoint: EntryPoint): Promise<void> {
    this.logger.info(this, 'handle notification entry into app', entryPoint);
    await this.appEntryPointService?.handleForwarding(entryPoint);
  }
}
