import { InjectionToken } from '@angular/core';

export interface Configuration {
  /** Used while no tenant gives one. */
  readonly basePath?: string;
  /** Sends cookies to other origins too. */
  readonly withCredentials?: boolean;
}

export const REST_CONFIGURATION = new InjectionToken<Configuration>('REST_CONFIGURATION', {
  providedIn: 'root',
  factory: () => ({}),
});

const JSON_MIME = /^(?:application\/json|[^ \t;/]+\/[^ \t;/]+\+json)[ \t]*(?:;.*)?$/i;

export function isJsonMime(mimeType: string): boolean {
  return JSON_MIME.test(mimeType);
}

/** The type to ask for, or to send, of those that an operation knows: JSON before all others. */
export function preferredMime(mimeTypes: readonly string[]): string | undefined {
  return mimeTypes.find(isJsonMime) ?? mimeTypes[0];
}
