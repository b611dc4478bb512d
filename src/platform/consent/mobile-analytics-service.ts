import { inject, Injectable, type Signal, signal } from '@angular/core';
import type { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import {
  type AnalyticsParameters,
  AnalyticsService,
} from '@/core/platform-services/analytics-service';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { DesignerOnAppInit } from '../startup/designer-on-app-init';
import { USER_TRACKING_PLUGIN } from './user-tracking-plugin';

@Injectable({ providedIn: 'root' })
@NamedLogger('MobileAnalyticsService')
export class MobileAnalyticsService extends AnalyticsService implements DesignerOnAppInit {
  private readonly userTracking = inject(USER_TRACKING_PLUGIN);
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly analyticsEnabled = signal(false);

  async onAppInit(): Promise<void> {
    try {
      await this.isAnalyticsEnabled();
    } catch (error) {
      this.logger.error(this, 'failed to get firebase status', error);
    }
  }

  /** The device knows the consent and may refuse an event; nobody has to know of a lost one. */
  override trackEvent(name: AnalyticsEvent, params: AnalyticsParameters): void {
    this.userTracking.logEvent({ name, params }).catch(() => undefined);
  }

  override async isAnalyticsEnabled(): Promise<boolean> {
    const { enabled } = await this.userTracking.isFirebaseEnabled();
    this.analyticsEnabled.set(enabled);
    return enabled;
  }

  override isAnalyticsEnabledSignal(): Signal<boolean> {
    return this.analyticsEnabled.asReadonly();
  }

  override async setAnalyticsEnabled(enabled: boolean): Promise<void> {
    await this.userTracking.setFirebaseEnabled({ enabled });
    this.analyticsEnabled.set(enabled);
  }

  override redirectToNativeTrackingSettings(): void {
    if (this.platformInformationService.isIosNative()) {
      void this.userTracking.redirectToTrackingSettings();
    } else {
      this.logger.wtf(this, 'This should never be called by any other platform than iOS.');
    }
  }
}
