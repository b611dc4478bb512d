import { inject, Injectable } from '@angular/core';
import { userPermissions } from './answers';
import type { UserPermission } from './models';
import { RestClient } from './rest-client';

@Injectable({ providedIn: 'root' })
export class PermissionsService {
  private readonly client = inject(RestClient);

  getUsersPermissions(): Promise<UserPermission[]> {
    return this.client.send({
      operation: 'getUsersPermissions',
      method: 'GET',
      path: '/api/secure/permissions',
      answer: userPermissions,
    });
  }
}
