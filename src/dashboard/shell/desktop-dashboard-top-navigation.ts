import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { fromEvent, map } from 'rxjs';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { UserLoginActions } from '@/backend/session/user-login-actions';
import { UserLogoutActions } from '@/backend/session/user-logout-actions';
import { UserQuery } from '@/backend/session/user-store';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { MatchMediaService } from '@/ui/display/match-media';
import { WhatsNewService } from '../whats-new/whats-new-service';
import { InformationActions } from '../app-menu/information-actions';
import type { MenuEntry } from '../app-menu/menu-entry';
import { platformSpecificData } from './dashboard-service';
import { TopAction } from './top-action';
import { TopMenu } from './top-menu';

/** The app menu of large displays. */
@Component({
  selector: 'lv-desktop-dashboard-top-navigation',
  imports: [TopAction, TopMenu],
  templateUrl: './desktop-dashboard-top-navigation.html',
  styles: `
    :host {
      display: flex;
      align-items: center;
    }
  `,
})
@NamedLogger('DesktopDashboardTopNavigationComponent')
export class DesktopDashboardTopNavigation {
  private readonly informationActions = inject(InformationActions);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly userLoginActions = inject(UserLoginActions);
  private readonly userLogoutActions = inject(UserLogoutActions);
  private readonly currentUser = inject(UserQuery).currentUser;
  private readonly whatsNewService = inject(WhatsNewService, { optional: true });
  private readonly platformSpecificData = inject(platformSpecificData);
  private readonly wideWindow = inject(MatchMediaService).matchMedia('(min-width: 1280px)');

  protected readonly navigationService = inject(NavigationService);
  protected readonly isLoggedIn = computed(() => this.currentUser() !== undefined);
  protected readonly showSettingsMenu = this.platformSpecificData.disableSettingsMenu !== true;
  protected readonly hasLabels = toSignal(
    fromEvent<MediaQueryListEvent>(this.wideWindow, 'change').pipe(map(({ matches }) => matches)),
    { initialValue: this.wideWindow.matches },
  );

  protected readonly infoEntries = this.informationActions.legalEntries;
  protected readonly helpEntries = this.listHelpEntries();
  protected readonly settingsEntries = this.listSettingsEntries();

  protected async login(): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.SIGN_IN, {});
    await this.userLoginActions.login();
  }

  protected async logout(): Promise<void> {
    await this.userLogoutActions.logout();
  }

  private listHelpEntries(): readonly MenuEntry[] {
    const { informationActions, whatsNewService } = this;
    const { contact, faq, feedback } = informationActions;
    const whatsNew = whatsNewService && {
      label: 'HELP.WHATS_NEW.TITLE',
      select: () => whatsNewService.showLatestWhatsNewDialog(),
    };
    return [
      ...informationActions.onboarding(() => informationActions.goToOnboarding()),
      contact,
      faq,
      feedback,
      ...(whatsNew ? [whatsNew] : []),
    ];
  }

  private listSettingsEntries(): readonly MenuEntry[] {
    const { tenantSelection, userStatistics } = this.informationActions;
    const isTenantFixed = this.platformSpecificData.disableTenantSelectionMenu === true;
    return isTenantFixed ? [userStatistics] : [tenantSelection, userStatistics];
  }
}
