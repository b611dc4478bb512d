import { inject, Injectable } from '@angular/core';
import { CacheDomain, CacheKey } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { parseJson, toJson } from '@/core/values';
import type { DesignerOnAppInit } from '@/platform/startup/designer-on-app-init';
import { preparePatterns } from './on-demand-bundle-filter';
import { OnDemandBundlesPersistor } from './on-demand-bundles-persistor';
import { OnDemandBundlesQuery } from './on-demand-bundles-query';
import type { OnDemandBundlesContent } from './on-demand-bundles-store';

const { ON_DEMAND_RESOURCE_BUNDLES: BUNDLES, ON_DEMAND_RESOURCE_BUNDLES_METADATA: METADATA } =
  CacheKey;

/** Keeps the state of the bundles from one start to the next. */
@Injectable({ providedIn: 'root' })
export class NativeOnDemandBundlesStateStorageService {
  private readonly cacheApi = inject(CacheApi);
  private readonly bundlesQuery = inject(OnDemandBundlesQuery);

  async loadPersistedState(): Promise<OnDemandBundlesContent | undefined> {
    const bundles = await this.read(BUNDLES);
    if (bundles === undefined) return undefined;
    const metadata = (await this.read(METADATA)) ?? { categoryConfigs: [] };
    return {
      bundles: bundles as OnDemandBundlesContent['bundles'],
      ...(metadata as Pick<OnDemandBundlesContent, 'categoryConfigs'>),
    };
  }

  /** Call it after the files that the state promises were stored. */
  persistCurrentState(): Promise<void> {
    return this.updatePersistedState({
      bundles: this.bundlesQuery.allIncludingNotDownloaded(),
      categoryConfigs: this.bundlesQuery.categoryConfigs() ?? [],
    });
  }

  async updatePersistedState({ bundles, categoryConfigs }: OnDemandBundlesContent): Promise<void> {
    await this.cacheApi.setValue(CacheDomain.APP_CACHE, BUNDLES, toJson(bundles));
    await this.cacheApi.setValue(CacheDomain.APP_CACHE, METADATA, toJson({ categoryConfigs }));
  }

  private async read(key: CacheKey): Promise<unknown> {
    const value = await this.cacheApi.getValue(CacheDomain.APP_CACHE, key);
    return value === undefined ? undefined : parseJson(value);
  }
}

@Injectable({ providedIn: 'root' })
export class NativeOnDemandBundlesInitializer implements DesignerOnAppInit {
  private readonly storage = inject(NativeOnDemandBundlesStateStorageService);
  private readonly persistor = inject(OnDemandBundlesPersistor);

  async onAppInit(): Promise<void> {
    const stored = await this.storage.loadPersistedState();
    if (!stored) return;
    await preparePatterns();
    this.persistor.initialize(stored);
  }
}
