import { inject, Injectable } from '@angular/core';
import { sumBy } from 'es-toolkit';
import { roundTo } from '@/core/geometry/geometry';
import { isDefined } from '@/core/values';
import type { AddOnOption } from '@/model/project/project';
import type { ProductType } from '@/model/project/project-kinds';
import type { FormattedPrice, PriceTotals } from '@/model/valid-prices';
import { ProductDataRepository } from '../catalogue/product-data-repository';
import { productDisplayName } from '../catalogue/product-variants';
import { AddOnProductPriceService, ProductPriceService } from '../prices/product-price-service';

export interface ProductWithQuantity {
  readonly type: 'product';
  readonly productKey: string;
  /** Without one, a book costs what its smallest variant does. */
  readonly variantKey?: string | undefined;
  readonly productType: ProductType;
  readonly quantity: number;
}

interface PriceOfLine extends FormattedPrice {
  readonly localizedName: string;
  readonly subtotalPrice: number;
  readonly subtotalPromotionPrice?: number | undefined;
}

interface AddOnPriceLine extends PriceOfLine {
  readonly type: 'addOn';
  readonly addOnKey: string;
  readonly quantity: 1;
}

export type ProjectPriceLine = (ProductWithQuantity & PriceOfLine) | AddOnPriceLine;

export interface ProjectPriceDetails extends PriceTotals {
  /** The products first. */
  readonly priceLines: readonly ProjectPriceLine[];
}

/** What a project costs as it is, line by line as in the shop's cart. */
@Injectable({ providedIn: 'root' })
export class ProjectPriceDetailsService {
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly productPriceService = inject(ProductPriceService);
  private readonly addOnProductPriceService = inject(AddOnProductPriceService);

  async computeProjectPriceDetails(
    products: readonly ProductWithQuantity[],
    addOns: readonly AddOnOption[],
  ): Promise<ProjectPriceDetails> {
    const productLines = await Promise.all(products.map((item) => this.productLineOf(item)));
    const priceLines = [...productLines, ...addOns.map((addOn) => this.addOnLineOf(addOn))];
    const isPromoted = priceLines.some((line) => isDefined(line.subtotalPromotionPrice));
    return {
      priceLines,
      totalPrice: sumBy(priceLines, ({ subtotalPrice }) => subtotalPrice),
      totalPromotionPrice: isPromoted
        ? sumBy(priceLines, (line) => line.subtotalPromotionPrice ?? line.subtotalPrice)
        : undefined,
    };
  }

  private async productLineOf(item: ProductWithQuantity): Promise<ProjectPriceLine> {
    const { productKey, variantKey, quantity } = item;
    const product = await this.productDataRepository.getProduct(productKey);
    const variant = variantKey
      ? await this.productDataRepository.getProductVariantOptional(productKey, variantKey)
      : undefined;
    const price = this.productPriceService.getProductPrice(variant ?? product);
    const subtotalOf = (amount: number) => roundTo(amount * quantity, 2);
    return {
      ...item,
      ...price,
      subtotalPrice: subtotalOf(price.price),
      subtotalPromotionPrice: price.promotionPrice ? subtotalOf(price.promotionPrice) : undefined,
      localizedName: productDisplayName(variant, product),
    };
  }

  private addOnLineOf(addOn: AddOnOption): AddOnPriceLine {
    const price = this.addOnProductPriceService.getAddOnProductPrice(addOn);
    return {
      ...price,
      type: 'addOn',
      addOnKey: addOn.productKey,
      quantity: 1,
      localizedName: addOn.localizedName,
      subtotalPrice: price.price,
      subtotalPromotionPrice: price.promotionPrice,
    };
  }
}
