import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { Logger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import type { EntryPoint } from '@/core/platform-services/redirect-to-screen-api';
import { type RouteName, RouteNames } from '@/core/routes';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ShoppingBasketAuthDialog } from '@/ui/dialogs/question-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { UserLoginActions } from '../session/user-login-actions';
import { UserQuery } from '../session/user-store';

interface CheckoutOptions {
  /** Counts only where the platform has tabs. */
  readonly newTab: boolean;
}

const SAME_TAB: CheckoutOptions = { newTab: false };

/** Every way out of a menu: to the shop, to pages outside and to the application's own screens. */
export abstract class NavigationService {
  protected readonly logger = inject(Logger);
  protected readonly router = inject(Router);
  protected readonly analyticsService = inject(AnalyticsService);
  protected readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);
  private readonly userQuery = inject(UserQuery);
  private readonly userLoginActions = inject(UserLoginActions);

  /** The shop's cart, for a customer who is signed in. Answers whether it has opened. */
  abstract redirectToCheckout(options: CheckoutOptions): Promise<boolean>;
  abstract redirectToUserProfile(): Promise<void>;
  /** Stays inside the application where the platform can show pages there. */
  abstract redirectToExternalUrl(url: string, newTab?: boolean): Promise<void>;
  abstract redirectToExternalUrlOutsideApp(url: string): Promise<void>;
  abstract redirectToUserProjects(): Promise<void>;
  /** `skipSave` leaves an open project without the question about unsaved changes. */
  abstract redirectToHome(skipSave?: boolean): Promise<void>;
  /** From a screen that the menu led to. */
  abstract leaveSidebarScreen(): Promise<void>;
  /** From now on a tap on a notification of the device leads to its screen. */
  abstract setupNativeRedirectToScreenListener(): void;
  abstract handleForwarding(entryPoint: EntryPoint): Promise<void>;

  async redirectToCheckoutWithLoginDialog(options = SAME_TAB): Promise<boolean> {
    if (this.userQuery.getValue().user) return this.redirectToCheckout(options);
    const answer = await this.portalService.openDialog(ShoppingBasketAuthDialog);
    return answer === DialogResult.Confirm && this.navigateToCheckoutAfterLogin(options);
  }

  async navigateToCheckoutAfterLogin(options: CheckoutOptions): Promise<boolean> {
    const user = await this.userLoginActions.login();
    return user !== undefined && this.redirectToCheckout(options);
  }

  async redirectToShoppingCart(): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.OPEN_SHOPPING_CART, {});
    await this.redirectToCheckoutWithLoginDialog();
  }

  redirectToFAQ(newTab: boolean): Promise<void> {
    return this.redirectToExternalLink('HELP.FAQ.LINK', newTab);
  }

  redirectToFeedback(newTab: boolean): Promise<void> {
    return this.redirectToExternalLink('PRODUCTS.MORE_PRODUCTS.CONTENT_URL.LINK', newTab);
  }

  /** The addresses of pages outside are texts, so that each country has its own. */
  redirectToExternalLink(translationKey: string, newTab: boolean): Promise<void> {
    const address: string = this.translateService.instant(translationKey);
    return this.redirectToExternalUrl(address, newTab);
  }

  redirectToTenantSelection(): Promise<void> {
    return this.navigate(RouteNames.TenantSelection);
  }

  redirectToLicenseInfo(): Promise<void> {
    return this.navigate(RouteNames.LicenseInformation);
  }

  redirectToUserStatistics(): Promise<void> {
    return this.navigate(RouteNames.UserStatistics);
  }

  redirectToSettings(): Promise<void> {
    return this.navigate(RouteNames.Settings);
  }

  redirectToLegalInformation(): Promise<void> {
    return this.navigate(RouteNames.LegalInformation);
  }

  redirectToDashboard(): Promise<void> {
    return this.navigate(RouteNames.Dashboard);
  }

  protected async navigate(...route: readonly RouteName[]): Promise<void> {
    await this.router.navigate([...route]);
  }
}
