import { computed, inject, type Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';
import { createNamedLogger } from '@/core/logger/logger';
import type { AddOnOption } from '@/model/project/project';
import { productDisplayName } from '../catalogue/product-variants';
import { ProductPriceQuery } from '../prices/product-price-store';
import type { SelectedProductAndVariant } from '../selection/selected-product-store';
import type { ProductInfo } from './product-info';
import {
  type ProjectPriceDetails,
  ProjectPriceDetailsService,
} from './project-price-details-service';

const logger = createNamedLogger('productInfoOf');

/** A project's product as it would be ordered now. */
export interface ConfiguredProduct extends SelectedProductAndVariant {
  readonly addOns: readonly AddOnOption[];
}

/** What one of each costs, also after a promotion has ended. Needs an injection context. */
export function pricesOf(
  configured: Signal<readonly ConfiguredProduct[]>,
): Signal<readonly (ProjectPriceDetails | undefined)[]> {
  const service = inject(ProjectPriceDetailsService);
  const { validity } = inject(ProductPriceQuery);
  const request = computed(() => ({ products: configured(), validity: validity() }));
  return toSignal(
    toObservable(request).pipe(
      switchMap(({ products }) => Promise.all(products.map((each) => priceOf(each, service)))),
    ),
    { initialValue: [] },
  );
}

/** What it is called and what one of it costs. Needs an injection context. */
export function productInfoOf(
  configured: Signal<ConfiguredProduct | undefined>,
): Signal<ProductInfo | undefined> {
  const prices = pricesOf(computed(() => [configured() ?? []].flat()));
  return computed(() => {
    const product = configured();
    const [projectPriceDetails] = prices();
    if (!product || !projectPriceDetails) return undefined;
    const productName = productDisplayName(product.productVariant, product.product);
    return { productName, projectPriceDetails };
  });
}

/** Answers nothing where the shop has no price; the project can be designed all the same. */
export async function priceOf(
  { product, productVariant, addOns }: ConfiguredProduct,
  service: ProjectPriceDetailsService,
): Promise<ProjectPriceDetails | undefined> {
  const line = {
    type: 'product',
    productKey: product.key,
    variantKey: productVariant?.key,
    productType: product.type,
    quantity: 1,
  } as const;
  try {
    return await service.computeProjectPriceDetails([line], addOns);
  } catch (error) {
    logger.error('failed to compute the price of', product.key, error);
    return undefined;
  }
}
