import { inputBinding, outputBinding, signal, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { vi } from 'vitest';
import { page } from 'vitest/browser';
import { NavigationService } from '@/backend/navigation/navigation-service';
import type { AddOnOption } from '@/model/project/project';
import type { PriceInfo } from '@/model/valid-prices';
import { Select } from '@/ui/controls/choices/select';
import { InputCount } from '@/ui/controls/numbers/input-count';
import { ProgressBar } from '@/ui/controls/status/progress-bar';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import { translatePage } from '@/ui/testing/translate-page';
import { ToastService } from '@/ui/toast/toast-service';
import { RaisedPrintSelectorComponent } from './add-ons/raised-print-selector';
import { ProductSelectableAttributeComponent } from './attributes/product-selectable-attribute';
import type { SelectableAttributeValue } from './catalogue/catalogue-model';
import {
  type PageOrientation,
  PageOrientationSelectComponent,
} from './features/page-orientation-select';
import { ProductDescription } from './presentation/product-description';
import type { GroupedProductPrice } from './prices/page-range-prices';
import { PriceInformationComponent } from './prices/price-information';
import { PriceRegularAndPromotionComponent } from './prices/price-regular-and-promotion';
import {
  newAddOnOption,
  newAttribute,
  newCatalogue,
  newProduct,
} from './testing/catalogue-fixture';
import { startProducts } from './testing/start-products';

const translateAndDisplayMessage = vi.fn();
const redirectToExternalLink = vi.fn(() => Promise.resolve());

const price = (amount: number, more: Partial<PriceInfo> = {}): PriceInfo => ({
  price: amount,
  validFrom: new Date(0),
  priceUnit: 'PIECE',
  ...more,
});

beforeEach(async () => {
  translateAndDisplayMessage.mockClear();
  await startProducts({
    catalogue: newCatalogue(),
    prices: [
      { productKey: 'GOLD', prices: [price(9.9), price(9.9, { promotionPrice: 7.5 })] },
      { productKey: 'SILVER', prices: [price(8)] },
    ],
    providers: [
      provideRouter([]),
      { provide: ToastService, useValue: { translateAndDisplayMessage } },
      { provide: NavigationService, useValue: { redirectToExternalLink } },
    ],
  });
});

afterEach(async () => {
  expect(await accessibilityFaultsIn(document.body)).toEqual([]);
});

describe('the row of an attribute', () => {
  const paper = newAttribute('paper', ['matte', 'gloss']);
  const gloss = { value: 'gloss', title: 'gloss', isAvailable: false };
  const [matte = gloss] = paper.values;
  const selectedAttribute = {
    attribute: paper,
    availableValues: [{ ...matte, imageResource: 'matte-paper' }, gloss],
    selectedValue: matte,
  };

  it.each([
    { makeInactiveUnselectable: true, chosen: [], messages: 1 },
    { makeInactiveUnselectable: false, chosen: ['gloss'], messages: 0 },
  ])('treats a value on hold by its options: $makeInactiveUnselectable', async (expected) => {
    const { makeInactiveUnselectable, chosen, messages } = expected;
    const choices: string[] = [];
    TestBed.createComponent(ProductSelectableAttributeComponent, {
      bindings: [
        inputBinding('selectedAttribute', () => selectedAttribute),
        inputBinding('displayOptions', () => ({ makeInactiveUnselectable })),
        outputBinding<SelectableAttributeValue>('selectedAttributeValueChange', ({ value }) =>
          choices.push(value),
        ),
      ],
    });
    await expect.element(page.getByRole('button', { name: 'matte', pressed: true })).toBeVisible();
    await page.getByRole('button', { name: /^gloss/ }).click();
    expect(choices).toEqual(chosen);
    expect(translateAndDisplayMessage).toHaveBeenCalledTimes(messages);
  });
});

describe('the choice of raised print', () => {
  it('names an option that has no price any more', async () => {
    TestBed.createComponent(RaisedPrintSelectorComponent, {
      bindings: [inputBinding('selectedAddOnOption', () => newAddOnOption('COPPER'))],
    });
    await expect.element(page.getByRole('button', { name: /COPPER$/ })).toBeVisible();
  });

  it('shows what each option costs now, and takes none for an answer', async () => {
    const gold = newAddOnOption('GOLD');
    const unpriced = newAddOnOption('COPPER');
    const choices: (AddOnOption | undefined)[] = [];
    TestBed.createComponent(RaisedPrintSelectorComponent, {
      bindings: [
        inputBinding('addOnOptions', () => [gold, unpriced, newAddOnOption('SILVER')]),
        inputBinding('selectedAddOnOption', () => gold),
        outputBinding<AddOnOption | undefined>('selectedAddOnOptionChange', (option) =>
          choices.push(option),
        ),
      ],
    });
    const select = page.getByRole('button', { name: /GOLD \(\+ 7,50/ });
    await select.click();
    await expect.element(page.getByRole('option', { name: /SILVER.*8,00/ })).toBeVisible();
    expect(page.getByRole('option').elements()).toHaveLength(3);
    await page.getByRole('option', { name: 'RAISED_PRINT.NO_RAISED_PRINT' }).click();
    await select.click();
    await page.getByRole('option', { name: /SILVER/ }).click();
    expect(choices.map((option) => option?.productKey)).toEqual([undefined, 'SILVER']);
  });
});

describe('the page orientation', () => {
  it('changes only to the other one', async () => {
    const changes: PageOrientation[] = [];
    TestBed.createComponent(PageOrientationSelectComponent, {
      bindings: [
        inputBinding('currentOrientation', () => 'LANDSCAPE'),
        outputBinding<PageOrientation>('orientationChange', (change) => changes.push(change)),
      ],
    });
    await page.getByRole('button', { name: /LANDSCAPE/ }).click();
    await page.getByRole('button', { name: /PORTRAIT/ }).click();
    expect(changes).toEqual(['PORTRAIT']);
  });
});

describe('the price information', () => {
  const show = async (productPrice: unknown): Promise<string> => {
    const fixture = TestBed.createComponent(PriceInformationComponent, {
      bindings: [inputBinding('productPrice', () => productPrice)],
    });
    await fixture.whenStable();
    return (fixture.nativeElement as HTMLElement).innerText.replace(/\s+/g, ' ');
  };
  const validTo = new Date(2099, 0, 2, 23, 59);

  it('names the unit, the list price and the end of a promotion', async () => {
    const set = price(20, { promotionPrice: 15, priceUnit: 'SET', validTo });
    const text = await show({ ...set, isStartingPrice: false });
    expect(text).toMatch(/PER_SET 20,00 € COMMON.LIST_PRICE 15,00 €.*PROMOTION_VALID_INFO/);
  });

  it('names one number of pages once', async () => {
    const range = { ...price(30), pagesStart: 26, pagesEnd: 26, isStartingPrice: false };
    expect(await show([range])).toMatch(/^26 PRODUCTS.SITES 30,00 €/);
  });

  it('leads from a promoted page range to its own footnote', async () => {
    const range = (pages: number, end: Date): GroupedProductPrice => ({
      ...price(30, { promotionPrice: 20, validTo: end }),
      pagesStart: pages,
      pagesEnd: pages + 8,
      isStartingPrice: true,
      additionalInfoReferenceNumber: pages / 24,
    });
    const text = await show([range(24, validTo), range(48, new Date(2099, 1, 1))]);
    expect(text).toMatch(/24–32 PRODUCTS.SITES COMMON.PRICE_FROM 30,00 €.* 20,00 € 1 48–56/);
    expect(text).toMatch(/1 PRODUCTS.PROMOTION_VALID_INFO 2 PRODUCTS.PROMOTION_VALID_INFO/);
  });
});

describe('in a page that the browser has translated', () => {
  const promoted = (amount: number, omnibusPrice: string, end: Date) =>
    price(amount, {
      promotionPrice: amount - 5,
      formattedOmnibusPrice: omnibusPrice,
      validTo: end,
    });
  const [cheap, dear] = [
    promoted(20, '19 €', new Date(2099, 0, 2)),
    promoted(30, '29 €', new Date(2099, 0, 2)),
  ];
  const controls: readonly (readonly [string, Type<unknown>, string, unknown, unknown])[] = [
    ['a field', Select, 'value', 'gloss', 'matte'],
    ['a quantity', InputCount, 'value', 1, 2],
    ['a progress', ProgressBar, 'progress', 1, 2],
    ['a price', PriceRegularAndPromotionComponent, 'productPrice', cheap, dear],
    ['a list of prices', PriceInformationComponent, 'productPrice', cheap, dear],
    ['a product', ProductDescription, 'product', newProduct('SMALL'), newProduct('LARGE')],
  ];

  it.each(controls)('%s shows what is chosen now', async (_, control, name, before, after) => {
    const show = async (value: () => unknown) => {
      const fixture = TestBed.createComponent(control, { bindings: [inputBinding(name, value)] });
      await fixture.whenStable();
      return { element: fixture.nativeElement as HTMLElement, settle: () => fixture.whenStable() };
    };
    const expected = (await show(() => after)).element.innerText;
    const value = signal(before);
    const { element, settle } = await show(value);
    translatePage(element);
    value.set(after);
    await settle();
    expect(element.innerText).toBe(expected);
  });
});
