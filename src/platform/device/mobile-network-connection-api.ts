import { inject, Injectable, InjectionToken, signal } from '@angular/core';
import { Network, type NetworkPlugin } from '@capacitor/network';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { DesignerOnAppInit } from '../startup/designer-on-app-init';

export const NETWORK_PLUGIN = new InjectionToken<Pick<NetworkPlugin, 'getStatus' | 'addListener'>>(
  'NETWORK_PLUGIN',
  { providedIn: 'root', factory: () => Network },
);

@Injectable({ providedIn: 'root' })
export class MobileNetworkConnectionApi extends NetworkConnectionApi implements DesignerOnAppInit {
  private readonly network = inject(NETWORK_PLUGIN);
  /** A signal, so that screens follow it. */
  private readonly isConnected = signal(false);

  async onAppInit(): Promise<void> {
    const { connected } = await this.network.getStatus();
    this.isConnected.set(connected);
    await this.network.addListener('networkStatusChange', (status) => {
      this.isConnected.set(status.connected);
    });
  }

  override hasInternetConnection(): boolean {
    return this.isConnected();
  }
}
