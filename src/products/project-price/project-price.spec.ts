import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationService } from '@/backend/navigation/navigation-service';
import type { PriceInfo } from '@/model/valid-prices';
import { Portal } from '@/ui/portal/portal';
import {
  newAddOnOption,
  newCatalogue,
  newProduct,
  newProductData,
  newVariant,
} from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import { ProductInfoComponent } from './product-info';
import { ProjectPriceDetailsLink } from './project-price-details-link';
import {
  type ProjectPriceDetails,
  ProjectPriceDetailsService,
  type ProductWithQuantity,
} from './project-price-details-service';

const [SOON, LATER] = [new Date('2100-01-01T12:00:00Z'), new Date('2100-02-01T12:00:00Z')];
const price = (amount: number, promotionPrice?: number, validTo?: Date): PriceInfo => ({
  price: amount,
  promotionPrice,
  validTo,
  validFrom: new Date(0),
  priceUnit: 'PIECE',
});

const book = newProductData(newProduct('BOOK', {}, { type: 'book' }), {
  productVariants: [newVariant('BOOK_24', { pages: 24 })],
});
const print = newProductData(newProduct('PRINT', {}, { type: 'photos' }));
const raised = newAddOnOption('RAISED');

const oneBook: ProductWithQuantity = {
  type: 'product',
  productKey: 'BOOK',
  variantKey: 'BOOK_24',
  productType: 'book',
  quantity: 1,
};
const prints = { ...oneBook, productKey: 'PRINT', variantKey: '', productType: 'photos' as const };

async function detailsWith(
  prices: Readonly<Record<string, PriceInfo>>,
  products = [oneBook],
  addOns = [raised],
): Promise<ProjectPriceDetails> {
  await startProducts({
    catalogue: newCatalogue({ products: [book, print] }),
    productData: [book, print],
    prices: Object.entries(prices).map(([productKey, info]) => ({ productKey, prices: [info] })),
    providers: [{ provide: NavigationService, useValue: {} }],
  });
  return TestBed.inject(ProjectPriceDetailsService).computeProjectPriceDetails(products, addOns);
}

describe('the price of a project', () => {
  it.each([
    [price(29.99, 24.99), price(4.99), 34.98, 29.98],
    [price(29.99), price(4.99), 34.98, undefined],
    [price(29.99, 0), price(4.99), 34.98, undefined],
    [price(29.99), price(4.99, 0), 34.98, 29.99],
  ])(
    'counts each line with what it costs now (%#)',
    async (bookPrice, addOnPrice, total, promotion) => {
      const details = await detailsWith({ BOOK_24: bookPrice, RAISED: addOnPrice });
      expect(details.totalPrice).toBeCloseTo(total, 5);
      if (promotion === undefined) expect(details.totalPromotionPrice).toBeUndefined();
      else expect(details.totalPromotionPrice).toBeCloseTo(promotion, 5);
    },
  );

  it('counts prints by their number', async () => {
    const { priceLines } = await detailsWith(
      { PRINT: price(0.29) },
      [{ ...prints, quantity: 7 }],
      [],
    );
    expect(priceLines.map(({ subtotalPrice }) => subtotalPrice)).toEqual([2.03]);
  });
});

describe('the details of a price', () => {
  async function open(details: ProjectPriceDetails): Promise<string> {
    @Component({
      imports: [Portal, ProjectPriceDetailsLink],
      template: `
        <lv-project-price-details-link [projectPriceDetails]="details" productGroupName="Books" />
        <lv-portal />
      `,
    })
    class Screen {
      readonly details = details;
    }
    const fixture = TestBed.createComponent(Screen);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    element.querySelector('button')?.click();
    await fixture.whenStable();
    return (element.querySelector('lv-project-price-details')?.textContent ?? '').replaceAll(
      /\s+/g,
      ' ',
    );
  }

  it('number the promotions only where they end at different times', async () => {
    const promotedUntil = (end: Date) =>
      detailsWith({ BOOK_24: price(30, 20, SOON), RAISED: price(5, 4, end) });
    const together = await open(await promotedUntil(SOON));
    expect(together).toContain('20,00 € RAISED 4,00 €');
    expect(together.match(/PROMOTION_VALID_INFO/g)).toHaveLength(1);
    TestBed.resetTestingModule();
    const apart = await open(await promotedUntil(LATER));
    expect(apart).toContain('20,00 € 1 RAISED 4,00 € 2');
    expect(apart.match(/\d PRODUCTS.PROMOTION_VALID_INFO/g)).toHaveLength(2);
  });

  it('say how many prints there are, and what one costs', async () => {
    const seven = { ...prints, quantity: 7 };
    const details = await open(await detailsWith({ PRINT: price(0.29) }, [seven], []));
    expect(details).toContain('PRINT 7 x 0,29 € 2,03 €');
  });
});

it('leads the eye once to a price that has risen, whichever screen shows it next', async () => {
  const details = await detailsWith({ BOOK_24: price(34), RAISED: price(5) });
  const isNoticed = async (projectId: string, totalPrice: number) => {
    const fixture = TestBed.createComponent(ProductInfoComponent);
    const projectPriceDetails = { ...details, totalPrice };
    fixture.componentRef.setInput('productInfo', { productName: 'Book', projectPriceDetails });
    fixture.componentRef.setInput('projectId', projectId);
    await fixture.whenStable();
    return (fixture.nativeElement as Element).getAnimations().length > 0;
  };
  expect(await isNoticed('mine', 34)).toBe(false);
  expect(await isNoticed('mine', 39)).toBe(true);
  expect(await isNoticed('mine', 39)).toBe(false);
  expect(await isNoticed('mine', 34)).toBe(false);
  expect(await isNoticed('other', 50)).toBe(false);
});
