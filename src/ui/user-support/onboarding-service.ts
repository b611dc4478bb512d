import { Injectable, inject } from '@angular/core';
import { CacheDomain } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { UserSupportFlags } from '@/core/user-support';

@Injectable({ providedIn: 'root' })
export class OnboardingService {
  private readonly cacheApi = inject(CacheApi, { optional: true });

  /** Remembers that the customer was welcomed. */
  async openOnboardingDialog(force = false): Promise<void> {
    const key = UserSupportFlags.WELCOME_ONBOARDING_SHOWN;
    const isShown = await this.cacheApi?.getValue(CacheDomain.APP_INFO, key);
    if (force || !isShown) await this.cacheApi?.setValue(CacheDomain.APP_INFO, key, 'true');
  }
}
