import { inject, Injectable } from '@angular/core';
import { CacheDomain, CacheKey } from '@/core/cache-domains';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi } from '@/core/platform-services/cache-api';
import { type Percentage, toPercent } from '@/core/progress';
import { BuildTakeover } from '../builds/build-takeover';
import { MobileVersionApi } from '../settings/mobile-version-api';
import { Migrator } from './migrator';

/** Runs once after an update of the application, before anything reads the data. */
@Injectable({ providedIn: 'root' })
@NamedLogger('MigrationService')
export class MigrationService {
  private readonly versionApi = inject(MobileVersionApi);
  private readonly cacheApi = inject(CacheApi);
  private readonly buildTakeover = inject(BuildTakeover);
  private readonly logger = inject(Logger);
  private readonly migrators = (inject(Migrator, { optional: true }) ?? []).toSorted((a, b) =>
    a.toVersion.compareTo(b.toVersion),
  );

  /** The data's version changes last, so that a run that was cut off begins anew. */
  async *migrate(): AsyncGenerator<Percentage, void> {
    const { appVersion, appDataVersion } = this.versionApi;
    if (appDataVersion.compareTo(appVersion) >= 0) return this.buildTakeover.takeOverInPassing();
    await this.buildTakeover.takeOverWithShop();
    this.logger.info(this, `Running migrations from ${appDataVersion} to ${appVersion}`);
    const pending = this.migrators.filter(
      ({ toVersion }) => toVersion.compareTo(appDataVersion) > 0,
    );
    for (const [index, migrator] of pending.entries()) {
      await migrator.applyMigration();
      yield toPercent((index / pending.length) * 100);
    }
    await this.cacheApi.setValue(CacheDomain.APP_CACHE, CacheKey.FORCE_RESOURCE_UPDATE, 'true');
    await this.versionApi.updateAppDataVersion(appVersion);
    this.logger.info(this, 'migrations finished, forcing resource update');
  }
}
