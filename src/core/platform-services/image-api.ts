import type { ExifOrientation } from '../image-placement';
import type { ProjectWarning } from '../project-warnings';
import type { ImageResourceData } from '../resource-kinds';

export interface PhotoExif {
  readonly width: number;
  readonly height: number;
  readonly orientation: ExifOrientation;
  /** Milliseconds since 1970; 0 when the capture time is unknown. */
  readonly dateTaken: number;
  readonly latitude?: number;
  readonly longitude?: number;
  readonly isScreenshot?: boolean;
  readonly isFavorite?: boolean;
}

/** A photo the app knows of but has not analysed. Times are in milliseconds since 1970. */
export interface LoadedPhoto {
  readonly id: string;
  /** Empty when the photo lies only in the cloud. */
  readonly originalPath: string;
  readonly originalName: string;
  readonly creationDate: number;
  readonly size: number;
  readonly dateAdded: number;
  readonly exif: PhotoExif;
  readonly mimeType: string;
}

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
