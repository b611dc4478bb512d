import { InjectionToken } from '@angular/core';

let current = '';

/** Must be called before anything that talks to the backend is created. */
export function setBasePath(path: string): void {
  current = path;
}

/** The origin of the tenant's backend; empty while no tenant is chosen. */
export const basePath = new InjectionToken<string>('basePath', {
  providedIn: 'root',
  factory: () => current,
});
