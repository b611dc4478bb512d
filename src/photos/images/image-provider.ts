import { InjectionToken } from '@angular/core';
import type { CancellationToken } from '@/core/async/cancellation-token';
import type { Size } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import type { ImageResourceData } from '@/core/resource-kinds';
import type { ImageProps, ImageRecord } from './image-props';

export interface ThumbnailRequest<
  Image extends ImageRecord = ImageRecord,
> extends ImageProps<Image> {
  /** The size at which the picture will be shown. */
  readonly dimensions: Size<PX>;
  readonly optimizeSpeed?: boolean | undefined;
}

export interface ImageExistence {
  readonly imageId: string;
  readonly exists: boolean;
}

/** Loads one kind of images. */
export interface ImageLoader<Image extends ImageRecord = ImageRecord> {
  /** Checks the token after each slow step. */
  loadThumbnail(
    request: ThumbnailRequest<Image>,
    token: CancellationToken,
  ): Promise<ImageResourceData>;
  imagesExist(images: readonly Image[]): Promise<readonly ImageExistence[]>;
}

export interface ImageProvider<Image extends ImageRecord = ImageRecord> extends ImageLoader<Image> {
  supportsImage(image: ImageRecord): boolean;
}

/** The first entry that supports an image loads it. */
export const ImageProviders = new InjectionToken<readonly ImageProvider[]>('ImageProviders');

export class ImageNotFoundError extends Error {
  override readonly name = 'ImageNotFoundError';

  constructor(imageId: string) {
    super(`Image with id: ${imageId} not found.`);
  }
}
