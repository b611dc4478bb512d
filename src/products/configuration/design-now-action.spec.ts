import { ErrorHandler, type Provider, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { EMPTY } from 'rxjs';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import type { AddOnOption } from '@/model/project/project';
import type { LoadingOverlayInput } from '@/ui/dialogs/loading-overlay';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { PortalService } from '@/ui/portal/portal-service';
import { ToastService } from '@/ui/toast/toast-service';
import type { ProductData } from '../catalogue/product-data';
import { ProjectCreators } from '../creation/project-creator';
import { ManualModeInitializeEmptyProjectService } from '../design-mode/manual-mode-start';
import { ProductEditMode } from '../design-mode/product-edit-mode';
import { ProductEditModeSelectionCard } from '../design-mode/product-edit-mode-selection-card';
import { MOBILE_MANUAL_MODE } from '../features/feature-names';
import { ProductConfigurationFinalizers } from '../selection/product-configuration-finalizer';
import {
  SelectedProductPersistor,
  SelectedProductQuery,
} from '../selection/selected-product-store';
import {
  newAddOnOption,
  newCatalogue,
  newCategory,
  newGroup,
  newProduct,
  newProductData,
} from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import { DesignNowAction } from './design-now-action';

const calendar = newProductData(newProduct('CALENDAR', {}, { type: 'calendar' }));
const poster = newProductData(newProduct('POSTER', {}, { type: 'pageBased' }));
const print = newProductData(newProduct('PRINT', {}, { type: 'photos' }));
const gold = newAddOnOption('GOLD');
const silver = newAddOnOption('SILVER');

async function start({ finalizes = true, providers = [] as readonly Provider[] } = {}) {
  const postProductConfiguration = vi.fn(() => Promise.resolve(finalizes));
  const navigate = vi.fn(() => Promise.resolve(true));
  await startProducts({
    catalogue: newCatalogue({
      products: [calendar, poster, print],
      productGroups: [newGroup('ALL', ['CALENDAR', 'POSTER', 'PRINT'])],
      rootCategory: newCategory('Root', ['ALL']),
    }),
    productData: [calendar, poster, print],
    providers: [
      DesignNowAction,
      { provide: Router, useValue: { navigate, events: EMPTY } },
      { provide: AnalyticsService, useValue: { trackAndLogEvent: vi.fn() } },
      {
        provide: PlatformInformationService,
        useValue: { isDesktop: () => false, isMobileNative: () => false },
      },
      {
        provide: ProductConfigurationFinalizers,
        useValue: { supportsProduct: () => true, postProductConfiguration },
        multi: true,
      },
      ...providers,
    ],
  });
  // What the customer chose for the product before.
  TestBed.inject(SelectedProductPersistor).setSelectedProductAddOns([silver]);
  return { navigate, postProductConfiguration };
}

const chosen = (selectedAddOnOption: AddOnOption | undefined) => ({
  addOnGroup: { type: 'RaisedPrintAddOn', options: [] },
  options: [gold, silver],
  selectedAddOnOption,
});

function openCard(product: ProductData, close = vi.fn()) {
  const card = TestBed.runInInjectionContext(() => new ProductEditModeSelectionCard());
  card.onOverlayInit({ product, productAddOns: [chosen(gold)] }, close, vi.fn());
  return card;
}

const selected = () => {
  const { selectedProduct, selectedAddOns } = TestBed.inject(SelectedProductQuery);
  return [selectedProduct()?.key, selectedAddOns()];
};

describe('the end of a configuration', () => {
  it.each([
    { product: calendar, questions: 0, route: ['dashboard', 'create-mode'] },
    { product: poster, questions: 1, route: ['load-images'] },
  ])(
    'leads a $product.key to $route with its own add-ons after $questions more questions',
    async ({ product, questions, route }) => {
      const { navigate, postProductConfiguration } = await start();
      await TestBed.inject(DesignNowAction).createProject(product, [chosen(gold)]);
      expect(selected()).toEqual([product.key, [gold]]);
      expect(postProductConfiguration).toHaveBeenCalledTimes(questions);
      expect(navigate.mock.calls).toEqual([[route, { queryParams: { productId: product.key } }]]);
    },
  );

  it.each([
    { isDesktop: true, allowedFeatures: [], way: 'dashboard' },
    { isDesktop: false, allowedFeatures: [MOBILE_MANUAL_MODE], way: 'dashboard' },
    { isDesktop: false, allowedFeatures: [], way: 'load-images' },
  ])(
    'leads on to $way where a large display is $isDesktop and small ones allow $allowedFeatures',
    async ({ isDesktop, allowedFeatures, way }) => {
      const { navigate } = await start({
        providers: [
          { provide: IsDisplayService, useValue: { isDesktopSignal: signal(isDesktop) } },
          { provide: ManualModeInitializeEmptyProjectService, useValue: {} },
          { provide: ProjectCreators, useValue: { supportsProduct: () => true }, multi: true },
        ],
      });
      const action = TestBed.inject(DesignNowAction);
      await action.createProject({ ...calendar, allowedFeatures }, []);
      expect(navigate).toHaveBeenCalledExactlyOnceWith(
        expect.arrayContaining([way]),
        ...(way === 'dashboard' ? [expect.anything()] : []),
      );
    },
  );

  it('stays where it is when the customer steps back from the last question', async () => {
    const { navigate } = await start({ finalizes: false });
    await TestBed.inject(DesignNowAction).createProject(poster, [chosen(undefined)]);
    expect(navigate).not.toHaveBeenCalled();
  });

  it.each([
    { road: 'button', designNow: () => TestBed.inject(DesignNowAction).designNow('PRINT', []) },
    {
      road: "phone's card",
      designNow: () => openCard(poster).enterEditMode(ProductEditMode.MANUAL),
    },
  ])('says so when the way over the $road fails', async ({ designNow }) => {
    const { navigate, postProductConfiguration } = await start();
    const tell = vi.spyOn(TestBed.inject(ToastService), 'translateAndDisplayMessage');
    const report = vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
    postProductConfiguration.mockRejectedValue(new Error('no code'));
    await designNow();
    expect(tell.mock.calls).toEqual([['COMMON.ERROR.DESCRIPTION']]);
    expect(report).toHaveBeenCalledWith(new Error('no code'));
    expect(navigate).not.toHaveBeenCalled();
  });

  it("keeps a calendar's add-ons on the way over the phone's card, too", async () => {
    const openDialog = (_: unknown, { waitFor }: LoadingOverlayInput<void>) => waitFor();
    const providers = [{ provide: PortalService, useValue: { openDialog } }];
    const { navigate } = await start({ providers });
    const close = vi.fn();
    await openCard(calendar, close).enterEditMode(ProductEditMode.AUTOMATIC);
    expect(selected()).toEqual(['CALENDAR', [gold]]);
    expect(navigate.mock.calls).toEqual([[['load-images']]]);
    expect(close).toHaveBeenCalledOnce();
  });
});
