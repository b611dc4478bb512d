import { inject, Injectable, InjectionToken } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { compareByDateTaken, type LoadedPhoto } from '@/model/project/photo';
import type { Album } from './album';
import type { AlbumProvider } from './album-provider';
import { MobileFileSystemAlbumAdapter } from './mobile-file-system-album-adapter';
import { NewPhotos } from './new-photos';

/** The device's own gallery, unless the platform knows of more places. */
const AlbumProviders = new InjectionToken<readonly AlbumProvider[]>('AlbumProviders', {
  providedIn: 'root',
  factory: () => [inject(MobileFileSystemAlbumAdapter), inject(NewPhotos)],
});

class AlbumNotFoundError extends Error {
  constructor(albumId: string) {
    super(`Album with id: ${albumId} not found`);
  }
}

/** All albums from which the customer can take photos. */
@Injectable({ providedIn: 'root' })
@NamedLogger('MobileAlbumService')
export class MobileAlbumService {
  private readonly albumProviders = inject(AlbumProviders);
  private readonly logger = inject(Logger);

  async getAlbums(): Promise<readonly Album[]> {
    this.logger.info(this, 'retrieving albums from providers');
    return (await Promise.all(this.albumProviders.map((provider) => provider.getAlbums()))).flat();
  }

  /** The oldest first. */
  async getAlbumPhotos(album: Album): Promise<readonly LoadedPhoto[]> {
    this.logger.info(this, 'retrieving images for album', album.id);
    const provider = this.albumProviders.find((candidate) => candidate.hasAlbum(album));
    if (provider) return (await provider.getAlbumPhotos(album)).toSorted(compareByDateTaken);
    this.logger.error(this, `no album provider found for album with id: ${album.id}`);
    throw new AlbumNotFoundError(album.id);
  }
}
