import { inject, Injectable, InjectionToken } from '@angular/core';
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
  private isConnected = false;

  async onAppInit(): Promise<void> {
    const { connected } = await this.network.getStatus();
    this.isConnected = connected;
    await this.network.addListener('networkStatusChange', (status) => {
      this.isConnected = status.connected;
    });
  }

  override hasInternetConnection(): boolean {
    return this.isConnected;
  }
}
