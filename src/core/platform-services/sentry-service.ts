import type { Signal } from '@angular/core';

/** Crash reports, sent only with the customer's consent. */
export abstract class SentryService {
  abstract isSentryEnabled(): Promise<boolean>;
  abstract isSentryEnabledSignal(): Signal<boolean>;
  abstract setSentryEnabled(enabled: boolean): Promise<void>;
}
