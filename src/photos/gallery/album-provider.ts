import type { LoadedPhoto } from '@/model/project/photo';
import type { Album } from './album';

/** A place in which the customer keeps albums. */
export interface AlbumProvider {
  getAlbums(): Promise<readonly Album[]>;
  /** Whether the album was in its latest list. */
  hasAlbum(album: Album): boolean;
  getAlbumPhotos(album: Album): Promise<readonly LoadedPhoto[]>;
}
