import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import type { OnDemandBundle, OnDemandFileType } from '@/backend/rest/models';
import { CacheApi } from '@/core/platform-services/cache-api';
import type { PageResource } from '@/model/project/stored-project';
import type { StoredClipart } from '@/model/project/stored-resources';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { StaticResourceService } from '../static-resource-service';
import { preparePatterns } from './on-demand-bundle-filter';
import { OnDemandBundlesAdditionalDownloadQuery } from './on-demand-bundles-additional-download-query';
import { OnDemandBundlesPersistor } from './on-demand-bundles-persistor';
import { OnDemandBundlesQuery } from './on-demand-bundles-query';
import {
  NativeOnDemandBundlesInitializer,
  NativeOnDemandBundlesStateStorageService,
} from './on-demand-bundles-state-storage';
import { OnDemandCategoriesService } from './on-demand-categories-service';
import { OnDemandResourceInfoService } from './on-demand-resource-info-service';
import { ProjectOnDemandFileVersionQuery } from './project-on-demand-file-version-query';

beforeAll(preparePatterns);

type Files = Readonly<Record<string, OnDemandFileType>>;

const CLIPART_FILES: Files = {
  preview: 'PreviewImage',
  drawing: 'ClipartSVG',
  facts: 'ClipartMetadata',
};

function bundle(id: string, files: Files, changes: Partial<OnDemandBundle> = {}): OnDemandBundle {
  return {
    id,
    type: 'Clipart',
    status: 'ACTIVE',
    categories: ['TRAVEL'],
    filesIds: Object.keys(files),
    mandatory: false,
    assetFileName: id,
    productKeyGlobs: [],
    ...changes,
  };
}

const filesOf = (files: Files) =>
  Object.entries(files).map(([id, type]) => ({
    id,
    type,
    url: '',
    size: 1,
    version: 1,
    mimeType: 'image/png',
  }));

function load(files: Files, ...bundles: readonly OnDemandBundle[]): OnDemandBundlesQuery {
  const info = { bundles, files: filesOf(files), categories: [] };
  TestBed.inject(OnDemandBundlesPersistor).updateStateForInitialResourceDownload(info);
  return TestBed.inject(OnDemandBundlesQuery);
}

const idsOf = (bundles: readonly { readonly bundleId: string }[]) =>
  bundles.map(({ bundleId }) => bundleId);

describe('bundles', () => {
  it('count as downloaded when they came with others, and stay so until the shop drops them', () => {
    const files: Files = { ...CLIPART_FILES, extra: 'PreviewImage' };
    const bundles = [
      bundle('needed', CLIPART_FILES, { mandatory: true }),
      bundle('shares', { preview: 'PreviewImage' }),
      bundle('missing', { extra: 'PreviewImage' }),
    ];
    const query = load(files, ...bundles);
    const downloaded = () => query.allDownloaded().map(({ id }) => id);
    expect(downloaded()).toEqual(['needed', 'shares']);

    const persistor = TestBed.inject(OnDemandBundlesPersistor);
    persistor.markBundlesAsDownloaded(filesOf(files), [bundle('missing', files)]);
    expect(query.requireBundleFileIdsOf('missing').value).toHaveLength(4);
    load(files, bundle('missing', CLIPART_FILES, { status: 'SOFT_DELETED' }));
    expect(downloaded()).toEqual(['missing']);
  });

  it('change nothing when the shop names a file that it does not have', () => {
    const query = load(CLIPART_FILES, bundle('clipart', CLIPART_FILES));
    expect(() => load({}, bundle('broken', CLIPART_FILES))).toThrow(
      'corrupted on-demand-resource state. missing file preview for resource bundle broken',
    );
    expect(query.all().map(({ id }) => id)).toEqual(['clipart']);
  });

  it('are offered by category and product unless withdrawn or incomplete', () => {
    const query = load(
      CLIPART_FILES,
      bundle('for-books', CLIPART_FILES, { productKeyGlobs: ['PB_*'] }),
      bundle('for-all', CLIPART_FILES, { categories: ['NATURE'] }),
      bundle('withdrawn', CLIPART_FILES, { status: 'SOFT_DELETED' }),
      bundle('incomplete', { preview: 'PreviewImage' }),
    );
    const category = signal<string | undefined>(undefined);
    const productKey = signal<string | undefined>('PB_A4');
    const offered = query.clipartSignal.allBundlesIncludingNotDownloaded(category, productKey);
    expect(idsOf(offered())).toEqual(['for-all', 'for-books']);
    productKey.set('CAL_A3');
    expect(idsOf(offered())).toEqual(['for-all']);
    category.set('TRAVEL');
    expect(offered()).toEqual([]);

    expect(query.clipart.requireBundle('withdrawn').value).toMatchObject({
      fileIds: { clipartSvgId: 'drawing' },
    });
    expect(() => query.background.requireBundle('for-all').value).toThrow(
      'required bundle of type Background but got Clipart',
    );
  });
});

it('keeps the bundles from one start to the next', async () => {
  const provideDevice = () =>
    TestBed.resetTestingModule().configureTestingModule({
      providers: [{ provide: CacheApi, useValue: cacheApi }],
    });
  const cacheApi = new MemoryCacheApi();
  provideDevice();
  await TestBed.inject(NativeOnDemandBundlesInitializer).onAppInit();
  const query = load(CLIPART_FILES, bundle('clipart', CLIPART_FILES, { mandatory: true }));
  const bundles = query.all();
  const categoryConfigs = [{ name: 'TRAVEL', sortIndex: 1 }];
  const storage = TestBed.inject(NativeOnDemandBundlesStateStorageService);
  await storage.updatePersistedState({ bundles, categoryConfigs });

  provideDevice();
  await TestBed.inject(NativeOnDemandBundlesInitializer).onAppInit();
  expect(TestBed.inject(OnDemandBundlesQuery).all()).toEqual(bundles);
  expect(TestBed.inject(OnDemandBundlesQuery).categoryConfigs()).toEqual(categoryConfigs);
});

it('offers a download of what the shop still has', async () => {
  const bundles = [
    bundle('here', CLIPART_FILES, { mandatory: true }),
    bundle('more', { more: 'ClipartSVG' }),
    bundle('withdrawn', { more: 'ClipartSVG' }, { status: 'SOFT_DELETED' }),
    bundle('elsewhere', { more: 'ClipartSVG' }, { categories: ['NATURE'] }),
  ];
  const files = filesOf({ ...CLIPART_FILES, more: 'ClipartSVG' });
  const getAllOnDemandResources = vi.fn(async () => ({ bundles, files, categories: [] }));
  TestBed.configureTestingModule({
    providers: [{ provide: OnDemandResourceInfoService, useValue: { getAllOnDemandResources } }],
  });
  load({ ...CLIPART_FILES, more: 'ClipartSVG' }, ...bundles);
  const downloads = TestBed.inject(OnDemandBundlesAdditionalDownloadQuery);
  const isMoreOffered = (category: string) =>
    downloads.isMoreOffered({ type: 'Clipart', category, productKey: 'PB_A4' });

  expect(['ALL', 'NATURE', 'USED'].map(isMoreOffered)).toEqual([true, true, false]);
  const { availableBundles } = await downloads.fetchCurrentDownloadInformation('Clipart', 'TRAVEL');
  expect([...availableBundles.keys()]).toEqual(['here', 'more']);
  const none = await downloads.fetchCurrentDownloadInformation('Clipart', 'COLORS');
  expect(none.availableBundles.size).toBe(0);
  expect(getAllOnDemandResources).toHaveBeenCalledOnce();
});

it('orders categories as the shop wants them, and the others by their titles', () => {
  const titles = new Map([
    ['ON_DEMAND_RESOURCES.CATEGORIES.X', 'Zebras'],
    ['ON_DEMAND_RESOURCES.CATEGORIES.Y', 'Äpfel'],
  ]);
  const instant = (key: string) => titles.get(key) ?? key;
  TestBed.configureTestingModule({
    providers: [{ provide: TranslateService, useValue: { instant } }],
  });
  const categoryConfigs = [
    { name: 'SECOND', sortIndex: 2 },
    { name: 'FIRST', sortIndex: 1 },
  ];
  TestBed.inject(OnDemandBundlesPersistor).initialize({ bundles: [], categoryConfigs });
  const service = TestBed.inject(OnDemandCategoriesService);
  const bundles = [['X', 'SECOND'], ['Y'], ['X'], ['SECOND', 'FIRST']].map((categories) => ({
    categories,
  }));

  expect(service.sortedCategories(bundles)).toEqual(['FIRST', 'SECOND', 'Y', 'X']);
  expect(service.sortBundlesByCategories(bundles)).toEqual(
    [3, 0, 1, 2].map((index) => bundles[index]),
  );
});

it('names the version of every design file that a project uses', () => {
  const getResourceVersion = (id: string) => id.length;
  TestBed.configureTestingModule({
    providers: [{ provide: StaticResourceService, useValue: { getResourceVersion } }],
  });
  load(
    { ...CLIPART_FILES, border: 'BorderSVG', page: 'TemplateJSON', other: 'ClipartSVG' },
    bundle('clipart', CLIPART_FILES),
    bundle('border', { border: 'BorderSVG' }),
    bundle('template', { page: 'TemplateJSON' }),
    bundle('unused', { other: 'ClipartSVG' }),
  );
  const clipart = { type: 'clipartProjectResource', bundleId: 'clipart' } as StoredClipart;
  const borderStyle = { type: 'COMPLEX', bundleId: 'border' };
  const versions = TestBed.inject(ProjectOnDemandFileVersionQuery).getFileVersions({
    featureData: { projectTemplate: { projectTemplateBundleId: 'template' } },
    pageResources: [{ imageStyle: { borderStyle } } as PageResource],
    resources: [clipart, clipart],
  });
  expect(versions).toEqual({ preview: 7, drawing: 7, facts: 5, border: 6, page: 4 });
});
