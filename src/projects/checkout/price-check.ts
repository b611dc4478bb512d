import { inject, Injectable } from '@angular/core';
import { SilentLine } from '@/backend/http/silent-line';
import { isCancellation } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProductPriceLoader } from '@/products/prices/product-price-loader';
import { ProjectPriceDetailsService } from '@/products/project-price/project-price-details-service';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { LvCurrencyPipe } from '@/ui/pipes/currency';
import { PortalService } from '@/ui/portal/portal-service';
import { type CartLine, cartLinesOf } from './cart-events';
import { PriceRiseDialog } from './checkout-dialogs';
import { OrderedProjectMapper } from './ordered-project-mapper';

/** Sees to it that nobody orders for more than the application has said. */
@Injectable({ providedIn: 'root' })
@NamedLogger('PriceCheck')
export class PriceCheck {
  private readonly orderedProjectMapper = inject(OrderedProjectMapper);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly addOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly priceDetailsService = inject(ProjectPriceDetailsService);
  private readonly productPriceLoader = inject(ProductPriceLoader);
  private readonly silentLine = inject(SilentLine);
  private readonly portalService = inject(PortalService);
  private readonly currency = inject(LvCurrencyPipe);
  private readonly logger = inject(Logger);

  /** As the application knows it; nothing where the shop has no price. */
  async priceOf(project: ProjectModel): Promise<number | undefined> {
    try {
      const ordered = await this.orderedProjectMapper.toOrder(project);
      const { totalPrice, totalPromotionPrice } =
        await this.priceDetailsService.computeProjectPriceDetails(
          await Promise.all(cartLinesOf(ordered).map((line) => this.pricedLine(line))),
          this.addOnOptionsQuery.availableAddOnOptionsOfSelectedAddOns(ordered.selectedAddOns),
        );
      return totalPromotionPrice ?? totalPrice;
    } catch (error) {
      this.logger.warn(this, 'failed to compute the price of an order', error);
      return undefined;
    }
  }

  /** Asks the shop for its prices, and the customer where the project has become dearer. */
  async isAccepted(project: ProjectModel, shownPrice: number | undefined): Promise<boolean> {
    const findPrice = async () => {
      await this.renewPrices();
      return this.priceOf(project);
    };
    const price = await waitCovered(this.portalService, findPrice, { canBeLeft: true });
    if (price === undefined || shownPrice === undefined || price <= shownPrice) return true;
    const answer = await this.portalService.openDialog(PriceRiseDialog, {
      price: this.currency.transform(price),
      earlier: this.currency.transform(shownPrice),
    });
    return answer === DialogResult.Confirm;
  }

  /** The cart says the price as well, so no order stops for want of this answer. */
  private async renewPrices(): Promise<void> {
    try {
      await this.silentLine.giveUpSoonDuring(() => this.productPriceLoader.loadLatest());
    } catch (error) {
      if (isCancellation(error)) throw error;
      this.logger.warn(this, 'failed to load the latest prices', error);
    }
  }

  private async pricedLine({ productKey, productVariantKey, quantity }: CartLine) {
    const { type: productType } = await this.productDataRepository.getProduct(productKey);
    const product = { productKey, variantKey: productVariantKey, productType, quantity };
    return { type: 'product', ...product } as const;
  }
}
