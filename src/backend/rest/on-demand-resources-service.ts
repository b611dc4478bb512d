import { inject, Injectable } from '@angular/core';
import { onDemandResourceInfo } from './answers';
import type { OnDemandResourceInfo } from './models';
import { RestClient } from './rest-client';

@Injectable({ providedIn: 'root' })
export class OnDemandResourcesService {
  private readonly client = inject(RestClient);

  getAllLatestResourceVersionInfo(xClientVersion: string): Promise<OnDemandResourceInfo> {
    return this.client.send({
      operation: 'getAllLatestResourceVersionInfo',
      method: 'GET',
      path: '/api/public/on-demand-resource/versionInfo',
      required: { xClientVersion },
      headers: { 'X-Client-Version': xClientVersion },
      answer: onDemandResourceInfo,
    });
  }
}
