import { DeviceError, DeviceErrorCode } from '../errors';
import { registerDevicePlugin } from '../register';
import { openSheet } from '../sheet/sheet';
import { testSwitches } from '../start/start-address';
import { findEmptyFiles } from './empty-files';
import { chooseFiles } from './file-choice';
import { takeDrop } from './file-drop';
import { galleryAccess, requireGalleryAccess, setGalleryAccess } from './gallery-access';
import { galleryChanges } from './gallery-changes';
import type { GalleryPhoto } from './gallery-photo';
import { askForPhotos, drawSamples, presentAlbums, takeFiles } from './gallery-section';
import { forgetNewPhotos, newPhotosBefore, takeNewPhotosSince } from './new-photos';
import { findPhotos, type GalleryAlbum, listAlbumPhotos, listAlbums } from './photo-table';
import { createThumbnail, type Thumbnail, type ThumbnailRequest } from './thumbnails';

interface PhotoReference {
  readonly id: string;
  readonly originalPath: string;
}

interface MissingPhoto {
  readonly id: string;
  readonly error: string;
}

/** A browser that was killed soon after the first photos came may have lost the answer. */
async function findAccess(): Promise<void> {
  if (galleryAccess() === 'ask' && (await presentAlbums()).length > 0) setGalleryAccess('granted');
}

/** The first looks into the gallery ask like a phone does, until there is an answer. */
async function askForAccess(): Promise<void> {
  if (galleryAccess() !== 'ask') return;
  if (testSwitches.has('samples') || testSwitches.has('sample-trip')) {
    setGalleryAccess('granted');
    return drawSamples(testSwitches.has('samples') ? undefined : 'norway');
  }
  await askForPhotos();
}

export const galleryApi = {
  async getAlbums({ asks = true } = {}): Promise<{ albums: GalleryAlbum[] }> {
    await findAccess();
    if (asks) await askForAccess();
    if (galleryAccess() === 'ask') return { albums: [] };
    requireGalleryAccess();
    return { albums: await listAlbums() };
  },

  async getImagesMetadataFromBucket({ id }: { id: string }): Promise<{ photos: GalleryPhoto[] }> {
    return { photos: await listAlbumPhotos(id) };
  },

  async getImagesForPaths({ paths }: { paths: string[] }): Promise<{ photos: GalleryPhoto[] }> {
    return { photos: await findPhotos(paths) };
  },

  /** What is not there needs no access: projects of a backup open before the first photo comes. */
  async getThumbnail(request: ThumbnailRequest): Promise<Thumbnail> {
    const { path } = request.image;
    const [photo] = await findPhotos([path]);
    if (!photo) {
      throw new DeviceError(DeviceErrorCode.PhotoMissing, `There is no photo ${path}`, {
        originalPath: path,
      });
    }
    await findAccess();
    requireGalleryAccess();
    return createThumbnail(photo, request);
  },

  async checkIfGalleryPhotosExist({
    photos,
  }: {
    photos: PhotoReference[];
  }): Promise<{ errors: MissingPhoto[] }> {
    const found = await findPhotos(photos.map(({ originalPath }) => originalPath));
    const there = new Set(found.map(({ data }) => data));
    const empty = await findEmptyFiles([...there]);
    const missing = photos.filter(({ originalPath: path }) => !there.has(path) || empty.has(path));
    return { errors: missing.map(({ id }) => ({ id, error: DeviceErrorCode.PhotoMissing })) };
  },

  /** Lets the customer choose files; answers when their photos are there. */
  async addPhotos({ kind }: { kind: 'photos' | 'folder' }): Promise<void> {
    await takeFiles(await chooseFiles(kind));
  },

  async takeDrop(): Promise<{ paths: string[] }> {
    return { paths: await takeDrop() };
  },

  /** What the customer has brought since that moment, also known photos. No other call gets it. */
  async takeNewPhotos({ since }: { since: number }): Promise<{ paths: string[] }> {
    return { paths: takeNewPhotosSince(since) };
  },

  /** What was brought before that moment and is still waiting to be chosen. */
  async getWaitingPhotos({ before }: { before: number }): Promise<{ paths: string[] }> {
    return { paths: newPhotosBefore(before) };
  },

  async forgetWaitingPhotos({ paths }: { paths: readonly string[] }): Promise<void> {
    forgetNewPhotos(paths);
  },

  /** Answers when the sheet is open, not when the customer has closed it. */
  async openPermissions(): Promise<void> {
    void openSheet();
  },

  addListener: galleryChanges.addListener.bind(galleryChanges),
  removeListener: galleryChanges.removeListener.bind(galleryChanges),
};

registerDevicePlugin('GalleryAPI', galleryApi);
