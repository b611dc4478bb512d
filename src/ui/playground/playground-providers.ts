import { signal } from '@angular/core';
import type { EnvironmentProviders, Provider } from '@angular/core';
import { provideTranslateService } from '@ngx-translate/core';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { provideGlyphs } from '../icons/glyphs';

class SilentAnalyticsService extends AnalyticsService {
  trackEvent(): void {}
  isAnalyticsEnabled(): Promise<boolean> {
    return Promise.resolve(false);
  }
  isAnalyticsEnabledSignal() {
    return signal(false).asReadonly();
  }
  setAnalyticsEnabled(): Promise<void> {
    return Promise.resolve();
  }
  redirectToNativeTrackingSettings(): void {}
}

/** What the controls need from the application around them. */
export const playgroundProviders: readonly (Provider | EnvironmentProviders)[] = [
  provideTranslateService({ lang: 'de' }),
  provideGlyphs(),
  { provide: AnalyticsService, useClass: SilentAnalyticsService },
];
