import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { newUuid } from '@/core/values';
import { newAlbumSelection } from '@/model/album-selection';
import { compareByDateTaken, type LoadedPhoto } from '@/model/project/photo';
import type { AlbumPhotosSelection } from '../choosing/albums/album-photos-selection';
import { type Album, ImageApi } from '../images/image-api';
import type { AlbumProvider } from './album-provider';
import { GalleryApi } from './gallery-api';

/** Photos that the customer has just brought, so that nobody has to look for them in the albums. */
@Injectable({ providedIn: 'root' })
export class NewPhotos implements AlbumProvider {
  private readonly galleryApi = inject(GalleryApi);
  private readonly imageApi = inject(ImageApi);
  private readonly translateService = inject(TranslateService);
  private readonly photosByAlbum = new Map<string, readonly LoadedPhoto[]>();

  /** As an album of their own, chosen already. Who asks next gets only newer ones. */
  async take(): Promise<AlbumPhotosSelection | undefined> {
    const paths = await this.galleryApi.takeNewPhotos();
    const { loadedPhotos } = await this.imageApi.loadImagesForPaths(paths);
    const photos = loadedPhotos.toSorted(compareByDateTaken);
    const previewImage = photos.at(-1);
    if (!previewImage) return undefined;
    const album: Album = {
      id: newUuid(),
      name: this.translateService.instant('PRE_SELECTION.MANUAL.YOUR_PHOTO_SELECTION') as string,
      numberOfImages: photos.length,
      previewImage,
      isCamera: false,
    };
    this.photosByAlbum.set(album.id, photos);
    return { ...newAlbumSelection<Album, LoadedPhoto>(album), selectedImages: photos };
  }

  /** The device lists them in its own albums. */
  async getAlbums(): Promise<readonly Album[]> {
    return [];
  }

  hasAlbum({ id }: Album): boolean {
    return this.photosByAlbum.has(id);
  }

  async getAlbumPhotos({ id }: Album): Promise<readonly LoadedPhoto[]> {
    return this.photosByAlbum.get(id) ?? [];
  }
}
