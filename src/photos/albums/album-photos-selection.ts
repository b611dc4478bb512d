import type { AlbumImageSelection } from '@/core/album-selection';
import type { Album } from '@/core/platform-services/image-api';
import type { LoadedPhoto } from '@/core/project-model/photo';

/** What the customer has chosen from one album of the gallery. */
export type AlbumPhotosSelection = AlbumImageSelection<Album, LoadedPhoto>;
