import { inject, Injectable } from '@angular/core';
import { currentUser } from './answers';
import type { UserDto } from './models';
import { RestClient } from './rest-client';

@Injectable({ providedIn: 'root' })
export class SecurityService {
  private readonly client = inject(RestClient);

  /** Answers null while nobody is signed in. */
  getCurrentUser(): Promise<UserDto | null> {
    return this.client.send({
      operation: 'getCurrentUser',
      method: 'GET',
      path: '/api/public/currentUser',
      answer: currentUser,
    });
  }
}
