import type { Provider } from '@angular/core';

/** The shop's side of the application: its requests, the customer's session and the shop's pages. */
export function provideBackend(): Provider[] {
  return [];
}
