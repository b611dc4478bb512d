import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { AddOnType, ProductAddOnOptionsActions } from '@/products/add-ons/add-on-option-store';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import type { ProductData } from '@/products/catalogue/product-data';
import { provideFeatureHandlers } from '@/products/features/provide-feature-handlers';
import { ProductPricePersistor } from '@/products/prices/product-price-persistor';
import { newAddOnOption } from '@/products/testing/catalogue-fixture';
import { CommonShoppingCartService } from '@/projects/checkout/common-shopping-cart-service';
import { newPagedProjectDevice } from '@/projects/testing/paged-project-device';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { FontMetadataStore } from '@/resources/fonts/font-metadata-store';
import { sampleFont } from '@/resources/testing/sample-font';
import {
  ConfirmDialogComponent,
  type ConfirmDialogInput,
  ConfirmDialogResult,
} from '@/ui/dialogs/confirm-dialog';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModeProductInfoQuery } from '../../document/product-info-query';
import { ManualModePrunedStateQuery } from '../../document/pruned-state-query';
import { ManualModeQuery } from '../../document/query';
import { ManualModePersistor } from '../../document/store';
import { provideManualMode } from '../../provide-manual-mode';
import { newDocument, textNode } from '../../testing/documents';
import { book } from '../../testing/hand-made-products';
import { ChangeProductAction } from './change-product-action';
import { PriceOnProductQuery } from './price-on-product-query';

const type = AddOnType.RaisedPrintAddOn;
const bookWith = (key: string, ...options: readonly string[]): ProductData => ({
  ...book,
  key,
  addOns:
    options.length > 0
      ? [{ type, options: options.map((productKey) => ({ type, productKey })) }]
      : [],
});
const products = [
  bookWith('BOTH', 'GOLD', 'SILVER'),
  bookWith('ONLY_GOLD', 'GOLD_WIDE'),
  bookWith('FLAT'),
];
const options = [
  newAddOnOption('GOLD', { color: 'gold' }),
  newAddOnOption('SILVER', { color: 'silver' }),
  newAddOnOption('GOLD_WIDE', { color: 'gold', conversionKey: 'GOLD' }),
];
const prices = { BOOK_4: 30, BOOK_8: 36, GOLD: 10, SILVER: 9, GOLD_WIDE: 12 };

const device = newPagedProjectDevice({
  products,
  otherResources: {},
  providers: [
    provideManualMode(),
    provideFeatureHandlers(),
    { provide: CommonShoppingCartService, useValue: {} },
  ],
});

interface DialogInput extends Partial<ConfirmDialogInput> {
  readonly waitFor?: () => Promise<unknown>;
}

const font = sampleFont('serif');
const NO_BREAK_SPACE = '\u00a0';
let questions: string[] = [];

async function open(key: string, addOn: string, text = 'Sommer'): Promise<void> {
  questions = [];
  const openDialog = async (dialog: unknown, input: DialogInput) => {
    if (input.waitFor) return input.waitFor();
    if (dialog !== ConfirmDialogComponent) return DialogResult.Confirm;
    questions.push((input.text ?? '').replaceAll(NO_BREAK_SPACE, ' '));
    return ConfirmDialogResult.CONFIRMED;
  };
  await device.start(
    { provide: FontMetadataQuery, useClass: FontMetadataQuery },
    { provide: PortalService, useValue: { openDialog } },
  );
  TestBed.inject(TranslateService).setTranslation('de', {
    'MANUAL_MODE.CHANGE_PRODUCT.RAISED_PRINT_DIALOG.PRICE': '{{price}}',
    'MANUAL_MODE.CHANGE_PRODUCT.RAISED_PRINT_DIALOG.TEXT': '{{raised_print}}',
    'MANUAL_MODE.CHANGE_PRODUCT.CHECK_PRODUCT_AFTER_CONVERSION.TEXT': 'without {{raised_print}}',
  });
  TestBed.inject(FontMetadataStore).update({ fonts: [font], defaultFont: font, loading: false });
  TestBed.inject(ProductAddOnOptionsActions).setup(options);
  TestBed.inject(ProductPricePersistor).loadProductPriceData({
    products: Object.entries(prices).map(([productKey, price]) => ({
      productKey,
      prices: [{ price, validFrom: '2026-01-01', priceUnit: 'PIECE' }],
    })),
  });
  const product = await TestBed.inject(ProductDataRepository).getProduct(key);
  const { app, ...pages } = newDocument(product, [[textNode('title', text, {}, [type])], [], []]);
  const selectedAddOns = [{ addOnOptionProductKey: addOn }];
  const metadata = { ...app.metadata, productVariantKey: 'BOOK_4', selectedAddOns };
  TestBed.inject(ManualModePersistor).setState({ ...pages, app: { ...app, metadata } });
}

async function changeTo(key: string): Promise<string | undefined> {
  await TestBed.inject(UserActionRunner).run(
    TestBed.inject(ChangeProductAction),
    { source: AnalyticsEventSource.SIDEBAR },
    { data: { key } },
  );
  const document = TestBed.inject(ManualModeQuery).persistedData();
  return (await TestBed.inject(ManualModePrunedStateQuery).raisedPrintOf(document))?.productKey;
}

it('asks before raised texts get another colour, and gives them their own one back', async () => {
  await open('BOTH', 'SILVER');
  expect(await changeTo('ONLY_GOLD')).toBe('GOLD_WIDE');
  expect(await changeTo('FLAT')).toBeUndefined();
  expect(await changeTo('BOTH')).toBe('SILVER');
  expect(questions).toEqual(['42,00 € GOLD_WIDE', 'without GOLD_WIDE', '39,00 € SILVER']);
});

it('costs in another length what is said beside it', async () => {
  await open('BOTH', 'SILVER');
  const { pricesByVariant } = TestBed.inject(ManualModeProductInfoQuery);
  const prices = () => {
    TestBed.tick();
    return [...pricesByVariant()].map((entry) => entry.join(': ').replaceAll(NO_BREAK_SPACE, ' '));
  };
  await expect.poll(prices).toEqual(['BOOK_4: 39,00 €', 'BOOK_8: 45,00 €']);
});

it('costs in another format what is said beside it', async () => {
  await open('BOTH', 'SILVER');
  const goldOnly = await TestBed.inject(ProductDataRepository).getProduct('ONLY_GOLD');
  const price = await TestBed.inject(PriceOnProductQuery).priceOn(goldOnly);
  expect(price?.totalPrice).toBe(42);
  await changeTo('ONLY_GOLD');
  const document = TestBed.inject(ManualModeQuery).persistedData();
  expect(await TestBed.inject(ManualModeProductInfoQuery).priceDetailsOf(document)).toEqual(price);
});

it.each([
  ['the same colour', 'GOLD', 'Sommer'],
  ['no raised text yet', 'SILVER', ' '],
])('asks nothing where there is %s', async (_, option, text) => {
  await open('BOTH', option, text);
  await changeTo('ONLY_GOLD');
  expect(questions).toEqual([]);
});
