import { DestroyRef, effect, inject, Injectable, untracked } from '@angular/core';
import { isConnectionIssue, isSilence } from '@/backend/http/backend-failure';
import { MovingFiles } from '@/backend/http/moving-files';
import { UserQuery } from '@/backend/session/user-store';
import type { CancellationToken } from '@/core/async/cancellation-token';
import { sleep } from '@/core/async/timing';
import { scaleSize, type Size } from '@/core/geometry/geometry';
import { PX } from '@/core/geometry/units';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import type { ImageResourceData } from '@/core/resource-kinds';
import { cloudProjectIdOf } from '@/model/project/cloud-marks';
import type { LoadedPhoto } from '@/model/project/photo';
import { visibleCropRectangle } from '@/photos/crop/crop-geometry';
import { applyImageFilters } from '@/photos/filters/apply-image-filters';
import { allExist } from '@/photos/images/generated-image';
import {
  type ImageExistence,
  type ImageLoader,
  ImageNotFoundError,
  type ThumbnailRequest,
} from '@/photos/images/image-provider';
import { ReturnedImages } from '@/photos/images/returned-images';
import { imageUrlOf } from '@/photos/images/url-image';
import { CloudImageRequests } from './cloud-image-requests';
import { chooseResolution, neededPictureSize, type StoredResolution } from './stored-resolution';

type Photos = readonly LoadedPhoto[];

const LOOK_AGAIN_AFTER = 5000;

/** Loads photos that only the cloud has. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CloudImageProvider')
export class CloudImageProvider implements ImageLoader<LoadedPhoto> {
  private readonly cloudImageRequests = inject(CloudImageRequests);
  private readonly files = inject(MovingFiles);
  private readonly returnedImages = inject(ReturnedImages);
  private readonly logger = inject(Logger);
  private isLookingOut = false;
  private isInUse = true;

  /** The shop shows its photos only to their customer, and none without a connection. */
  constructor() {
    const currentUser = inject(UserQuery).currentUser;
    const networkConnectionApi = inject(NetworkConnectionApi);
    inject(DestroyRef).onDestroy(() => (this.isInUse = false));
    effect(() => {
      if (currentUser() && networkConnectionApi.hasInternetConnection()) {
        untracked(() => this.returnedImages.look());
      }
    });
  }

  /** Without an answer a photo counts as there. */
  async imagesExist(photos: Photos): Promise<readonly ImageExistence[]> {
    return Promise.all(
      photos.map(async (photo) => {
        const found = await this.resolutionsOf(photo).catch(() => undefined);
        return { imageId: photo.id, exists: found?.length !== 0 };
      }),
    );
  }

  async loadThumbnail(
    { image, dimensions, imagePlacement, filters }: ThumbnailRequest<LoadedPhoto>,
    token: CancellationToken,
  ): Promise<ImageResourceData> {
    this.logger.debug(this, 'load thumbnail for image', image.id);
    const target = scaleSize(dimensions, devicePixelRatio);
    const crop = visibleCropRectangle(image.exif, imagePlacement);
    const needed = neededPictureSize(image.exif, crop, target);
    const { url, width, height } = await this.findLoadable(image, needed, token).catch(
      (error: unknown) => {
        if (isConnectionIssue(error)) void this.lookOutFor(image, needed);
        throw error;
      },
    );
    token.throwIfCancelled();
    const thumbnailDimensions = { width, height };
    return applyImageFilters({ ...wholePicture(image, url), thumbnailDimensions }, filters);
  }

  /** Loading the picture here costs nothing: whoever shows it takes it from the browser's cache. */
  private async findLoadable(
    photo: LoadedPhoto,
    needed: Size,
    token?: CancellationToken,
  ): Promise<StoredResolution> {
    const chosen = await this.choose(photo, needed);
    token?.throwIfCancelled();
    try {
      await this.files.read(chosen.url, token);
      return chosen;
    } catch (error) {
      token?.throwIfCancelled();
      if (isSilence(error)) throw error;
      this.cloudImageRequests.forget(cloudProjectIdOf(photo) ?? '', photo.id);
      return this.choose(photo, needed);
    }
  }

  /** A line can be lost and come back without the browser telling. One photo tells it for all. */
  private async lookOutFor(photo: LoadedPhoto, needed: Size): Promise<void> {
    if (this.isLookingOut) return;
    this.isLookingOut = true;
    let isMissing = true;
    while (isMissing && this.isInUse) {
      await sleep(LOOK_AGAIN_AFTER);
      isMissing = await this.findLoadable(photo, needed).then(() => false, isConnectionIssue);
    }
    this.isLookingOut = false;
    this.returnedImages.look();
  }

  private async choose(photo: LoadedPhoto, needed: Size): Promise<StoredResolution> {
    const chosen = chooseResolution(await this.resolutionsOf(photo), needed);
    if (!chosen) throw new ImageNotFoundError(photo.id);
    return chosen;
  }

  private resolutionsOf(photo: LoadedPhoto): Promise<readonly StoredResolution[]> {
    return this.cloudImageRequests.getResolutions(cloudProjectIdOf(photo) ?? '', photo.id);
  }
}

/** Shows pictures that bring their own address, as those of the projects in a list. */
@Injectable({ providedIn: 'root' })
export class UrlImageProvider implements ImageLoader<LoadedPhoto> {
  readonly imagesExist = allExist;

  async loadThumbnail({ image }: ThumbnailRequest<LoadedPhoto>): Promise<ImageResourceData> {
    return wholePicture(image, imageUrlOf(image) ?? '');
  }
}

function wholePicture({ id, exif }: LoadedPhoto, url: string): ImageResourceData {
  const { width, height } = exif;
  return {
    id,
    originalName: '',
    imageRes: url,
    originalDimensions: { width, height },
    cropRectangle: { topLeft: { x: PX(0), y: PX(0) }, bottomRight: { x: width, y: height } },
    thumbnailDimensions: { width, height },
  };
}
