import { Injectable, InjectionToken, inject } from '@angular/core';
import { CacheDomain } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { UserSupportFlags } from '@/core/user-support';
import { FtusStore } from './ftus-store';

/** Answers the keys of the steps that products bring along; the product area provides it. */
export const PRODUCT_FTUS_STEP_KEYS = new InjectionToken<() => Promise<readonly string[]>>(
  'PRODUCT_FTUS_STEP_KEYS',
);

@Injectable({ providedIn: 'root' })
export class FtusPersistor {
  private readonly store = inject(FtusStore);
  private readonly cacheApi = inject(CacheApi, { optional: true });
  private readonly productStepKeys = inject(PRODUCT_FTUS_STEP_KEYS, { optional: true });

  setDone(id: string): void {
    this.store.upsert([{ id, done: true }]);
  }

  /** Makes every step show again. */
  async resetAll(): Promise<void> {
    const productKeys = (await this.productStepKeys?.()) ?? [];
    const keys = new Set([...Object.values(UserSupportFlags), ...productKeys]);
    const clearings = [...keys].map((key) => this.cacheApi?.clearValue(CacheDomain.APP_INFO, key));
    await Promise.allSettled(clearings);
    this.store.updateEntities([...this.store.getValue().entities.keys()], { done: false });
  }
}
