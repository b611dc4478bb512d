import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { ConsentManagementService } from '@/core/platform-services/consent-management-service';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { SentryService } from '@/core/platform-services/sentry-service';
import { Switch } from '@/ui/controls/choices/switch';
import { ListElement } from '@/ui/controls/lists/list';

/** Where customers decide what the application may report about its use. */
@Component({
  selector: 'lv-user-statistics',
  imports: [ListElement, Switch, TranslatePipe],
  templateUrl: './user-statistics.html',
  styleUrl: './user-statistics.css',
})
@NamedLogger('UserStatisticsComponent')
export class UserStatisticsComponent {
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly consentManagementService = inject(ConsentManagementService, { optional: true });

  protected readonly navigationService = inject(NavigationService);
  protected readonly analyticsService = inject(AnalyticsService);
  protected readonly sentryService = inject(SentryService);
  protected readonly analyticsEnabledStatus = this.analyticsService.isAnalyticsEnabledSignal();
  protected readonly sentryEnabledStatus = this.sentryService.isSentryEnabledSignal();
  protected readonly isWeb = this.platformInformationService.isWeb();
  protected readonly isiOSNative = this.platformInformationService.isIosNative();

  constructor() {
    inject(Logger).info(this, 'showing user statistics');
  }

  protected showCookieConsent(): void {
    this.consentManagementService?.showConsentSettingsDialog();
  }
}
