import { inject, Injectable } from '@angular/core';
import { Query, selectSignal } from '@/core/state/query';
import { Store } from '@/core/state/store';
import type { UserDto, UserPermission } from '../rest/models';

interface UserState {
  readonly user: UserDto | undefined;
  readonly permissions: readonly UserPermission[];
}

@Injectable({ providedIn: 'root' })
export class UserStore extends Store<UserState> {
  constructor() {
    super('user-store', 'account', { user: undefined, permissions: [] });
  }
}

/** Who is signed in, and what the shop lets them do. */
@Injectable({ providedIn: 'root' })
export class UserQuery extends Query<UserState> {
  constructor() {
    super(inject(UserStore));
  }

  readonly currentUser = selectSignal(this, ({ user }) => user);
  readonly usersPermissions = selectSignal(this, ({ permissions }) => permissions);
}
