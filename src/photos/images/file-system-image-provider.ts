import { inject } from '@angular/core';
import { type BatchCall, batchCalls } from '@/core/async/batched-calls';
import type { CancellationToken } from '@/core/async/cancellation-token';
import type { ImageResourceData } from '@/core/resource-kinds';
import { uniqueBy } from '@/core/util/arrays';
import { isCloudImage } from '@/model/project/cloud-marks';
import type { LoadedPhoto } from '@/model/project/photo';
import { visibleCropRectangle } from '../crop/crop-geometry';
import { applyImageFilters } from '../filters/apply-image-filters';
import { GalleryImageApi } from '../gallery/gallery-image-api';
import type { ImageRecord } from './image-props';
import type { ImageExistence, ImageProvider, ThumbnailRequest } from './image-provider';
import { loadCachedThumbnail, type ThumbnailCache } from './thumbnail-cache';
import { isUrlImage } from './url-image';

const EXISTENCE_BATCH_TIME = 250;

/** Loads photos that lie on the device. */
export abstract class FileSystemImageProvider implements ImageProvider<LoadedPhoto> {
  protected readonly imageApi = inject(GalleryImageApi);

  constructor(private readonly thumbnailCache: ThumbnailCache) {}

  supportsImage(image: ImageRecord): boolean {
    return 'exif' in image && !isCloudImage(image) && !isUrlImage(image);
  }

  /** Asks the device only for the part that is seen, at the size at which it is seen. */
  async loadThumbnail(
    {
      image,
      dimensions,
      imagePlacement,
      filters,
      optimizeSpeed = false,
    }: ThumbnailRequest<LoadedPhoto>,
    token: CancellationToken,
  ): Promise<ImageResourceData> {
    const crop = visibleCropRectangle(image.exif, imagePlacement);
    const thumbnail = await loadCachedThumbnail(
      this.thumbnailCache,
      { photoId: image.id, crop, dimensions, optimizeSpeed },
      () => this.imageApi.getPhotoThumbnail(image, dimensions, crop),
    );
    token.throwIfCancelled();
    return applyImageFilters(thumbnail, filters);
  }

  /** Questions that come soon after each other reach the device as one. */
  readonly imagesExist = batchCalls(
    (calls: readonly BatchCall<[readonly LoadedPhoto[]]>[]) => this.answerTogether(calls),
    EXISTENCE_BATCH_TIME,
  );

  private async answerTogether(calls: readonly BatchCall<[readonly LoadedPhoto[]]>[]) {
    const photos = uniqueBy(
      calls.flatMap(({ args: [asked] }) => asked),
      ({ id }) => id,
    );
    const warnings = await this.imageApi.checkIfGalleryPhotosExist(photos);
    const missing = new Set(
      warnings.map((warning) => 'resourceId' in warning && warning.resourceId),
    );
    return calls.map(({ callId, args: [asked] }) => ({
      callId,
      result: asked.map(({ id }): ImageExistence => ({ imageId: id, exists: !missing.has(id) })),
    }));
  }
}
