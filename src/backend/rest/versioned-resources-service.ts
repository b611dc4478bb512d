import { inject, Injectable } from '@angular/core';
import { resourceVersionInfo } from './answers';
import type { ResourceVersionInfo } from './models';
import { RestClient } from './rest-client';

@Injectable({ providedIn: 'root' })
export class VersionedResourcesService {
  private readonly client = inject(RestClient);

  getAllLatestResourceVersionInfo(xClientVersion?: string): Promise<ResourceVersionInfo> {
    return this.client.send({
      operation: 'getAllLatestResourceVersionInfo',
      method: 'GET',
      path: '/api/public/resource/all/latest/versionInfo',
      headers: { 'X-Client-Version': xClientVersion },
      answer: resourceVersionInfo,
    });
  }

  /** The content of a JSON resource. */
  getLatestResource(resourceId: string, xClientVersion?: string): Promise<unknown> {
    return this.client.send({
      operation: 'getLatestResource',
      method: 'GET',
      path: '/api/public/resource/{resourceId}/latest',
      required: { resourceId },
      headers: { 'X-Client-Version': xClientVersion },
      answerTypes: [],
    });
  }
}
