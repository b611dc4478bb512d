import { TestBed } from '@angular/core/testing';
import { PRODUCT_FTUS_STEP_KEYS } from '@/ui/user-support/ftus-persistor';
import type { FtusStep } from '@/ui/user-support/ftus-step';
import { newCatalogue, newProduct, newProductData } from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';

const step = (key: string): FtusStep => ({
  key,
  type: 'BLEED',
  finishType: 'EXPLICIT',
  screenSize: 'ALL',
  descriptionKey: '',
});

it('a reset of the first-time help reaches the steps of every product', async () => {
  const products = [newProduct('BOOK'), newProduct('POSTER'), newProduct('PRINT')] as const;
  const [book, poster, print] = products;
  await startProducts({
    catalogue: newCatalogue({ products }),
    productData: [
      newProductData(book, { ftusSteps: [step('BOOK_BLEED'), step('BOOK_SPINE')] }),
      newProductData(poster),
      newProductData(print, { ftusSteps: [step('PRINT_BLEED')] }),
    ],
  });
  const keys = await TestBed.inject(PRODUCT_FTUS_STEP_KEYS)();
  expect(keys).toEqual(['BOOK_BLEED', 'BOOK_SPINE', 'PRINT_BLEED']);
});
