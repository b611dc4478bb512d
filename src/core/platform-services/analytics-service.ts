import { inject, type Signal } from '@angular/core';
import type { AnalyticsEvent } from '../analytics-events';
import { Logger, type LogMarker } from '../logger/logger';

export type AnalyticsParameters = object;

export abstract class AnalyticsService {
  protected readonly logger = inject(Logger);

  trackAndLogEvent(marker: LogMarker, event: AnalyticsEvent, parameters: AnalyticsParameters) {
    this.logger.info(marker, event, parameters);
    this.trackEvent(event, parameters);
  }

  abstract trackEvent(event: AnalyticsEvent, parameters: AnalyticsParameters): void;
  abstract isAnalyticsEnabled(): Promise<boolean>;
  abstract isAnalyticsEnabledSignal(): Signal<boolean>;
  abstract setAnalyticsEnabled(enabled: boolean): Promise<void>;
  abstract redirectToNativeTrackingSettings(): void;
}
