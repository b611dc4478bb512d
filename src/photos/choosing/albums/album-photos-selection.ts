import type { AlbumImageSelection } from '@/model/album-selection';
import type { LoadedPhoto } from '@/model/project/photo';
import type { Album } from '../../gallery/album';

/** What the customer has chosen from one album of the gallery. */
export type AlbumPhotosSelection = AlbumImageSelection<Album, LoadedPhoto>;
