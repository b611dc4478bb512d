import type { ImageResourceData } from '@/core/resource-kinds';
import type { ProjectWarning } from '@/model/project-warnings';
import type { LoadedPhoto } from '@/model/project/photo';

export interface Album {
  readonly id: string;
  readonly name: string;
  readonly numberOfImages: number;
  readonly previewImage: LoadedPhoto;
  readonly isCamera: boolean;
}

export interface LoadedPhotos {
  readonly loadedPhotos: LoadedPhoto[];
  readonly skippedFiles: string[];
}

/** Albums and photos of the device gallery. */
export abstract class ImageApi {
  abstract getAlbums(): Promise<Album[]>;
  abstract getAlbumPhotos(album: Album): Promise<LoadedPhotos>;
  abstract getPhotoThumbnail(
    photo: LoadedPhoto,
    dimensions: ImageResourceData['thumbnailDimensions'],
    cropRectangle: ImageResourceData['cropRectangle'],
  ): Promise<ImageResourceData>;
  abstract checkIfGalleryPhotosExist(photos: readonly LoadedPhoto[]): Promise<ProjectWarning[]>;
  /** Completes when the customer has answered, not when the settings have opened. */
  abstract openPermissionSettings(): Promise<void>;
  abstract loadImagesForPaths(paths: readonly string[]): Promise<LoadedPhotos>;
}
