import { ErrorHandler, type Provider } from '@angular/core';
import { LOGGER } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { SentryService } from '@/core/platform-services/sentry-service';
import { provideOnAppInit } from '../startup/designer-on-app-init';
import { AskTrackingPermissionComponent } from './ask-tracking-permission';
import { CrashReportErrorHandler } from './crash-report-error-handler';
import { MobileAnalyticsService } from './mobile-analytics-service';
import { MobileCrashReportingService } from './mobile-crash-reporting-service';
import { ASK_TRACKING_PERMISSION_OVERLAY_TOKEN } from './native-analytics-permission-service';
import { SentryLogAppender } from './sentry-log-appender';

/** Usage events and crash reports, each with the customer's consent only. */
export function provideConsent(): Provider[] {
  return [
    { provide: AnalyticsService, useExisting: MobileAnalyticsService },
    { provide: SentryService, useExisting: MobileCrashReportingService },
    { provide: ErrorHandler, useClass: CrashReportErrorHandler },
    { provide: LOGGER, useClass: SentryLogAppender, multi: true },
    {
      provide: ASK_TRACKING_PERMISSION_OVERLAY_TOKEN,
      useValue: AskTrackingPermissionComponent,
    },
    provideOnAppInit(MobileCrashReportingService, MobileAnalyticsService),
  ];
}
