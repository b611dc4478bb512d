import { Observable, Subject } from 'rxjs';

export class TokenCancelledException extends Error {
  constructor() {
    super('TokenCancelledException');
  }
}

/** Tells running work from outside that it should stop. */
export class CancellationToken {
  private isCancelled = false;
  private callbacks: (() => void)[] = [];

  get cancelled(): boolean {
    return this.isCancelled;
  }

  throwIfCancelled(): void {
    if (this.isCancelled) throw new TokenCancelledException();
  }

  /** Runs the callback when the token is cancelled, at once if it already is. */
  onCancel(callback: () => void): void {
    if (this.isCancelled) callback();
    else this.callbacks.push(callback);
  }

  setCancelled(): void {
    this.isCancelled = true;
    const callbacks = this.callbacks;
    this.callbacks = [];
    for (const callback of callbacks) callback();
  }

  /** Emits once and completes when the token is cancelled; completes at once if it already is. */
  observe$(): Observable<void> {
    const cancelled$ = new Subject<void>();
    this.onCancel(() => {
      cancelled$.next();
      cancelled$.complete();
    });
    return cancelled$.asObservable();
  }
}
