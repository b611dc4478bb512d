import { inject, Injectable, type Signal, signal } from '@angular/core';
import { OneAtATime } from '@/core/async/one-at-a-time';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { SentryService } from '@/core/platform-services/sentry-service';
import { TenantApi } from '@/core/platform-services/tenant-api';
import { parseBoolean } from '@/core/util/texts';
import { MobileDeviceInfoApi } from '../device/mobile-device-info-api';
import { DesignerOnAppInit } from '../startup/designer-on-app-init';
import { CrashReportClient } from './crash-report-client';
import { USER_TRACKING_PLUGIN } from './user-tracking-plugin';

@Injectable({ providedIn: 'root' })
@NamedLogger('MobileCrashReportingService')
export class MobileCrashReportingService extends SentryService implements DesignerOnAppInit {
  private readonly userTracking = inject(USER_TRACKING_PLUGIN);
  private readonly crashReportClient = inject(CrashReportClient);
  private readonly deviceInfoApi = inject(MobileDeviceInfoApi);
  private readonly tenantApi = inject(TenantApi);
  private readonly logger = inject(Logger);
  private readonly sentryEnabled = signal(false);
  /** A new answer waits for the set-up that still runs, so that the last answer counts. */
  private readonly changes = new OneAtATime();

  async onAppInit(): Promise<void> {
    try {
      await this.changes.run(async () => this.configureSentry(await this.isSentryEnabled()));
    } catch (error) {
      this.logger.error(this, 'failed to get sentry status', error);
    }
  }

  override async isSentryEnabled(): Promise<boolean> {
    const { enabled } = await this.userTracking.isSentryEnabled();
    this.sentryEnabled.set(parseBoolean(enabled));
    return this.sentryEnabled();
  }

  override isSentryEnabledSignal(): Signal<boolean> {
    return this.sentryEnabled.asReadonly();
  }

  override setSentryEnabled(enabled: boolean): Promise<void> {
    return this.changes.run(async () => {
      await this.userTracking.setSentryEnabled({ enabled });
      await this.configureSentry(enabled);
      this.sentryEnabled.set(enabled);
    });
  }

  private async configureSentry(enabled: boolean): Promise<void> {
    if (!enabled) return this.crashReportClient.stop();
    const [version, tenant] = await Promise.all([
      this.deviceInfoApi.getVersion(),
      this.tenantApi.getTenant(),
    ]);
    await this.crashReportClient.start(version, tenant?.tenant);
  }
}
