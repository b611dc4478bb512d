import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { vi } from 'vitest';
import { page } from 'vitest/browser';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { provideProjectCreation } from '../creation/provide-project-creation';
import {
  SelectedProductPersistor,
  SelectedProductQuery,
} from '../selection/selected-product-store';
import {
  newAddOnOption,
  newCatalogue,
  newProduct,
  newProductData,
} from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import { ProductInformation } from './product-information';

const print = newProductData(newProduct('PRINT', {}, { type: 'photos' }));

describe('the details of a product', () => {
  it('lead into a design of its own, after the last question', async () => {
    const postProductConfiguration = vi.fn(() => Promise.resolve(true));
    await startProducts({
      catalogue: newCatalogue({ products: [print] }),
      productData: [print],
      providers: [
        provideRouter([
          { path: 'product-information/:id', component: ProductInformation },
          { path: 'load-images', children: [] },
        ]),
        { provide: PlatformInformationService, useValue: {} },
        provideProjectCreation({
          supportsProduct: () => true,
          loadCreator: () => Promise.reject(new Error('not asked for')),
          loadFinalizer: () => Promise.resolve(FormatQuestion),
        }),
        { provide: FormatQuestion, useValue: { postProductConfiguration } },
      ],
    });
    TestBed.inject(SelectedProductPersistor).setSelectedProductAddOns([newAddOnOption('GOLD')]);
    await RouterTestingHarness.create('/product-information/PRINT');
    const designNow = page.getByRole('button', { name: 'DASHBOARD.DESIGN_NOW' });

    postProductConfiguration.mockResolvedValueOnce(false);
    await designNow.click();
    await expect.poll(() => postProductConfiguration).toHaveBeenCalledOnce();
    expect(TestBed.inject(Router).url).toBe('/product-information/PRINT');

    await designNow.click();
    await expect.poll(() => TestBed.inject(Router).url).toBe('/load-images');
    expect(postProductConfiguration).toHaveBeenCalledTimes(2);
    const { selectedProduct, selectedAddOns } = TestBed.inject(SelectedProductQuery);
    expect([selectedProduct()?.key, selectedAddOns()]).toEqual(['PRINT', []]);
  });
});

abstract class FormatQuestion {
  abstract postProductConfiguration(): Promise<boolean>;
}
