import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { assertDefined } from '@/core/util/assertions';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import type { AddOnGroup } from '../catalogue/catalogue-model';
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
import { AddOnType, ProductAddOnOptionsQuery } from './add-on-option-store';
import {
  AddOnDialogResult,
  AddOnProductConverterService,
} from './add-on-product-converter-service';
import {
  ProductAddOnRaisedPrintQuery,
  TemporaryAddOnsActions,
  TemporaryAddOnsPersistor,
  TemporaryAddOnsQuery,
} from './temporary-add-ons';

const gold = newAddOnOption('GOLD');
const silver = newAddOnOption('SILVER');
const copper = newAddOnOption('COPPER', { status: 'Inactive' });
const goldWide = newAddOnOption('GOLD-WIDE', { conversionKey: 'GOLD' });

const group = (type: string, ...keys: readonly string[]): AddOnGroup => ({
  type,
  options: keys.map((productKey) => ({ productKey, type })),
});
const raised = (...keys: readonly string[]) => group(AddOnType.RaisedPrintAddOn, ...keys);
const book = newProduct('BOOK', {}, { addOns: [raised('COPPER', 'GONE', 'GOLD', 'SILVER')] });

const keysOf = (options: readonly { readonly productKey: string }[]) =>
  options.map(({ productKey }) => productKey);

const openDialog = vi.fn<() => Promise<DialogResult>>();

beforeEach(async () => {
  openDialog.mockReset();
  await startProducts({
    catalogue: newCatalogue({ addOnOptions: [gold, silver, copper, goldWide] }),
    providers: [{ provide: PortalService, useValue: { openDialog } }],
  });
});

describe('the add-ons of a product', () => {
  it('are offered while they can be had, from the first group of their type', () => {
    const query = TestBed.inject(ProductAddOnOptionsQuery);
    const type = AddOnType.RaisedPrintAddOn;
    const twoGroups = { addOns: [raised('SILVER'), raised('GOLD')] };
    expect(keysOf(query.availableAddOnOptionsOfType(book, type))).toEqual(['GOLD', 'SILVER']);
    expect(keysOf(query.availableAddOnOptionsOfType(twoGroups, type))).toEqual(['SILVER']);
    expect(query.availableAddOnOptionsOfType({}, type)).toEqual([]);
    expect(query.raisedPrintOptionOf(book, [copper, silver])).toEqual(silver);
    expect(query.getTypeOf(book, 'GONE')).toBe(type);
  });

  it.each([
    { selected: [], printed: ['GOLD'] },
    { selected: ['SILVER', 'OTHER'], printed: ['SILVER', 'OTHER'] },
    { selected: ['SILVER', 'GOLD'], printed: ['SILVER'] },
    { selected: ['COPPER'], printed: ['GOLD'] },
  ])('hold one way to print texts raised, chosen were $selected', ({ selected, printed }) => {
    const query = TestBed.inject(ProductAddOnOptionsQuery);
    const references = selected.map((key) => ({ addOnOptionProductKey: key }));
    const addOns = query.addOnsWithRaisedPrint(book, references);
    expect(addOns.map((each) => each.addOnOptionProductKey)).toEqual(printed);
    expect(query.addOnsWithRaisedPrint({}, references)).toEqual(references);
  });

  it('are named even after they left the catalogue', () => {
    const references = ['GOLD', 'COPPER', 'GONE'].map((key) => ({ addOnOptionProductKey: key }));
    const query = TestBed.inject(ProductAddOnOptionsQuery);
    expect(keysOf(query.availableAddOnOptionsOfSelectedAddOns(references))).toEqual(['GOLD']);
    expect(query.unavailableAddOnOptionsOfSelectedAddOns(references)).toMatchObject([
      copper,
      { productKey: 'GONE', status: 'Inactive', localizedName: 'ADDONS.UNAVAILABLE.GONE' },
    ]);
  });
});

describe('add-ons on the way to another product', () => {
  it('stay, change to their counterpart or get lost, which the customer must allow', async () => {
    const service = TestBed.inject(AddOnProductConverterService);
    const offered = [goldWide, silver];
    const convert = service.convertSelectedAddonsToNewProduct([gold, silver, copper], offered);
    expect(keysOf(convert)).toEqual(['GOLD-WIDE', 'SILVER']);
    const [from, to] = [gold, silver].map((option) => ({ ...option, conversionKey: '' }));
    assertDefined(from);
    assertDefined(to);
    expect(service.convertSelectedAddonsToNewProduct([from], [to])).toEqual([]);

    expect(await service.showWarnings([gold], offered)).toBe(AddOnDialogResult.Continue);
    expect(openDialog).not.toHaveBeenCalled();
    openDialog.mockResolvedValueOnce(DialogResult.Deny);
    expect(await service.showWarnings([gold, copper], offered)).toBe(AddOnDialogResult.Stop);
    expect(openDialog).toHaveBeenLastCalledWith(expect.anything(), [copper]);
    openDialog.mockResolvedValueOnce(DialogResult.Confirm);
    expect(await service.showWarnings([copper], offered)).toBe(AddOnDialogResult.Continue);
  });
});

describe('a change of add-ons', () => {
  it('shows at once, but reaches the product only when it is applied', () => {
    const persistor = TestBed.inject(SelectedProductPersistor);
    persistor.setSelectedProduct(newProductData(book));
    persistor.setSelectedProductAddOns([silver]);
    const query = TestBed.inject(TemporaryAddOnsQuery);
    const stored = TestBed.inject(SelectedProductQuery).selectedAddOns;
    expect(TestBed.inject(ProductAddOnRaisedPrintQuery).isRaisedPrintAvailable$.value).toBe(true);
    expect(query.selectedRaisedPrintOption$.value).toEqual(silver);
    expect(query.hasChanges$.value).toBe(false);

    TestBed.inject(TemporaryAddOnsActions).setSelectedRaisedPrintOption(gold);
    expect(query.selectedRaisedPrintOption$.value).toEqual(gold);
    expect(query.hasChanges$.value).toBe(true);
    expect(stored()).toEqual([silver]);

    TestBed.inject(TemporaryAddOnsPersistor).persist([gold]);
    expect(stored()).toEqual([gold]);
    expect(query.changedSelectedAddOns$.value).toBeUndefined();
  });
});
