import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CancellationToken, TokenCancelledException } from '@/core/async/cancellation-token';
import type { ImageResourceData } from '@/core/resource-kinds';
import { type ResourceWarning, WarningKind, WarningType } from '@/model/project-warnings';
import { withCloudProjectId } from '@/model/project/cloud-marks';
import type { LoadedPhoto } from '@/model/project/photo';
import { newPhoto, newPhotoResource } from '../testing/photo-fixture';
import { FileSystemImageProvider } from './file-system-image-provider';
import { GalleryImageApi } from '../gallery/gallery-image-api';
import { imagePropsOfPhoto } from './image-props';
import { ThumbnailCache } from './thumbnail-cache';
import { withImageUrl } from './url-image';

@Injectable()
class GalleryImageProvider extends FileSystemImageProvider {
  constructor() {
    super(new ThumbnailCache());
  }
}

function start(imageApi: Partial<GalleryImageApi>): GalleryImageProvider {
  TestBed.configureTestingModule({
    providers: [GalleryImageProvider, { provide: GalleryImageApi, useValue: imageApi }],
  });
  return TestBed.inject(GalleryImageProvider);
}

it('asks the device once which photos are gone, whoever wants to know', async () => {
  const checkIfGalleryPhotosExist = vi.fn((photos: readonly LoadedPhoto[]) =>
    Promise.resolve(
      photos
        .filter(({ id }) => id === 'gone')
        .map(({ id }): ResourceWarning => ({
          type: WarningKind.Resource,
          warning: WarningType.IMAGE_NOT_FOUND,
          resourceId: id,
        })),
    ),
  );
  const provider = start({ checkIfGalleryPhotosExist });
  const [a, gone] = [newPhoto('a'), newPhoto('gone')];
  const answers = await Promise.all([
    provider.imagesExist([a, gone]),
    provider.imagesExist([gone]),
  ]);
  expect(checkIfGalleryPhotosExist.mock.calls).toEqual([[[a, gone]]]);
  expect(answers).toEqual([
    [
      { imageId: 'a', exists: true },
      { imageId: 'gone', exists: false },
    ],
    [{ imageId: 'gone', exists: false }],
  ]);
});

it('takes only photos of the device, and stops when nobody waits any more', async () => {
  const getPhotoThumbnail = vi.fn(() => Promise.resolve({} as ImageResourceData));
  const provider = start({ getPhotoThumbnail });
  const photo = newPhotoResource('photo');
  const elsewhere = withCloudProjectId({ ...photo, originalPath: '' }, 'cloud');
  const others = [elsewhere, withImageUrl(photo, 'https://shop/1.jpg')];
  expect([photo, ...others].map((image) => provider.supportsImage(image))).toEqual([
    true,
    false,
    false,
  ]);
  const token = new CancellationToken();
  const request = { ...imagePropsOfPhoto(photo), dimensions: photo.exif };
  const load = provider.loadThumbnail(request, token);
  token.setCancelled();
  await expect(load).rejects.toBeInstanceOf(TokenCancelledException);
});
