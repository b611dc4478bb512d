import { inject, Injectable } from '@angular/core';
import { RestClient } from './rest-client';

export const VERSION_CHECK = '/api/public/versionCheck';

@Injectable({ providedIn: 'root' })
export class VersionCheckService {
  private readonly client = inject(RestClient);

  /** Succeeds while the shop still works with this version of the application. */
  checkVersion(): Promise<void> {
    return this.client.send({
      operation: 'checkVersion',
      method: 'GET',
      path: VERSION_CHECK,
      answerTypes: [],
    });
  }
}
