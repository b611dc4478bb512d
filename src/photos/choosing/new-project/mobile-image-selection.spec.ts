import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER, of } from 'rxjs';
import { page } from 'vitest/browser';
import { photoGeoTimeOf, type PhotoGroup } from '@/analysis/groups/photo-group';
import { PhotoGroupsService } from '@/analysis/groups/photo-groups-service';
import { AiBridge } from '@/analysis/run/ai-bridge';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { AppInfoApi } from '@/core/platform-services/app-info-api';
import { CacheApi } from '@/core/platform-services/cache-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { newAlbumSelection, selectedImagesOfGroups } from '@/model/album-selection';
import { type ResourceWarning, WarningKind, WarningType } from '@/model/project-warnings';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { SelectedProductPersistor } from '@/products/selection/selected-product-store';
import { newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { GalleryApi } from '../../gallery/gallery-api';
import { MobileAlbumService } from '../../gallery/mobile-album-service';
import { NewPhotos } from '../../gallery/new-photos';
import { GalleryImageApi } from '../../gallery/gallery-image-api';
import { ImageProviders } from '../../images/image-provider';
import { BroughtPhotos } from '../../testing/brought-photos';
import { newAlbum, newPhoto } from '../../testing/photo-fixture';
import { MobileImageSelectionComponent } from './mobile-image-selection';
import {
  ImageSelectionTab,
  MobileImageSelectionPersistor,
  MobileImageSelectionQuery,
} from './mobile-image-selection-store';

const { AUTO, MANUAL } = ImageSelectionTab;
const photos = ['a', 'b', 'c'].map((id) => newPhoto(id));
const trip = newAlbum('Trip', photos);
const gone: ResourceWarning = {
  type: WarningKind.Resource,
  warning: WarningType.IMAGE_NOT_FOUND,
  resourceId: 'b',
};

interface Visit {
  readonly keepSelectedTab?: string;
  readonly groups?: boolean;
  /** The one that was left last. */
  readonly tab?: ImageSelectionTab;
  /** The photos of each one that was ticked. */
  readonly highlights?: readonly string[];
  readonly newPhotos?: readonly string[];
  readonly earlierPhotos?: readonly string[];
  readonly attributes?: Record<string, string>;
  readonly isIosNative?: boolean;
  readonly answer?: DialogResult;
  readonly failure?: Error;
}

const highlightOf = (ids: string): PhotoGroup => ({
  selected: false,
  startDate: 0,
  endDate: 0,
  imageMetadata: photos.filter(({ id }) => ids.includes(id)).map(photoGeoTimeOf),
});

async function visit({
  keepSelectedTab,
  groups,
  tab = MANUAL,
  highlights = [],
  newPhotos = [],
  earlierPhotos = [],
  attributes,
  isIosNative,
  answer,
  failure,
}: Visit) {
  const generateHighlights = vi.fn(async (_photos: readonly { id: string }[]) => []);
  const openPermissionSettings = vi.fn(() => Promise.resolve());
  const checkIfGalleryPhotosExist = () => Promise.resolve([gone]);
  const brought = new BroughtPhotos(...earlierPhotos);
  const refreshApp = vi.fn();
  const prepare = vi.fn(() => Promise.resolve());
  const changes$ = isIosNative ? of(undefined) : NEVER;
  const albums = [trip, { ...newAlbum('Again', photos.slice(1)) }, { ...trip, isCamera: false }];
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideTranslateService({}),
      { provide: ImageProviders, useValue: [] },
      { provide: ErrorHandler, useValue: { handleError: () => undefined } },
      { provide: CacheApi, useClass: MemoryCacheApi },
      { provide: AiBridge, useValue: { prepare } },
      { provide: AnalyticsService, useValue: { trackAndLogEvent: () => undefined } },
      { provide: AppInfoApi, useValue: { refreshApp } },
      { provide: PhotoGroupsService, useValue: { generateHighlights } },
      { provide: GalleryApi, useValue: Object.assign(brought, { changes$ }) },
      {
        provide: GalleryImageApi,
        useValue: {
          openPermissionSettings,
          checkIfGalleryPhotosExist,
          loadImagesForPaths: brought.loadImagesForPaths,
        },
      },
      {
        provide: PortalService,
        useValue: { openDialog: () => Promise.resolve(answer), isAnyDialogOpen: () => false },
      },
      {
        provide: PlatformInformationService,
        useValue: { isIosNative: () => isIosNative ?? false, isMobileNative: () => true },
      },
      {
        provide: MobileAlbumService,
        useValue: {
          getAlbums: () => (failure ? Promise.reject(failure) : Promise.resolve(albums)),
          getAlbumPhotos: async (album: typeof trip) =>
            album.id === 'Trip' ? photos : photos.slice(1),
        },
      },
      {
        provide: ActivatedRoute,
        useValue: { snapshot: { queryParams: { keepSelectedTab } }, queryParamMap: NEVER },
      },
    ],
  });
  const product = newProductData(newProduct('BOOK', attributes, { type: 'book' }));
  TestBed.inject(SelectedProductPersistor).setSelectedProduct(product);
  const persistor = TestBed.inject(MobileImageSelectionPersistor);
  persistor.setSelectedTab(tab);
  if (groups) {
    persistor.setSelectedImageGroups([{ ...newAlbumSelection(trip), selectedImages: photos }]);
  }
  persistor.setSelectedHighlights(highlights.map(highlightOf));
  const fixture = TestBed.createComponent(MobileImageSelectionComponent);
  brought.bring(...newPhotos);
  const left = vi.fn();
  fixture.componentInstance.lvCancel.subscribe(left);
  await fixture.whenStable();
  const { selectedTab, selectedHighlights, imageGroups } =
    TestBed.inject(MobileImageSelectionQuery).getValue();
  return {
    tab: ImageSelectionTab[selectedTab],
    groups: imageGroups.map(({ selectedImages }) => selectedImages.map(({ id }) => id).join('')),
    ticked: selectedHighlights.length,
    chosen: selectedImagesOfGroups(imageGroups).map(({ id }) => id),
    searched: generateHighlights.mock.lastCall?.[0].map(({ id }) => id).join(''),
    element: fixture.nativeElement as HTMLElement,
    isAnalysisPrepared: prepare.mock.calls.length > 0,
    openPermissionSettings,
    refreshApp,
    left,
  };
}

describe('the choice of photos for a new project', () => {
  it.each([
    { keepSelectedTab: 'true', tab: 'MANUAL', from: 'the analysis' },
    { tab: 'AUTO', from: 'a product' },
    { groups: true, tab: 'MANUAL', from: 'a product, with photos chosen before' },
  ])('begins coming from $from with $tab', async ({ tab, ...options }) => {
    expect((await visit(options)).tab).toBe(tab);
  });

  it('prepares the analysis as soon as something is chosen', async () => {
    expect((await visit({})).isAnalysisPrepared).toBe(false);
    TestBed.resetTestingModule();
    expect((await visit({ groups: true })).isAnalysisPrepared).toBe(true);
  });

  it('finds highlights among the photos of the camera, and drops what has left the device', async () => {
    const { searched, groups } = await visit({ groups: true });
    expect([searched, groups]).toEqual(['abc', ['ac']]);
  });

  it('goes on with photos that the customer has just brought', async () => {
    const { tab, groups } = await visit({ newPhotos: ['x', 'y'] });
    expect([tab, groups]).toEqual(['MANUAL', ['xy']]);
  });

  it('offers what was brought before it, but chooses only what has come since', async () => {
    const { tab, groups, chosen } = await visit({ earlierPhotos: ['x', 'y'], newPhotos: ['z'] });
    expect([tab, groups, chosen]).toEqual(['MANUAL', ['xy', 'z'], ['z']]);
  });

  it.each<[string, Visit, string[], number]>([
    ['when photos come', { newPhotos: ['x'] }, ['ac', 'x'], 0],
    ['when some came before', { earlierPhotos: ['x'] }, ['x', 'ac'], 0],
    ['but none twice', { newPhotos: ['x'], groups: true }, ['ac', 'x'], 0],
    ['but not when nothing comes', {}, [], 2],
    ['but not from there', { newPhotos: ['x'], groups: true, tab: MANUAL }, ['ac', 'x'], 2],
  ])('takes the ticked highlights along to the albums %s', async (_, options, groups, ticked) => {
    const found = await visit({ tab: AUTO, highlights: ['ab', 'bc'], ...options });
    expect([found.groups, found.ticked]).toEqual([groups, ticked]);
    const { imageGroups } = TestBed.inject(MobileImageSelectionQuery).getValue();
    const canBeOpened = ({ album }: (typeof imageGroups)[number]) =>
      album.id === trip.id || TestBed.inject(NewPhotos).hasAlbum(album);
    expect(imageGroups.every(canBeOpened)).toBe(true);
  });

  it.each([
    { newPhotos: ['x'], chosen: ['x', 'a', 'b'], ticked: 0, who: 'whom new photos led there' },
    { groups: true, chosen: ['a', 'c'], ticked: 1, who: 'who went there before' },
  ])(
    'leaves $ticked ticked highlights behind on the way to the albums for somebody $who',
    async (options) => {
      await visit(options);
      const persistor = TestBed.inject(MobileImageSelectionPersistor);
      persistor.setSelectedTab(AUTO);
      persistor.setSelectedHighlights([highlightOf('ab')]);
      await page.getByRole('tab', { name: 'PRE_SELECTION.MANUAL.NAME' }).click();
      const query = TestBed.inject(MobileImageSelectionQuery);
      const { selectedTab, selectedHighlights, imageGroups } = query.getValue();
      expect(selectedTab).toBe(MANUAL);
      expect(selectedHighlights).toHaveLength(options.ticked);
      expect(selectedImagesOfGroups(imageGroups).map(({ id }) => id)).toEqual(options.chosen);
    },
  );

  it.each([
    { answer: DialogResult.Confirm, settings: 1 },
    { answer: DialogResult.Deny, settings: 0 },
  ])(
    'asks on an iPhone once whether so few are all, though more come: $answer',
    async ({ answer, settings }) => {
      const { openPermissionSettings, refreshApp } = await visit({ isIosNative: true, answer });
      expect(openPermissionSettings).toHaveBeenCalledTimes(settings);
      expect(refreshApp).toHaveBeenCalledTimes(settings);
    },
  );

  it('leads back when the photos cannot be read', async () => {
    const { left } = await visit({ failure: new Error('disk') });
    expect(left).toHaveBeenCalledOnce();
  });

  it('shows only albums for a product that takes so many photos', async () => {
    const { element } = await visit({ attributes: { maxNumberOfImagesPreselection: '1' } });
    expect(element.querySelector('[role=tab]')).toBeNull();
    await vi.waitFor(() =>
      expect(element.querySelectorAll('lv-mobile-album-selection li')).toHaveLength(3),
    );
    expect(element.querySelector('[role=checkbox]')).toBeNull();
  });
});
