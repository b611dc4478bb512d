import { DOCUMENT, inject, Injectable, Injector } from '@angular/core';
import { setBasePath } from '@/core/base-path';
import { InitializationApi } from '@/core/platform-services/initialization-api';
import { TenantApi } from '@/core/platform-services/tenant-api';
import { localeOfTenant, pageLanguageOf, setAppTenantAndLocale } from '@/core/tenant';
import { DesignerAppInitService } from './designer-app-init-service';

@Injectable({ providedIn: 'root' })
export class NativeAppInitService {
  private readonly initializationApi = inject(InitializationApi);
  private readonly tenantApi = inject(TenantApi);
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);

  async init(): Promise<void> {
    await this.initializationApi.waitUntilReady();
    const stored = await this.tenantApi.getTenant();
    if (stored) {
      const locale = localeOfTenant(stored.tenant);
      setAppTenantAndLocale(stored.tenant, locale);
      this.setHtmlLangAttribute(locale);
    }
    setBasePath(stored?.basePath ?? '');
    // Created only now: the hooks read tenant, locale and base path when they are made.
    await this.injector.get(DesignerAppInitService).init();
  }

  private setHtmlLangAttribute(locale: string): void {
    this.document.documentElement.lang = pageLanguageOf(locale);
  }
}
