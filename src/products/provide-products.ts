import type { Provider } from '@angular/core';
import { provideOnPostResourceDownload } from '@/resources/post-resource-download';
import { productFtusStepKeysProvider } from './catalogue/ftus-step-keys';
import { ProductCatalogueLoader } from './catalogue/product-catalogue-loader';
import { PredefinedDesignSettingsDownloadHook } from './designs/predefined-designs';
import { ProductGroupPriceCalculator } from './prices/product-group-price-calculator';
import { ProductPriceCalculators } from './prices/product-price-calculator';
import { ProductPriceLoader } from './prices/product-price-loader';
import { SingleProductPriceCalculator } from './prices/single-product-price-calculator';

/** The catalogue with its prices and designs, loaded once the shop's resources are on the device. */
export function provideProducts(): Provider[] {
  return [
    productFtusStepKeysProvider,
    provideOnPostResourceDownload(
      ProductCatalogueLoader,
      ProductPriceLoader,
      PredefinedDesignSettingsDownloadHook,
    ),
    [SingleProductPriceCalculator, ProductGroupPriceCalculator].map((useExisting) => ({
      provide: ProductPriceCalculators,
      useExisting,
      multi: true,
    })),
  ];
}
