import type { Provider } from '@angular/core';
import { StaticResourceId } from '@/core/resource-kinds';
import { provideOnPostResourceDownload } from '@/platform/startup/designer-on-post-resource-download';
import { provideResourceForm } from '@/resources/storage/resource-forms';
import { productSelectionModel } from './catalogue/catalogue-checks';
import { productFtusStepKeysProvider } from './catalogue/ftus-step-keys';
import { ProductCatalogueLoader } from './catalogue/product-catalogue-loader';
import {
  predefinedColorCombinations,
  PredefinedDesignSettingsDownloadHook,
  predefinedStyles,
} from './designs/predefined-designs';
import { ProductGroupPriceCalculator } from './prices/product-group-price-calculator';
import { ProductPriceCalculators } from './prices/product-price-calculator';
import { ProductPriceLoader } from './prices/product-price-loader';
import { priceResource } from './prices/product-price-persistor';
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
    provideResourceForm(StaticResourceId.PRODUCTS_JSON, productSelectionModel),
    provideResourceForm(StaticResourceId.PRICES, priceResource),
    provideResourceForm(StaticResourceId.PREDEFINED_STYLES, predefinedStyles),
    provideResourceForm(
      StaticResourceId.PREDEFINED_COLOR_COMBINATIONS,
      predefinedColorCombinations,
    ),
    [SingleProductPriceCalculator, ProductGroupPriceCalculator].map((useExisting) => ({
      provide: ProductPriceCalculators,
      useExisting,
      multi: true,
    })),
  ];
}
