import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { newUuid } from '@/core/values';
import { newAlbumSelection } from '@/model/album-selection';
import { compareByDateTaken, type LoadedPhoto } from '@/model/project/photo';
import type { AlbumPhotosSelection } from '../choosing/albums/album-photos-selection';
import type { Album } from './album';
import { GalleryImageApi } from './gallery-image-api';
import type { AlbumProvider } from './album-provider';
import { GalleryApi } from './gallery-api';

const WAITING_ALBUM = 'waiting photos';

/**
 * Photos that the customer has just brought or found among the suggestions, so that nobody has to
 * look for them in the albums of the device.
 */
@Injectable({ providedIn: 'root' })
export class NewPhotos implements AlbumProvider {
  private readonly galleryApi = inject(GalleryApi);
  private readonly imageApi = inject(GalleryImageApi);
  private readonly translateService = inject(TranslateService);
  private readonly photosByAlbum = new Map<string, readonly LoadedPhoto[]>();

  /** What was brought since that moment, as an album of its own, chosen already. Comes only once. */
  async take(since: number): Promise<AlbumPhotosSelection | undefined> {
    const paths = await this.galleryApi.takeNewPhotos(since);
    return this.choose(await this.load(paths));
  }

  /** An album of these photos, chosen already. */
  choose(photos: readonly LoadedPhoto[], title?: string): AlbumPhotosSelection | undefined {
    const album = this.keep(newUuid(), photos, title);
    return album && { ...newAlbumSelection<Album, LoadedPhoto>(album), selectedImages: photos };
  }

  /** What was brought before that moment, until the customer has chosen it. */
  async waitingBefore(moment: number): Promise<Album | undefined> {
    const paths = await this.galleryApi.getWaitingPhotos(moment);
    return this.keep(WAITING_ALBUM, await this.load(paths));
  }

  async forgetChosen({ album, selectAll, selectedImages }: AlbumPhotosSelection): Promise<void> {
    if (album.id !== WAITING_ALBUM) return;
    const chosen = selectAll ? await this.getAlbumPhotos(album) : selectedImages;
    await this.galleryApi.forgetWaitingPhotos(chosen.map(({ originalPath }) => originalPath));
  }

  /** The device lists them in its own albums. */
  async getAlbums(): Promise<readonly Album[]> {
    return [];
  }

  hasAlbum({ id }: Album): boolean {
    return this.photosByAlbum.has(id);
  }

  /** For albums that are on show while photos leave the device. */
  async forgetMissing(albums: readonly Album[]): Promise<void> {
    for (const { id } of albums) {
      const photos = this.photosByAlbum.get(id);
      if (!photos) continue;
      const present = await this.load(photos.map(({ originalPath }) => originalPath));
      if (present.length < photos.length) this.photosByAlbum.set(id, present);
    }
  }

  /** The selection without forgotten photos; nothing where none is left, or where it holds others. */
  whatIsLeftOf(selection: AlbumPhotosSelection): AlbumPhotosSelection | undefined {
    const photos = this.photosByAlbum.get(selection.album.id) ?? [];
    const previewImage = photos.at(-1);
    if (!previewImage) return undefined;
    if (photos.length === selection.album.numberOfImages) return selection;
    const paths = new Set(photos.map(({ originalPath }) => originalPath));
    return {
      ...selection,
      album: { ...selection.album, numberOfImages: photos.length, previewImage },
      selectedImages: selection.selectedImages.filter(({ originalPath }) =>
        paths.has(originalPath),
      ),
    };
  }

  async getAlbumPhotos({ id }: Album): Promise<readonly LoadedPhoto[]> {
    return this.photosByAlbum.get(id) ?? [];
  }

  private async load(paths: readonly string[]): Promise<readonly LoadedPhoto[]> {
    const { loadedPhotos } = await this.imageApi.loadImagesForPaths(paths);
    return loadedPhotos.toSorted(compareByDateTaken);
  }

  private keep(
    id: string,
    photos: readonly LoadedPhoto[],
    title = 'PRE_SELECTION.MANUAL.NEW_PHOTOS',
  ): Album | undefined {
    const previewImage = photos.at(-1);
    if (!previewImage) return undefined;
    this.photosByAlbum.set(id, photos);
    const name = this.translateService.instant(title) as string;
    return { id, name, numberOfImages: photos.length, previewImage, isCamera: false };
  }
}
