import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { CancellationToken } from '@/core/async/cancellation-token';
import { PX } from '@/core/geometry/units';
import { ExifOrientation } from '@/model/image-placement';
import { WarningType } from '@/model/project-warnings';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';

import { imagePropsOfPhoto } from '../images/image-props';
import { newAlbum, newPhoto } from '../testing/photo-fixture';
import { GalleryImageApi } from './gallery-image-api';
import {
  GALLERY_PLUGIN,
  type GalleryAlbumRecord,
  type GalleryPhotoRecord,
  type GalleryPlugin,
} from './gallery-plugin';
import { MobileAlbumService } from './mobile-album-service';
import { MobileImageProvider } from './mobile-image-provider';

const record = (title: string, date_added: number, width = 4000): GalleryPhotoRecord => ({
  data: `/DCIM/${title}`,
  title,
  date_added,
  size: 5,
  width,
  height: 3000,
  orientation: ExifOrientation.TOP_LEFT,
  mime_type: 'image/jpeg',
});

const albumRecord = (id: string, previewImage = record('sea.jpg', 1)): GalleryAlbumRecord => ({
  id,
  title: id,
  numberOfImages: 2,
  previewImage,
  isCamera: true,
});

const refused = () => Promise.reject(Object.assign(new Error(), { code: 'PERMISSIONS_MISSING' }));

function start(plugin: Partial<GalleryPlugin>, answer = DialogResult.Cancel) {
  const openPermissions = vi.fn(() => Promise.resolve());
  const addListener = async () => ({ remove: async () => undefined });
  const openDialog = vi.fn(() => Promise.resolve(answer));
  const navigate = vi.fn(() => Promise.resolve(true));
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({}),
      { provide: GALLERY_PLUGIN, useValue: { openPermissions, addListener, ...plugin } },
      { provide: PortalService, useValue: { openDialog } },
      { provide: Router, useValue: { navigate } },
    ],
  });
  return { openPermissions, openDialog, navigate };
}

describe('the gallery', () => {
  it('lists what can be printed, the oldest first, and a photo always as the same object', async () => {
    const photos = [record('late.jpg', 9), record('no size.jpg', 5, 0), record('early.jpg', 1)];
    start({
      getAlbums: async () => ({
        albums: [albumRecord('Trip'), albumRecord('Broken', record('x', 1, 0))],
      }),
      getImagesMetadataFromBucket: async () => ({ photos: photos.map((each) => ({ ...each })) }),
    });
    const service = TestBed.inject(MobileAlbumService);
    const [trip, ...others] = await service.getAlbums();
    expect(others).toEqual([]);
    if (!trip) throw new Error('There is no album');
    const first = await service.getAlbumPhotos(trip);
    expect(first.map(({ originalName }) => originalName)).toEqual(['early.jpg', 'late.jpg']);
    expect(first[0]).toMatchObject({ originalPath: '/DCIM/early.jpg', creationDate: 1000 });

    photos[2] = { ...record('early.jpg', 1), is_favorite: true };
    const again = await service.getAlbumPhotos(trip);
    expect(again.map((photo, index) => photo === first[index])).toEqual([false, true]);

    photos[2] = { ...record('early.jpg', 2), date_known: 1 };
    const [corrected] = await service.getAlbumPhotos(trip);
    expect(corrected).toMatchObject({ id: first[0]?.id, creationDate: 2000 });
    await expect(service.getAlbumPhotos(newAlbum('gone', []))).rejects.toThrow(
      'Album with id: gone not found',
    );
  });

  it('is asked for the pixels of the display, within the photo', async () => {
    vi.spyOn(window, 'devicePixelRatio', 'get').mockReturnValue(2);
    const getThumbnail = vi.fn<GalleryPlugin['getThumbnail']>(async () => ({
      imageResource: 'sea',
      dimensions: { width: 300, height: 200 },
    }));
    start({ getThumbnail });
    const crop = {
      topLeft: { x: PX(-0.6), y: PX(10.6) },
      bottomRight: { x: PX(4000.7), y: PX(3000.2) },
    };
    const size = { width: PX(150), height: PX(100.2) };
    const answer = await TestBed.inject(GalleryImageApi).getPhotoThumbnail(
      newPhoto('sea'),
      size,
      crop,
    );
    expect(getThumbnail.mock.lastCall?.[0].thumbnailSpec).toEqual({
      dimensions: { width: 300, height: 200 },
      rectangle: { topLeft: { x: 0, y: 11 }, bottomRight: { x: 4000, y: 3000 } },
    });
    expect(answer).toMatchObject({ id: 'sea', imageRes: 'sea', cropRectangle: crop });
  });

  it('tells a photo that is gone from one that cannot be checked', async () => {
    const errors = [
      { id: 'a', error: 'FILE_NOT_EXISTING' },
      { id: 'b', error: 'INTERNAL_ERROR' },
    ];
    start({ checkIfGalleryPhotosExist: async () => ({ errors }) });
    const photos = [newPhoto('a'), newPhoto('b')];
    expect(await TestBed.inject(GalleryImageApi).checkIfGalleryPhotosExist(photos)).toMatchObject([
      { warning: WarningType.IMAGE_NOT_FOUND, resourceId: 'a' },
    ]);
  });

  it.each([
    { answer: DialogResult.Confirm, settings: 1 },
    { answer: DialogResult.Cancel, settings: 0 },
  ])('that is closed asks once and leads away: $answer', async ({ answer, settings }) => {
    const device = start({ getAlbums: refused, getThumbnail: refused }, answer);
    const request = { ...imagePropsOfPhoto(newPhoto('sea')), dimensions: newPhoto('sea').exif };
    const provider = TestBed.inject(MobileImageProvider);
    const loads = [1, 2].map(() => provider.loadThumbnail(request, new CancellationToken()));
    const albums = TestBed.inject(MobileAlbumService).getAlbums();
    await Promise.allSettled(loads);
    expect(await albums).toEqual([]);
    expect(device.openDialog).toHaveBeenCalledOnce();
    expect(device.openPermissions).toHaveBeenCalledTimes(settings);
    expect(device.navigate).toHaveBeenCalledExactlyOnceWith(['dashboard']);
  });

  it('that fails otherwise says so instead of asking for the right to look', async () => {
    const { openDialog } = start({ getAlbums: () => Promise.reject(new Error('disk')) });
    await expect(TestBed.inject(MobileAlbumService).getAlbums()).rejects.toThrow('disk');
    expect(openDialog).not.toHaveBeenCalled();
  });
});
