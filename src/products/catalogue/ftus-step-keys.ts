import { inject, type Provider } from '@angular/core';
import { PRODUCT_FTUS_STEP_KEYS } from '@/ui/user-support/ftus-persistor';
import { ProductDataRepository } from './product-data-repository';
import { ProductMetadataRepository } from './product-metadata-repository';

/** Lets a reset of the first-time help reach the steps that products bring along. */
export const productFtusStepKeysProvider: Provider = {
  provide: PRODUCT_FTUS_STEP_KEYS,
  useFactory: () => {
    const productMetadataRepository = inject(ProductMetadataRepository);
    const productDataRepository = inject(ProductDataRepository);
    return async () => {
      const productKeys = productMetadataRepository.getAllProductKeys();
      const products = await Promise.all(
        productKeys.map((key) => productDataRepository.getProduct(key)),
      );
      return products.flatMap(({ ftusSteps = [] }) => ftusSteps.map(({ key }) => key));
    };
  },
};
