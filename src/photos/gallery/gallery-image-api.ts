import { DOCUMENT, inject, Injectable } from '@angular/core';
import { type CornerRect, roundSize, scaleSize, toPxSize } from '@/core/geometry/geometry';
import { clampRectToSize } from '@/core/geometry/rectangles';
import type { ImageResourceData } from '@/core/resource-kinds';
import type { ResourceWarning } from '@/model/project-warnings';
import type { LoadedPhoto } from '@/model/project/photo';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import type { Album, LoadedPhotos } from './album';
import { GalleryApi } from './gallery-api';
import { GalleryPermissionDialog } from './gallery-permission-dialog';
import type { GalleryAlbumRecord } from './gallery-plugin';
import { albumToGalleryAlbum } from './gallery-records';
import { KnownPhotos } from './known-photos';

/** Albums and photos of the device's gallery. */
@Injectable({ providedIn: 'root' })
export class GalleryImageApi {
  private readonly galleryApi = inject(GalleryApi);
  private readonly portalService = inject(PortalService);
  private readonly window = inject(DOCUMENT).defaultView;
  private readonly knownPhotos = new KnownPhotos();

  async getAlbums(): Promise<Album[]> {
    const albums = await this.galleryApi.getGalleryAlbums();
    return albums.flatMap((album) => this.toAlbum(album) ?? []);
  }

  async getAlbumPhotos(album: Album): Promise<LoadedPhotos> {
    const photos = await this.galleryApi.getGalleryImages(albumToGalleryAlbum(album));
    return { loadedPhotos: await this.knownPhotos.photosOf(photos), skippedFiles: [] };
  }

  async getPhotoThumbnail(
    { id, originalName, originalPath, exif }: LoadedPhoto,
    dimensions: ImageResourceData['thumbnailDimensions'],
    cropRectangle: ImageResourceData['cropRectangle'],
  ): Promise<ImageResourceData> {
    const originalDimensions = roundSize(toPxSize(exif));
    const thumbnail = await this.galleryApi.getThumbnail({
      image: { path: originalPath, dimensions: originalDimensions },
      thumbnailSpec: {
        dimensions: roundSize(scaleSize(dimensions, this.window?.devicePixelRatio ?? 1)),
        rectangle: clampRectToSize(roundRect(cropRectangle), originalDimensions),
      },
    });
    return {
      id,
      originalName,
      imageRes: thumbnail.imageResource,
      originalDimensions,
      cropRectangle,
      thumbnailDimensions: toPxSize(thumbnail.dimensions),
    };
  }

  checkIfGalleryPhotosExist(photos: readonly LoadedPhoto[]): Promise<ResourceWarning[]> {
    return this.galleryApi.checkIfPhotosExist(photos);
  }

  /** Completes when the customer has answered, not when the settings have opened. */
  async openPermissionSettings(): Promise<void> {
    const answer = await this.portalService.openDialog(GalleryPermissionDialog);
    if (answer === DialogResult.Confirm) this.galleryApi.openPermissionSettings();
  }

  async loadImagesForPaths(paths: readonly string[]): Promise<LoadedPhotos> {
    const photos = paths.length > 0 ? await this.galleryApi.getGalleryImagesForPaths(paths) : [];
    return { loadedPhotos: await this.knownPhotos.photosOf(photos), skippedFiles: [] };
  }

  private toAlbum({ previewImage, title, ...album }: GalleryAlbumRecord): Album | undefined {
    const preview = this.knownPhotos.photoOf(previewImage);
    return preview && { ...album, name: title, previewImage: preview };
  }
}

function roundRect({ topLeft, bottomRight }: CornerRect): CornerRect {
  return {
    topLeft: { x: Math.round(topLeft.x), y: Math.round(topLeft.y) },
    bottomRight: { x: Math.round(bottomRight.x), y: Math.round(bottomRight.y) },
  };
}
