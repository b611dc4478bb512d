import { TestBed } from '@angular/core/testing';
import {
  newAddOnOption,
  newCatalogue,
  newProductData,
  posters,
} from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import {
  ProductConfigurationFinalizers,
  type ProductConfigurationFinalizerEntry,
} from './product-configuration-finalizer';
import { ProductConfigurationFinalizerService } from './product-configuration-finalizer-service';
import { SelectedProductQuery } from './selected-product-store';

describe('the end of a configuration', () => {
  it('keeps product and add-ons before the product asks its last question', async () => {
    const seen: unknown[] = [];
    const finalizer: ProductConfigurationFinalizerEntry = {
      supportsProduct: ({ key }) => key === 'A4-GLOSS',
      postProductConfiguration: () => {
        const { selectedProduct, selectedAddOns } = TestBed.inject(SelectedProductQuery);
        seen.push(selectedProduct()?.key, selectedAddOns());
        return Promise.resolve(false);
      },
    };
    await startProducts({
      catalogue: newCatalogue(),
      productData: posters.products.map((product) => newProductData(product)),
      providers: [{ provide: ProductConfigurationFinalizers, useValue: finalizer, multi: true }],
    });
    const service = TestBed.inject(ProductConfigurationFinalizerService);
    const gold = newAddOnOption('GOLD');
    expect(await service.postProductConfiguration('A4-GLOSS', [gold])).toBe(false);
    expect(seen).toEqual(['A4-GLOSS', [gold]]);

    await expect(service.postProductConfiguration('A4-MATTE', [])).rejects.toThrow(
      'No product configuration finalizer found for product with key A4-MATTE',
    );
    expect(TestBed.inject(SelectedProductQuery).selectedProduct()?.key).toBe('A4-GLOSS');
  });
});
