import { inject, Injectable } from '@angular/core';
import { AuthService } from '@/backend/session/auth-service';
import { CacheDomain } from '@/core/cache-domains';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { AppInfoApi } from '@/core/platform-services/app-info-api';
import { CacheApi } from '@/core/platform-services/cache-api';
import { TenantApi, type TenantAndStage } from '@/core/platform-services/tenant-api';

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
      await this.tenantApi.setTenant(tenant);
    } else {
      this.logger.info(this, 'clearing tenant');
      await this.tenantApi.clearTenant();
    }
    this.appInfoApi.refreshApp();
  }

  /** A customer belongs to one country's shop. */
  async clearTenantDependentData(): Promise<void> {
    this.logger.info(this, 'clearing tenant resources');
    const outcomes = await Promise.allSettled([
      this.cacheApi.clearDomain(CacheDomain.USER_DATA_CACHE),
      this.authService.logout(false),
    ]);
    for (const outcome of outcomes) {
      if (outcome.status === 'fulfilled') continue;
      this.logger.error(this, 'Error while clearing Tenant resources', outcome.reason);
    }
  }
}
