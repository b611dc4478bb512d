import { inject, Injector, type ProviderToken } from '@angular/core';

/**
 * A service of the root whose code is loaded when it is first asked for, so that an entry can
 * exist from the start. Unlike Angular's `injectAsync` it loads again after a failure.
 */
export function injectWhenCalled<Service>(
  load: () => Promise<ProviderToken<Service>>,
): () => Promise<Service> {
  const injector = inject(Injector);
  return async () => injector.get(await load());
}
