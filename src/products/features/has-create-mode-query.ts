import { inject, Injectable, signal } from '@angular/core';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { isBookProduct, isCalendarProduct } from '@/model/project/product';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { IsDisplayService } from '@/ui/display/is-display-service';
import type { ProductMetadata } from '../catalogue/catalogue-model';
import { PROJECT_TEMPLATE } from './feature-names';

type Product = Pick<ProductMetadata, 'key' | 'type' | 'allowedFeatures'>;

/** Whether a product lets the customer choose how to design it. */
@Injectable({ providedIn: 'root' })
export class HasCreateModeQuery {
  private readonly onDemandBundlesQuery = inject(OnDemandBundlesQuery);
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly isDisplayService = inject(IsDisplayService);

  hasCreateModeOption(product: Product): boolean {
    return this.hasAutomaticMode(product) || this.hasTemplateFeature(product);
  }

  hasAutomaticMode(product: Product): boolean {
    return isBookProduct(product) || isCalendarProduct(product);
  }

  hasTemplateFeature({ key, allowedFeatures }: Product): boolean {
    return (
      allowedFeatures.includes(PROJECT_TEMPLATE) &&
      this.platformInformationService.isDesktop() &&
      this.isDisplayService.isDesktopSignal() &&
      this.hasTemplates(key)
    );
  }

  private hasTemplates(productKey: string): boolean {
    const templates = this.onDemandBundlesQuery.templateSignal.allBundlesIncludingNotDownloaded(
      signal(undefined),
      signal(productKey),
    );
    return templates().length > 0;
  }
}
