import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { page } from 'vitest/browser';
import { CacheDomain } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { UserSupportFlags } from '@/core/user-support';
import { ImageTag } from '@/model/image-placement';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { AddOnDialogResult } from '@/products/add-ons/add-on-product-converter-service';
import type { ProductData } from '@/products/catalogue/product-data';
import { SelectedProductPersistor } from '@/products/selection/selected-product-store';
import {
  newCatalogue,
  newCategory,
  newGroup,
  newProduct,
  newProductData,
} from '@/products/testing/catalogue-fixture';
import { startProducts } from '@/products/testing/start-products';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { ProductConverter, type ProductFormatConverter } from '../contracts/product-converter';
import { provideEntries } from '../entries/provide-entries';
import { AutomaticModeChangeProductComponent } from './automatic-mode-change-product';
import { InnerBleedConverterWarningService } from './inner-bleed-converter-warning-service';

const { Continue, Stop } = AddOnDialogResult;
const wallCalendar = (key: string, attributes = {}) =>
  newProductData(newProduct(key, attributes, { displayInfo: { name: `Calendar ${key}` } }));
const products = [
  wallCalendar('A4', { switchableProducts: 'A3,GONE' }),
  wallCalendar('A3', { hasInnerBleed: 'true' }),
];

@Injectable({ providedIn: 'root' })
class CalendarConverter implements ProductFormatConverter {
  answer = Continue;
  readonly converted: string[] = [];

  showWarnings = async () => this.answer;
  priceIn = async () => ({ totalPrice: 41.9, priceLines: [] });

  async convertProjectTo({ key }: ProductData): Promise<void> {
    this.converted.push(key);
  }
}

const openDialog = vi.fn(
  async (_: unknown, input?: { waitFor?: () => Promise<unknown> }): Promise<unknown> =>
    input?.waitFor?.(),
);

async function openScreen(cache = new MemoryCacheApi()) {
  await startProducts({
    catalogue: newCatalogue({
      products,
      productGroups: [newGroup('WALL', ['A4', 'A3'])],
      rootCategory: newCategory('Root', [], [newCategory('Calendars', ['WALL'])]),
    }),
    productData: products,
    providers: [
      provideRouter([
        { path: 'change-format', component: AutomaticModeChangeProductComponent },
        { path: 'calendar', children: [] },
      ]),
      provideEntries(ProductConverter, {
        supports: ({ type }) => type === 'calendar',
        load: async () => CalendarConverter,
      }),
      { provide: CacheApi, useValue: cache },
      { provide: PortalService, useValue: { openDialog } },
    ],
  });
  TestBed.inject(SelectedProductPersistor).setSelectedProduct(products[0]);
  await RouterTestingHarness.create('/change-format');
  return TestBed.inject(CalendarConverter);
}

const currentUrl = () => TestBed.inject(Router).url;

describe('a change of format', () => {
  it('goes to the chosen one that can be had, unless a warning stops it', async () => {
    const converter = await openScreen();
    const target = page.getByRole('button', { name: /^Calendar A3/ });
    await expect.element(page.getByRole('heading', { name: 'Calendars WALL' })).toBeVisible();
    expect(page.getByRole('button', { name: /Calendar/ }).elements()).toHaveLength(1);
    await expect.element(target.getByText(/41,90/)).toBeVisible();

    converter.answer = Stop;
    await target.click();
    await expect.poll(() => openDialog).toHaveBeenCalledOnce();
    expect([converter.converted, currentUrl()]).toEqual([[], '/change-format']);

    converter.answer = Continue;
    await target.click();
    await expect.poll(currentUrl).toBe('/calendar');
    expect(converter.converted).toEqual(['A3']);
  });

  it('explains itself until that was read', async () => {
    const cache = new MemoryCacheApi();
    await openScreen(cache);
    await page.getByRole('button', { name: 'COMMON.CONFIRM' }).click();
    const hint = page.getByText('CHANGE_FORMAT.FTUS.DESCRIPTION');
    await expect.element(hint).not.toBeInTheDocument();
    const flag = await cache.getValue(CacheDomain.APP_INFO, UserSupportFlags.FORMAT_CHANGE);
    expect(flag).toBe('true');
  });

  it.each([
    [[ImageTag.DOUBLE_PAGE_IMAGE], 'A3', DialogResult.Confirm, Continue],
    [[ImageTag.DOUBLE_PAGE_IMAGE], 'A3', DialogResult.Deny, Stop],
    [[ImageTag.DOUBLE_PAGE_IMAGE], 'A4', undefined, Continue],
    [[ImageTag.SINGLE_PAGE_IMAGE], 'A3', undefined, Continue],
  ])('of photos %s to %s asks where the pages are trimmed', async (tags, key, answer, expected) => {
    openDialog.mockReset().mockResolvedValue(answer);
    TestBed.configureTestingModule({
      providers: [{ provide: PortalService, useValue: { openDialog } }],
    });
    const target = products.find((product) => product.key === key) as ProductData;
    const service = TestBed.inject(InnerBleedConverterWarningService);
    expect(await service.showWarnings([{ tags }], target)).toBe(expected);
    expect(openDialog).toHaveBeenCalledTimes(answer ? 1 : 0);
  });
});
