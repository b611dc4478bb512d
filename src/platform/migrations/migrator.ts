import { InjectionToken, type Provider } from '@angular/core';
import { AppVersion } from '@/core/app-version';

/** Brings what an older release left on the device up to a version. It may have to run twice. */
export interface Migrator {
  readonly toVersion: AppVersion;
  applyMigration(): Promise<void>;
}

export const Migrator = new InjectionToken<readonly Migrator[]>('Migrator');

/** What prepares the migration may inject. */
export function provideMigrator(toVersion: string, prepare: () => () => Promise<void>): Provider {
  return {
    provide: Migrator,
    useFactory: () => ({ toVersion: new AppVersion(toVersion), applyMigration: prepare() }),
    multi: true,
  };
}
