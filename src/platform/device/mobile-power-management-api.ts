import { inject, Injectable } from '@angular/core';
import { PowerManagementApi } from '@/core/platform-services/power-management-api';
import { nativePlugin } from '../native/native-plugin';

export interface PowerManagementPlugin {
  acquire(options: { readonly dim: boolean }): Promise<void>;
  release(): Promise<void>;
}

const POWER_MANAGEMENT_PLUGIN = nativePlugin<PowerManagementPlugin>('PowerManagement');

@Injectable({ providedIn: 'root' })
export class MobilePowerManagementApi extends PowerManagementApi {
  private readonly powerManagement = inject(POWER_MANAGEMENT_PLUGIN);

  override acquireWakelock(): Promise<void> {
    return this.powerManagement.acquire({ dim: true });
  }

  override releaseWakelock(): Promise<void> {
    return this.powerManagement.release();
  }
}
