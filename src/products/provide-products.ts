import type { Provider } from '@angular/core';
import { provideOnPostResourceDownload } from '@/resources/post-resource-download';
import { productFtusStepKeysProvider } from './catalogue/ftus-step-keys';
import { ProductCatalogueLoader } from './catalogue/product-catalogue-loader';
import { ProductGroupPriceCalculator } from './prices/product-group-price-calculator';
import { ProductPriceCalculators } from './prices/product-price-calculator';
import { ProductPriceLoader } from './prices/product-price-loader';
import { SingleProductPriceCalculator } from './prices/single-product-price-calculator';

/** The catalogue and its prices, loaded once the shop's resources are on the device. */
export function provideProducts(): Provider[] {
  return [
    productFtusStepKeysProvider,
    provideOnPostResourceDownload(ProductCatalogueLoader, ProductPriceLoader),
    [SingleProductPriceCalculator, ProductGroupPriceCalculator].map((useExisting) => ({
      provide: ProductPriceCalculators,
      useExisting,
      multi: true,
    })),
  ];
}
