import { InjectionToken, isDevMode } from '@angular/core';

interface AppStore {
  readonly androidPackageId: string;
  readonly iosAppId: string;
  /** The address of the store's app pages, without a slash at its end. */
  readonly iosAppPage: string;
}

export interface Environment {
  readonly production: boolean;
  /** Where crash reports go; nothing is sent while it is empty. */
  readonly sentryDsn: string;
  readonly sentryTracesSampleRate: number;
  /** The origins the page may load pictures from, beside its own. */
  readonly allowedUrls: readonly string[];
  /** Missing where the application is not offered in a store. */
  readonly appStore?: AppStore;
}

export const environment: Environment = {
  production: !isDevMode(),
  sentryDsn: '',
  sentryTracesSampleRate: 1,
  allowedUrls: ['http://localhost:*', 'http://127.0.0.1:*'],
};

export const ENVIRONMENT = new InjectionToken<Environment>('ENVIRONMENT', {
  providedIn: 'root',
  factory: () => environment,
});
