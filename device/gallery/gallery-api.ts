import { DeviceError, DeviceErrorCode } from '../errors';
import { registerDevicePlugin } from '../register';
import { openSheet } from '../sheet/sheet';
import { testSwitches } from '../start/start-address';
import { galleryAccess, requireGalleryAccess, setGalleryAccess } from './gallery-access';
import { galleryChanges } from './gallery-changes';
import { drawSamples, GALLERY_SECTION } from './gallery-section';
import {
  findPhotos,
  type GalleryAlbum,
  type GalleryPhoto,
  listAlbumPhotos,
  listAlbums,
} from './photo-table';
import { createThumbnail, type Thumbnail, type ThumbnailRequest } from './thumbnails';

interface PhotoReference {
  readonly id: string;
  readonly originalPath: string;
}

interface MissingPhoto {
  readonly id: string;
  readonly error: string;
}

/** The first look into the gallery asks like a phone does, and waits for the answer. */
async function askForAccess(): Promise<void> {
  if (galleryAccess() !== 'ask') return;
  if (testSwitches.has('samples') || testSwitches.has('sample-trip')) {
    setGalleryAccess('granted');
    return drawSamples(testSwitches.has('samples') ? undefined : 'norway');
  }
  await openSheet(GALLERY_SECTION);
  if (galleryAccess() === 'ask') setGalleryAccess('denied');
}

export const galleryApi = {
  async getAlbums(): Promise<{ albums: GalleryAlbum[] }> {
    await askForAccess();
    requireGalleryAccess();
    return { albums: await listAlbums() };
  },

  async getImagesMetadataFromBucket({ id }: { id: string }): Promise<{ photos: GalleryPhoto[] }> {
    return { photos: await listAlbumPhotos(id) };
  },

  async getImagesForPaths({ paths }: { paths: string[] }): Promise<{ photos: GalleryPhoto[] }> {
    return { photos: await findPhotos(paths) };
  },

  async getThumbnail(request: ThumbnailRequest): Promise<Thumbnail> {
    requireGalleryAccess();
    const { path } = request.image;
    const [photo] = await findPhotos([path]);
    if (photo) return createThumbnail(photo, request);
    throw new DeviceError(DeviceErrorCode.PhotoMissing, `There is no photo ${path}`, {
      originalPath: path,
    });
  },

  async checkIfGalleryPhotosExist({
    photos,
  }: {
    photos: PhotoReference[];
  }): Promise<{ errors: MissingPhoto[] }> {
    const found = await findPhotos(photos.map(({ originalPath }) => originalPath));
    const there = new Set(found.map(({ data }) => data));
    const missing = photos.filter(({ originalPath }) => !there.has(originalPath));
    return { errors: missing.map(({ id }) => ({ id, error: DeviceErrorCode.PhotoMissing })) };
  },

  /** Answers when the sheet is open, not when the customer has closed it. */
  async openPermissions(): Promise<void> {
    void openSheet();
  },

  addListener: galleryChanges.addListener.bind(galleryChanges),
  removeListener: galleryChanges.removeListener.bind(galleryChanges),
};

registerDevicePlugin('GalleryAPI', galleryApi);
