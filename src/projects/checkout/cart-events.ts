import { inject, Injectable } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { appTenant } from '@/core/tenant';
import { groupByToList } from '@/core/util/arrays';
import { isPhotosProjectModel } from '@/model/project/project-guards';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProductPriceService } from '@/products/prices/product-price-service';
import { CURRENCY_CONFIGURATION } from '@/ui/pipes/currency';

export interface CartLine {
  readonly productKey: string;
  readonly productVariantKey?: string | undefined;
  readonly quantity: number;
}

/** Counts what has come into the cart; no order depends on it. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CartEvents')
export class CartEvents {
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly productPriceService = inject(ProductPriceService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly tenant = inject(appTenant);
  private readonly logger = inject(Logger);

  trackAdded(project: ProjectModel): void {
    this.track(project).catch((error: unknown) =>
      this.logger.warn(this, 'failed to count an order', error),
    );
  }

  private async track(project: ProjectModel): Promise<void> {
    const currency = CURRENCY_CONFIGURATION.get(this.tenant())?.symbol;
    for (const line of cartLinesOf(project)) {
      const parameters = { ...(await this.describe(line)), currency };
      this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.ADD_TO_SHOPPING_CART, parameters);
    }
  }

  private async describe({ productKey, productVariantKey, quantity }: CartLine) {
    const product = await this.productDataRepository.getProduct(productKey);
    const variant = productVariantKey
      ? await this.productDataRepository.getProductVariantOptional(productKey, productVariantKey)
      : undefined;
    const item = variant ?? product;
    const { price, promotionPrice } = this.productPriceService.getProductPrice(item);
    return {
      itemId: item.key,
      itemName: item.displayInfo.name,
      quantity,
      price: promotionPrice ?? price,
    };
  }
}

/** Prints count by product and format, everything else is one piece. */
export function cartLinesOf(project: ProjectModel): readonly CartLine[] {
  if (!isPhotosProjectModel(project)) return [{ ...project, quantity: 1 }];
  const groups = groupByToList(project.photos, ({ productKey, productVariantKey }) =>
    JSON.stringify([productKey, productVariantKey]),
  );
  return groups.flatMap(({ elements }) => {
    const quantity = elements.reduce((sum, photo) => sum + photo.quantity, 0);
    return elements.slice(0, 1).map((photo) => ({ ...photo, quantity }));
  });
}
