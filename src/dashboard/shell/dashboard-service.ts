import { inject, Injectable, InjectionToken } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { APP_PLUGIN } from '@/platform/device/app-plugin';

/** What a deployment hides in the menus of the desktop; only `true` hides. */
export interface PlatformSpecificData {
  readonly disableSettingsMenu?: boolean;
  readonly disableTenantSelectionMenu?: boolean;
}

export const platformSpecificData = new InjectionToken<PlatformSpecificData>(
  'platformSpecificData',
  { providedIn: 'root', factory: () => ({}) },
);

@Injectable({ providedIn: 'root' })
@NamedLogger('DashboardService')
export class DashboardService {
  private readonly logger = inject(Logger);
  private readonly appPlugin = inject(APP_PLUGIN);

  async closeApp(): Promise<void> {
    this.logger.info(this, 'closing the app');
    await this.appPlugin.exitApp();
  }
}
