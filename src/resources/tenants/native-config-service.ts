import { inject, Injectable } from '@angular/core';
import { AuthService } from '@/backend/session/auth-service';
import { CacheDomain, CacheKey, UserCacheKey } from '@/core/cache-domains';
import { sleep } from '@/core/async/timing';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { AppInfoApi } from '@/core/platform-services/app-info-api';
import { CacheApi } from '@/core/platform-services/cache-api';
import { TenantApi, type TenantAndStage } from '@/core/platform-services/tenant-api';

/** How long a change of country waits for the old country's shop to sign the customer out. */
const PATIENCE = 5000;

const FORCE_UPDATE = [CacheDomain.APP_CACHE, CacheKey.FORCE_RESOURCE_UPDATE] as const;

/** Knows the chosen country. Every change of it begins with a new start of the application. */
@Injectable({ providedIn: 'root' })
@NamedLogger('NativeConfigService')
export class NativeConfigService {
  private readonly logger = inject(Logger);
  private readonly appInfoApi = inject(AppInfoApi);
  private readonly cacheApi = inject(CacheApi);
  private readonly tenantApi = inject(TenantApi);
  private readonly authService = inject(AuthService);

  getTenantAndStage(): Promise<TenantAndStage | undefined> {
    return this.tenantApi.getTenant();
  }

  getAvailableTenantAndStageList(): Promise<TenantAndStage[]> {
    return this.tenantApi.getAvailableTenants();
  }

  async setTenantAndStage(tenant?: TenantAndStage): Promise<void> {
    await this.clearTenantDependentData();
    if (tenant) {
      this.logger.info(this, 'selecting tenant', tenant.tenant);
      await this.enterTenant(tenant);
    } else {
      this.logger.info(this, 'clearing tenant');
      await this.tenantApi.clearTenant();
    }
    this.appInfoApi.refreshApp();
  }

  /** A country that can't be stored leaves the one before as it was, with all its resources. */
  private async enterTenant(tenant: TenantAndStage): Promise<void> {
    const wasForced = await this.cacheApi.getValue(...FORCE_UPDATE);
    await this.cacheApi.setValue(...FORCE_UPDATE, 'true');
    try {
      await this.tenantApi.setTenant(tenant);
    } catch (error) {
      if (wasForced === undefined) await this.cacheApi.clearValue(...FORCE_UPDATE);
      throw error;
    }
  }

  /** A customer belongs to one country's shop. */
  async clearTenantDependentData(): Promise<void> {
    this.logger.info(this, 'clearing tenant resources');
    const isSignedIn = await this.hasStoredSession();
    const outcomes = await Promise.allSettled([
      this.cacheApi.clearDomain(CacheDomain.USER_DATA_CACHE),
      // Signing out opens a window of the shop, which would puzzle those who never signed in.
      isSignedIn && Promise.race([this.authService.logout(false), sleep(PATIENCE)]),
    ]);
    for (const outcome of outcomes) {
      if (outcome.status === 'fulfilled') continue;
      this.logger.error(this, 'Error while clearing Tenant resources', outcome.reason);
    }
  }

  /** At the start the session is on the device, but nobody has read it yet. */
  private async hasStoredSession(): Promise<boolean> {
    const { SESSION_CACHE_KEY } = UserCacheKey;
    const stored = await this.cacheApi.getValue(CacheDomain.USER_DATA_CACHE, SESSION_CACHE_KEY);
    return stored !== undefined;
  }
}
