import { inject, Injectable } from '@angular/core';
import { PermissionDeniedException } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { LoadedPhoto } from '@/model/project/photo';
import type { Album } from './album';
import { GalleryImageApi } from './gallery-image-api';
import type { AlbumProvider } from './album-provider';
import { MissingGalleryPermission } from './missing-gallery-permission';

class UnknownAlbumError extends Error {
  constructor({ id }: Pick<Album, 'id'>) {
    super(
      `Requested album[${id}] is unknown. You have to check the resource with a call to ` +
        `'AlbumProvider.hasAlbum(album)' before you try to load it.`,
    );
  }
}

/** The albums of the device. Without the right to see them there are none. */
@Injectable({ providedIn: 'root' })
@NamedLogger('MobileFileSystemAlbumAdapter')
export class MobileFileSystemAlbumAdapter implements AlbumProvider {
  private readonly logger = inject(Logger);
  private readonly imageApi = inject(GalleryImageApi);
  private readonly missingGalleryPermission = inject(MissingGalleryPermission);
  private albumSet: ReadonlySet<string> = new Set();

  async getAlbums(): Promise<readonly Album[]> {
    this.logger.info(this, 'retrieving albums');
    try {
      const albums = await this.imageApi.getAlbums();
      this.albumSet = new Set(albums.map(({ id }) => id));
      return albums;
    } catch (failure) {
      this.logger.warn(this, 'An error occurred while attempting to retrieve albums', failure);
      // Other failures have nothing to do with the settings to which this would lead.
      if (!(failure instanceof PermissionDeniedException)) throw failure;
      await this.missingGalleryPermission.offerSettingsAndLeave();
      return [];
    }
  }

  hasAlbum({ id }: Album): boolean {
    return this.albumSet.has(id);
  }

  async getAlbumPhotos(album: Album): Promise<readonly LoadedPhoto[]> {
    this.logger.info(this, 'retrieving images for album', album.id);
    if (!this.hasAlbum(album)) throw new UnknownAlbumError(album);
    return (await this.imageApi.getAlbumPhotos(album)).loadedPhotos;
  }
}
