import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, of } from 'rxjs';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import type { AddOnOption } from '@/model/project/project';
import { DialogOutcome, DialogResult } from '@/ui/dialogs/dialog-result';
import { ProductConfigurationFinalizers } from '../selection/product-configuration-finalizer';
import {
  SelectedProductPersistor,
  SelectedProductQuery,
} from '../selection/selected-product-store';
import {
  newAddOnOption,
  newCatalogue,
  newCategory,
  newProduct,
  newProductData,
} from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import {
  ApplyProjectTemplateToMMProjectAction,
  type ChosenTemplate,
  ManualModeInitializeEmptyProjectService,
  ProjectTemplateSelection,
} from './manual-mode-start';
import { ProductEditMode } from './product-edit-mode';
import { ProductModeRoutingService } from './product-mode-routing-service';
import { ProductModeTranslationQuery } from './product-mode-translation-query';

const book = newProductData(newProduct('BOOK', {}, { type: 'book' }));
const gold = newAddOnOption('GOLD');

interface Customer {
  readonly finishes?: boolean;
  readonly template?: ChosenTemplate;
  readonly isMobileNative?: boolean;
}

/** Records the steps on the way into a design. */
async function start({
  finishes = true,
  template = { result: DialogResult.Cancel },
  isMobileNative = false,
}: Customer = {}) {
  const steps: string[] = [];
  const step = (text: string) => Promise.resolve(void steps.push(text));
  await startProducts({
    catalogue: newCatalogue({ products: [book] }),
    productData: [book],
    providers: [
      { provide: Router, useValue: { navigate: ([route]: readonly string[]) => step(`${route}`) } },
      { provide: PlatformInformationService, useValue: { isMobileNative: () => isMobileNative } },
      {
        provide: AnalyticsService,
        useValue: {
          trackAndLogEvent: (_: unknown, event: string, parameters: object) =>
            step([event, ...Object.values(parameters)].join(' ')),
        },
      },
      {
        provide: ProductConfigurationFinalizers,
        useValue: {
          supportsProduct: () => true,
          postProductConfiguration: () => step('last question').then(() => finishes),
        },
        multi: true,
      },
      {
        provide: ManualModeInitializeEmptyProjectService,
        useValue: {
          createEmptyProject: async (key: string, addOns: readonly AddOnOption[]) => {
            await step(`new ${key} with ${addOns.map(({ productKey }) => productKey).join()}`);
            return finishes ? DialogOutcome.Success : DialogOutcome.Cancel;
          },
        },
      },
      {
        provide: ProjectTemplateSelection,
        useValue: { openTemplateSelectionDialog: () => Promise.resolve(template) },
      },
      {
        provide: ApplyProjectTemplateToMMProjectAction,
        useValue: {
          applyProjectTemplate: async (id: string) => {
            await step(`lay ${id} over it`);
            return DialogOutcome.Success;
          },
        },
      },
    ],
  });
  const persistor = TestBed.inject(SelectedProductPersistor);
  persistor.setSelectedProduct(book);
  persistor.setSelectedProductAddOns([gold]);
  return { steps, service: TestBed.inject(ProductModeRoutingService) };
}

const selected = () => {
  const { selectedProduct, selectedAddOns } = TestBed.inject(SelectedProductQuery);
  return [selectedProduct()?.key, selectedAddOns()];
};

describe('the way into a design', () => {
  it('leads over the last question to the photos, and keeps the product', async () => {
    const { steps, service } = await start();
    await service.enterAutomaticMode(book);
    expect(steps).toEqual(['last question', 'create_project_automatic_mode BOOK', 'load-images']);
    expect(selected()).toEqual(['BOOK', [gold]]);
  });

  it('leads to empty pages, which know the product themselves', async () => {
    const { steps, service } = await start();
    await service.enterManualMode(book);
    expect(steps).toEqual(['new BOOK with GOLD', 'create_project_manual_mode BOOK', 'manual-mode']);
    expect(selected()).toEqual([undefined, [gold]]);
  });

  it('leads to the template that was chosen', async () => {
    const template = { result: DialogResult.Confirm, templateId: 'SUMMER' };
    const { steps, service } = await start({ template });
    await service.enterManualModeWithTemplate(book);
    expect(steps).toEqual([
      'new BOOK with GOLD',
      'create_project_manual_mode_with_template BOOK SUMMER',
      'lay SUMMER over it',
      'manual-mode',
    ]);
  });

  it('ends where the customer steps back', async () => {
    const { steps, service } = await start({ finishes: false });
    await service.enterAutomaticMode(book);
    await service.enterManualModeWithTemplate(book);
    await service.enterManualMode(book);
    expect(steps).toEqual(['last question', 'new BOOK with GOLD']);
    expect(selected()).toEqual(['BOOK', [gold]]);
  });
});

describe('the card of a way to design', () => {
  const texts = {
    'COMMON.CREATE_MODE.TITLE_MANUAL.FALLBACK': 'By hand',
    'COMMON.CREATE_MODE.TITLE_MANUAL.BOOKS': 'Your book by hand',
    'COMMON.CREATE_MODE.IMAGE_MANUAL.FALLBACK': 'any-picture',
    'COMMON.CREATE_MODE.IMAGE_MANUAL.BOOKS': 'book-picture',
    'COMMON.CREATE_MODE.MOBILE.TITLE_MANUAL.FALLBACK': 'With your thumbs',
  };

  it.each([
    { category: 'Books', isMobileNative: false, title: 'Your book by hand', image: 'book-picture' },
    { category: 'Cards', isMobileNative: false, title: 'By hand', image: 'any-picture' },
    { category: 'Books', isMobileNative: true, title: 'With your thumbs', image: 'book-picture' },
  ])(
    'speaks of $category (on a phone: $isMobileNative)',
    async ({ category, isMobileNative, title, image }) => {
      await start({ isMobileNative });
      const translateService = TestBed.inject(TranslateService);
      translateService.setTranslation('de', texts);
      translateService.use('de');
      const query = TestBed.inject(ProductModeTranslationQuery);
      const card$ = query.getCardInfo$(of(newCategory(category)), ProductEditMode.MANUAL);
      expect(await firstValueFrom(card$)).toMatchObject({ title, image: `/${image}.svg` });
    },
  );
});
