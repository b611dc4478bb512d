import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { OnlineCheck } from '@/backend/http/online-check';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { UserLoginActions } from '@/backend/session/user-login-actions';
import { UserLogoutActions } from '@/backend/session/user-logout-actions';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { AppRatingService } from '@/core/platform-services/app-rating-service';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { SidebarPersistor } from '@/ui/navigation/sidebar-store';
import { PortalService } from '@/ui/portal/portal-service';
import { InformationOpener } from '../information/information-opener';
import { HelpDialogComponent } from './help-dialog';

/**
 * The steps behind the entries of the app menus. What leads to a screen of the application closes
 * the menu; what opens a dialog or a page of the shop leaves it open to come back to.
 */
@Injectable({ providedIn: 'root' })
@NamedLogger('SidebarComponent')
export class AppMenuActions {
  private readonly navigationService = inject(NavigationService);
  private readonly informationOpener = inject(InformationOpener);
  private readonly translateService = inject(TranslateService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly portalService = inject(PortalService);
  private readonly onlineCheck = inject(OnlineCheck);
  private readonly userLoginActions = inject(UserLoginActions);
  private readonly userLogoutActions = inject(UserLogoutActions);
  private readonly appRatingService = inject(AppRatingService, { optional: true });
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly sidebarPersistor = inject(SidebarPersistor);

  closeSidebar(): void {
    this.sidebarPersistor.closeSidebar();
  }

  async dashboardClick(): Promise<void> {
    await this.navigationService.redirectToDashboard();
    this.closeSidebar();
  }

  async goToMyProjects(): Promise<void> {
    await this.navigationService.redirectToUserProjects();
    this.closeSidebar();
  }

  /** Leaving the shop's page means leaving the work on it, so the browser asks first. */
  async goToLVWebsite(): Promise<void> {
    if (confirm(this.translate('GENERAL.LEAVE_PAGE_PROMPT'))) await this.homepageClicked();
  }

  async shoppingCartClick(): Promise<void> {
    this.track(AnalyticsEvent.OPEN_SHOPPING_CART);
    await this.navigationService.redirectToCheckoutWithLoginDialog({ newTab: true });
  }

  userProfileClick(): Promise<void> {
    return this.navigationService.redirectToUserProfile();
  }

  async signInClick(): Promise<void> {
    this.track(AnalyticsEvent.SIGN_IN);
    await this.userLoginActions.login();
  }

  async signOutClick(): Promise<void> {
    this.closeSidebar();
    await this.userLogoutActions.logout();
  }

  isRateAppEnabled(): boolean {
    return this.appRatingService !== null && !this.platformInformationService.isIosNative();
  }

  async rateAppClick(): Promise<void> {
    this.track(AnalyticsEvent.RATE_APP);
    await this.appRatingService?.redirectToAppRating(true);
  }

  async settingsClicked(): Promise<void> {
    await this.informationOpener.open(
      () => this.navigationService.redirectToSettings(),
      async () => (await import('../information/settings')).SettingsComponent,
    );
    this.closeSidebar();
  }

  async helpClicked(): Promise<void> {
    this.track(AnalyticsEvent.HELP_AND_SUPPORT_CLICKED);
    await this.portalService.openDialog(HelpDialogComponent);
    this.closeSidebar();
  }

  async infoClicked(): Promise<void> {
    await this.informationOpener.open(
      () => this.navigationService.redirectToLegalInformation(),
      async () => (await import('../information/legal-information')).LegalInformationComponent,
    );
    this.closeSidebar();
  }

  async navigateToTenantSelection(): Promise<void> {
    if (this.platformInformationService.isWeb()) return;
    if (!(await this.onlineCheck.askUntilOnline())) return;
    this.closeSidebar();
    await this.navigationService.redirectToTenantSelection();
  }

  homepageClicked(): Promise<void> {
    const homepage = this.translate('CONTACT.HOMEPAGE');
    return this.navigationService.redirectToExternalUrlOutsideApp(homepage);
  }

  private track(event: AnalyticsEvent): void {
    this.analyticsService.trackAndLogEvent(this, event, {});
  }

  private translate(key: string): string {
    return this.translateService.instant(key);
  }
}
