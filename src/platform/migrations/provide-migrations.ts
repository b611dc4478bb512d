import { inject, type Provider } from '@angular/core';
import { CacheDomain } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { moveCrashReportAnswer, turnCrashReportsOn } from './crash-report-migrations';
import { provideMigrator } from './migrator';
import { StaticResourcesMigrator } from './static-resources-migration';
import {
  withContentVersion,
  withDesignerMode,
  withProductInfo,
  withProjectType,
  withScaledImages,
} from './stored-record-changes';
import { changePreviews, changeProjects } from './stored-records';

const RENAMED_APP_INFO = {
  PHOTOBOOK_OVERVIEW_MM_ENTRY: 'OVERVIEW_MM_ENTRY',
  MANUAL_MODE_BLEED: 'MANUAL_MODE_BLEED_PHOTOBOOK',
};

export function provideMigrations(): Provider[] {
  return [
    provideMigrator('1.2.0', () => changePreviews(withProductInfo)),
    provideMigrator('1.2.0', () => changeProjects(withScaledImages)),
    provideMigrator('1.2.0', () => changeProjects(withProjectType)),
    provideMigrator('1.3.0', () => changeProjects(withContentVersion)),
    provideMigrator('1.5.0', () => changePreviews(withDesignerMode)),
    provideMigrator('1.5.0', turnCrashReportsOn),
    provideMigrator('1.6.0', copyAppInfo),
    provideMigrator('1.9.0', () => {
      const migrator = inject(StaticResourcesMigrator);
      return () => migrator.applyMigration();
    }),
    provideMigrator('1.15.2', moveCrashReportAnswer),
  ];
}

function copyAppInfo() {
  const cacheApi = inject(CacheApi);
  return async (): Promise<void> => {
    for (const [oldKey, key] of Object.entries(RENAMED_APP_INFO)) {
      const value = await cacheApi.getValue(CacheDomain.APP_INFO, oldKey);
      if (value !== undefined) await cacheApi.setValue(CacheDomain.APP_INFO, key, value);
    }
  };
}
