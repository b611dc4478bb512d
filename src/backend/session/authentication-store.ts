import { inject, Injectable } from '@angular/core';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { mapValue, valueOf$ } from '@/core/state/value-observable';
import { isNotEmpty } from '@/core/values';

interface AuthenticationState {
  readonly sessionId: string | undefined;
}

@Injectable({ providedIn: 'root' })
class AuthenticationStore extends Store<AuthenticationState> {
  constructor() {
    super('authentication', 'account', { sessionId: undefined });
  }
}

@Injectable({ providedIn: 'root' })
export class AuthenticationQuery extends Query<AuthenticationState> {
  constructor() {
    super(inject(AuthenticationStore));
  }

  readonly sessionId$ = valueOf$(this, 'sessionId');
  readonly hasSessionId$ = this.sessionId$.pipe(mapValue((id) => isNotEmpty(id)));
}

@Injectable({ providedIn: 'root' })
export class AuthenticationActions {
  private readonly store = inject(AuthenticationStore);

  setSessionId(sessionId: string): void {
    this.store.update({ sessionId });
  }

  clearSessionId(): void {
    this.store.update({ sessionId: undefined });
  }
}
