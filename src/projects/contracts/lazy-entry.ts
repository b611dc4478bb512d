import type { ProviderToken } from '@angular/core';

/** Fetches the code of a service and answers what the injector knows the service by. */
export type Load<Service> = () => Promise<ProviderToken<Service>>;

/**
 * What an area registers at the start: whether something is its business, decided from the subject
 * alone, and the way to the service that takes care of it.
 */
export interface LazyEntry<Subject, Service> {
  supports(subject: Subject): boolean;
  readonly load: Load<Service>;
}
