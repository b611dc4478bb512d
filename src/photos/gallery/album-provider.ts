import type { Album } from '@/core/platform-services/image-api';
import type { LoadedPhoto } from '@/core/project-model/photo';

/** A place in which the customer keeps albums. */
export interface AlbumProvider {
  getAlbums(): Promise<readonly Album[]>;
  /** Whether the album was in its latest list. */
  hasAlbum(album: Album): boolean;
  getAlbumPhotos(album: Album): Promise<readonly LoadedPhoto[]>;
}
