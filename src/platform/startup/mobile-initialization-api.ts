import { DOCUMENT, inject, Injectable } from '@angular/core';
import { InitializationApi } from '@/core/platform-services/initialization-api';
import { ENVIRONMENT } from '../environment';
import { contentSecurityPolicy } from './content-security-policy';

@Injectable()
export class MobileInitializationApi extends InitializationApi {
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(ENVIRONMENT);

  async waitUntilReady(): Promise<void> {
    this.addContentSecurityPolicy();
    await new Promise((resolve) =>
      this.document.addEventListener('deviceready', resolve, { once: true }),
    );
  }

  private addContentSecurityPolicy(): void {
    const meta = this.document.createElement('meta');
    meta.httpEquiv = 'Content-Security-Policy';
    meta.content = contentSecurityPolicy(this.environment.allowedUrls);
    this.document.head.append(meta);
  }
}
