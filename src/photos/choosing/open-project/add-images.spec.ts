import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER } from 'rxjs';
import { page } from 'vitest/browser';
import { CompletablePromise } from '@/core/async/promises';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import type { LoadedPhoto } from '@/model/project/photo';
import { newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import { GalleryApi } from '../../gallery/gallery-api';
import { MobileAlbumService } from '../../gallery/mobile-album-service';
import { GalleryImageApi } from '../../gallery/gallery-image-api';
import { ImageProviders } from '../../images/image-provider';
import { BroughtPhotos } from '../../testing/brought-photos';
import { newAlbum, newPhoto } from '../../testing/photo-fixture';
import { ImageSelectionComponentMode } from '../albums/image-selection-component-mode';
import { AddImagesComponent } from './add-images';

const [a, b, c] = ['a', 'b', 'c'].map((id) => newPhoto(id)) as [
  LoadedPhoto,
  LoadedPhoto,
  LoadedPhoto,
];

async function open(
  mode = ImageSelectionComponentMode.ADD_MORE_IMAGES,
  newPhotos: readonly string[] = [],
) {
  const brought = new BroughtPhotos();
  const openDialog = vi.fn(() => Promise.resolve(DialogResult.Cancel));
  const slowAlbum = new CompletablePromise<readonly LoadedPhoto[]>();
  const getAlbumPhotos = vi.fn().mockResolvedValue([a, c]).mockReturnValueOnce(slowAlbum);
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideTranslateService({}),
      { provide: ImageProviders, useValue: [] },
      { provide: PortalService, useValue: { openDialog } },
      { provide: GalleryApi, useValue: Object.assign(brought, { changes$: NEVER }) },
      { provide: GalleryImageApi, useValue: brought },
      { provide: AnalyticsService, useValue: { trackAndLogEvent: () => undefined } },
      {
        provide: MobileAlbumService,
        useValue: { getAlbums: async () => [newAlbum('Trip', [a, c])], getAlbumPhotos },
      },
    ],
  });
  const fixture = TestBed.createComponent(AddImagesComponent);
  brought.bring(...newPhotos);
  const closed: string[] = [];
  const input = {
    mode,
    existingImages: [a, b, a],
    selectedProduct: newProductData(newProduct('BOOK')),
    showAddExistingImages: true,
  };
  fixture.componentInstance.onOverlayInit(
    input,
    (photos) => closed.push(photos.map(({ id }) => id).join('')),
    () => undefined,
  );
  const element = fixture.nativeElement as HTMLElement;
  element.style.height = '800px';
  await fixture.whenStable();
  return { closed, openDialog, slowAlbum, back: () => fixture.componentInstance.onDeviceBack() };
}

const check = (name: string) => page.getByRole('checkbox', { name }).click();
const finish = () => page.getByRole('button', { name: 'COMMON.FINISHED' }).click();
const showProject = () => page.getByRole('tab', { name: 'IMAGE.ADD.SELECTION' }).click();
const showAlbums = () => page.getByRole('tab', { name: 'IMAGE.ADD.FOLDERS' }).click();

describe('photos for an open project', () => {
  it('come from a whole album, however long it takes to read', async () => {
    const { closed, slowAlbum } = await open();
    await check('Trip');
    await finish();
    expect(closed).toEqual([]);
    slowAlbum.resolve([a, c]);
    await vi.waitFor(() => expect(closed).toEqual(['ac']));
  });

  it('are read once more when that has failed, and never left out', async () => {
    const { closed, slowAlbum } = await open();
    await check('Trip');
    slowAlbum.reject(new Error('busy'));
    await finish();
    await vi.waitFor(() => expect(closed).toEqual(['ac']));
  });

  it('come once more from the project, each shown once and taken as often as it is there', async () => {
    const { closed } = await open();
    await check('Trip');
    await showProject();
    await expect.element(page.getByRole('button', { name: 'COMMON.BACK' })).toBeVisible();
    await check('IMAGE.ADD.SELECT_ALL');
    const tiles = () => page.getByRole('checkbox', { name: /jpg/ }).elements();
    await vi.waitFor(() => expect(tiles()).toHaveLength(2));
    expect(await accessibilityFaultsIn(document.body)).toEqual([]);
    await finish();
    await vi.waitFor(() => expect(closed).toEqual(['aba']));
  });

  it('stay chosen in the albums, also those just brought, while the project is looked at', async () => {
    const { closed } = await open(undefined, ['n']);
    await showProject();
    await check('b.jpg');
    await showAlbums();
    await finish();
    await vi.waitFor(() => expect(closed).toEqual(['n']));
  });

  it('are a single one for a cover', async () => {
    const { closed } = await open(ImageSelectionComponentMode.COVER_SELECTION);
    await showProject();
    await check('a.jpg');
    await check('b.jpg');
    await finish();
    await vi.waitFor(() => expect(closed).toEqual(['b']));
  });

  it('are not lost by going back', async () => {
    const { closed, openDialog, back } = await open();
    await showProject();
    await check('b.jpg');
    back();
    expect(openDialog).toHaveBeenCalledOnce();
    await check('b.jpg');
    back();
    expect(closed).toEqual(['']);
  });

  it('are not lost by going back while their album is still being read', async () => {
    const { closed, openDialog, slowAlbum, back } = await open();
    openDialog.mockResolvedValue(DialogResult.Confirm);
    await check('Trip');
    back();
    expect(openDialog).toHaveBeenCalledOnce();
    slowAlbum.resolve([a, c]);
    await vi.waitFor(() => expect(closed).toEqual(['ac']));
  });
});
