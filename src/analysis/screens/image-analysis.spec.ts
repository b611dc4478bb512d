import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, RouterOutlet } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { page } from 'vitest/browser';
import { CompletablePromise } from '@/core/async/promises';
import { CacheDomain } from '@/core/cache-domains';
import { DeviceBackService } from '@/core/dom/device-back';
import { AppInfoApi } from '@/core/platform-services/app-info-api';
import { CacheApi } from '@/core/platform-services/cache-api';
import {
  ImageAnalysisApi,
  type ImageAnalysisResult,
} from '@/core/platform-services/image-analysis-api';
import { UserSupportFlags } from '@/core/user-support';
import type { AddOnOption } from '@/model/project/project';
import type { ProductType } from '@/model/project/project-kinds';
import {
  ImageSelectionPersistor,
  ImageSelectionQuery,
} from '@/photos/choosing/image-selection-store';
import { newPhoto } from '@/photos/testing/photo-fixture';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { ProjectCreatorService } from '@/products/creation/project-creator-service';
import {
  SelectedProductPersistor,
  SelectedProductQuery,
} from '@/products/selection/selected-product-store';
import { newAddOnOption, newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { Portal } from '@/ui/portal/portal';
import { AnalysisQuery } from '../run/analysis-store';
import { imageAnalysisRoutes } from './analysis-routes';

@Component({ imports: [Portal, RouterOutlet], template: '<router-outlet /><lv-portal />' })
class Root {}

@Component({ template: '{{ sidebarMode() }}' })
class Sidebar {
  readonly sidebarMode = input();
}

describe('the analysis of the selected photos', () => {
  const createProject = vi.fn<ProjectCreatorService['createProject']>();
  const analyzeImage = vi.fn<ImageAnalysisApi['analyzeImage']>();
  const onAnalysisStart = vi.fn(() => Promise.resolve());
  let router: Router;
  let query: AnalysisQuery;

  beforeEach(() => {
    vi.resetAllMocks();
    createProject.mockResolvedValue(['photobook']);
    analyzeImage.mockResolvedValue({ blur: 2 });
    onAnalysisStart.mockResolvedValue();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        provideRouter([
          {
            path: 'image-analysis',
            children: imageAnalysisRoutes({ sidebar: Sidebar, designSettings: [] }),
          },
          { path: '**', children: [] },
        ]),
        { provide: CacheApi, useClass: MemoryCacheApi },
        { provide: AppInfoApi, useValue: { getCoreCount: () => Promise.resolve(1) } },
        {
          provide: ImageAnalysisApi,
          useValue: { analyzeImage, onAnalysisStart, onAnalysisFinished: () => undefined },
        },
        {
          provide: ProjectCreatorService,
          useValue: { createProject, initializeAnalysisDesignSettings: async () => undefined },
        },
      ],
    });
    router = TestBed.inject(Router);
    query = TestBed.inject(AnalysisQuery);
  });

  afterEach(async () => {
    vi.useRealTimers();
    await page.viewport(1440, 900);
  });

  /** Time stands still, so that only the customer's steps lead on. */
  async function open({ type = 'book', isHelped = true, addOns = [] }: Situation = {}) {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const photos = ['a', 'b'].map((id) => newPhoto(id));
    TestBed.inject(ImageSelectionPersistor).setChosenPhotos({ photos, errors: [] });
    TestBed.inject(ImageSelectionPersistor).setSelectedPhotos(['a', 'b']);
    const product = newProductData(newProduct('BOOK', {}, { type }));
    TestBed.inject(SelectedProductPersistor).setSelectedProduct(product);
    TestBed.inject(SelectedProductPersistor).setSelectedProductAddOns(addOns);
    const key = UserSupportFlags.IMAGE_ANALYSIS_USER_SUPPORT_SHOWN;
    if (isHelped) await TestBed.inject(CacheApi).setValue(CacheDomain.APP_INFO, key, 'true');
    TestBed.createComponent(Root);
    await router.navigateByUrl('/image-analysis');
    return product;
  }

  interface Situation {
    readonly type?: ProductType;
    readonly isHelped?: boolean;
    readonly addOns?: readonly AddOnOption[];
  }

  const button = (name: string) => page.getByRole('button', { name });

  it('ends with their project, after a moment or when the customer asks', async () => {
    const product = await open();
    await expect.element(page.getByText('ANALYSIS.FINISHED')).toBeVisible();
    expect(createProject).not.toHaveBeenCalled();

    const created = new CompletablePromise<['photobook']>();
    createProject.mockReturnValue(created);
    await button('ANALYSIS.OPEN_PROJECT').click();
    vi.runAllTimers();
    created.resolve(['photobook']);
    await expect.poll(() => router.url).toBe('/photobook');
    expect(createProject).toHaveBeenCalledOnce();
    expect(createProject.mock.calls[0]?.[0]).toMatchObject({
      product,
      withAi: true,
      resources: [
        { id: 'a', analysisData: { blur: 2 } },
        { id: 'b', analysisData: { blur: 2 } },
      ],
    });
    expect(query.phase()).toBe('idle');
  });

  it('hands the photos over as they were chosen, whichever was ready first', async () => {
    vi.spyOn(TestBed.inject(AppInfoApi), 'getCoreCount').mockResolvedValue(2);
    const first = new CompletablePromise<ImageAnalysisResult>();
    analyzeImage.mockReturnValueOnce(first);
    await open();
    await expect.poll(() => query.analyzedPhotos().map(({ id }) => id)).toEqual(['b']);
    first.resolve({});
    await button('ANALYSIS.OPEN_PROJECT').click();
    await expect.poll(() => router.url).toBe('/photobook');
    expect(createProject.mock.calls[0]?.[0].resources.map(({ id }) => id)).toEqual(['a', 'b']);
  });

  it('gives the project up when the customer leaves while it is made', async () => {
    await open();
    const mayLeavePage = () => dispatchEvent(new Event('beforeunload', { cancelable: true }));
    await expect.poll(mayLeavePage).toBe(false);
    const created = new CompletablePromise<['photobook']>();
    createProject.mockReturnValue(created);
    await button('ANALYSIS.OPEN_PROJECT').click();
    await router.navigateByUrl('/saved-projects');
    expect(createProject.mock.calls[0]?.[0].signal?.aborted).toBe(true);
    expect(mayLeavePage()).toBe(true);
    created.reject(new Error('aborted'));
    await created.catch(() => undefined);
    expect(router.url).toBe('/saved-projects');
    await expect.element(page.getByText('COMMON.ERROR.DESCRIPTION')).not.toBeInTheDocument();
  });

  it('can be asked for the project again when it could not be made', async () => {
    await open();
    await expect.element(button('ANALYSIS.OPEN_PROJECT')).toBeVisible();
    createProject.mockRejectedValueOnce(new Error('no layout'));
    vi.runAllTimers();
    await expect.element(page.getByText('COMMON.ERROR.DESCRIPTION')).toBeVisible();

    await button('ANALYSIS.OPEN_PROJECT').click();
    await expect.poll(() => router.url).toBe('/photobook');
    vi.runAllTimers();
  });

  it('waits for the answer when it ends while the customer thinks about cancelling', async () => {
    const analysis = new CompletablePromise<ImageAnalysisResult>();
    analyzeImage.mockReturnValue(analysis);
    await open();
    await expect.poll(() => analyzeImage.mock.calls.length).toBe(1);
    TestBed.inject(DeviceBackService).send();
    await expect.element(button('ANALYSIS.CANCEL.CANCEL')).toBeVisible();

    analysis.resolve({});
    await expect.poll(query.isFinished).toBe(true);
    vi.runAllTimers();
    expect(createProject).not.toHaveBeenCalled();
    await button('ANALYSIS.CANCEL.CANCEL').click();
    await expect.poll(() => vi.getTimerCount()).toBeGreaterThan(0);
    vi.runAllTimers();
    await expect.poll(() => router.url).toBe('/photobook');
  });

  it('leads back to the selection, with what was chosen meanwhile, when it is cancelled', async () => {
    analyzeImage.mockReturnValue(new CompletablePromise<ImageAnalysisResult>());
    await open({ addOns: [newAddOnOption('gold')] });
    await expect.poll(() => analyzeImage.mock.calls.length).toBe(1);
    TestBed.inject(SelectedProductPersistor).setSelectedProductAddOns([]);

    TestBed.inject(DeviceBackService).send();
    await button('ANALYSIS.CANCEL.CONFIRM').click();
    await expect.poll(() => router.url).toBe('/load-images?keepSelectedTab=true');
    expect(TestBed.inject(SelectedProductQuery).selectedAddOns()).toEqual([]);
    expect(TestBed.inject(ImageSelectionQuery).selectedPhotoIds()).toEqual(['a', 'b']);
    expect(query.phase()).toBe('idle');
    expect(analyzeImage).toHaveBeenCalledOnce();
  });

  it('leads back to the selection when the device cannot analyse at all', async () => {
    onAnalysisStart.mockRejectedValue(new Error('no worker'));
    await open();
    await expect.poll(() => router.url).toBe('/load-images?keepSelectedTab=true');
    await expect.element(page.getByText('COMMON.ERROR.DESCRIPTION')).toBeVisible();
    vi.runAllTimers();
  });

  it('is explained once, page by page', async () => {
    analyzeImage.mockReturnValue(new CompletablePromise<ImageAnalysisResult>());
    await page.viewport(390, 844);
    await open({ isHelped: false });
    const design = button('DESIGN.NAME');
    await button('COMMON.OK').click();
    await expect.element(design).toBeDisabled();
    await page.getByRole('link', { name: 'ANALYSIS.APP_FOREGROUND.MORE' }).click();
    await expect.element(page.getByText(/MORE_DESCRIPTION$/)).toBeVisible();
    TestBed.inject(DeviceBackService).send();

    await button('ANALYSIS.APP_FOREGROUND.OK').click();
    await button('DESIGN.FTUS.DESCRIPTION').click();
    await expect.element(design).toBeEnabled();
    const key = UserSupportFlags.IMAGE_ANALYSIS_USER_SUPPORT_SHOWN;
    expect(await TestBed.inject(CacheApi).getValue(CacheDomain.APP_INFO, key)).toBe('true');
  });
});
