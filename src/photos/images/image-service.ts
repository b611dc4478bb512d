import { inject, Injectable } from '@angular/core';
import type { CancellationToken } from '@/core/async/cancellation-token';
import { limitConcurrency } from '@/core/async/concurrency-pool';
import { CancellablePromise } from '@/core/async/promises';
import type { ImageResourceData } from '@/core/resource-kinds';
import { groupBy } from '@/core/util/arrays';
import { assertDefined } from '@/core/util/assertions';
import { type ResourceWarning, WarningKind, WarningType } from '@/model/project-warnings';
import type { ImageRecord } from './image-props';
import {
  ImageNotFoundError,
  type ImageProvider,
  ImageProviders,
  type ThumbnailRequest,
} from './image-provider';

const MOST_LOADS_AT_ONCE = 32;

/** The one way to every picture that the application shows. */
@Injectable({ providedIn: 'root' })
export class ImageService {
  private readonly providers = inject(ImageProviders, { optional: true }) ?? [];

  /** Photos of the device wait for none of the cloud, whose line may be silent. */
  private readonly loadsInTurn = new Map(
    this.providers.map((provider) => [
      provider,
      limitConcurrency(
        MOST_LOADS_AT_ONCE,
        async (request: ThumbnailRequest, token: CancellationToken) => {
          token.throwIfCancelled();
          return provider.loadThumbnail(request, token);
        },
      ),
    ]),
  );

  /** A cancelled load keeps its turn until its provider has ended. */
  loadThumbnail(request: ThumbnailRequest): CancellablePromise<ImageResourceData> {
    return CancellablePromise.createFromAsync(async (token) => {
      const load = this.loadsInTurn.get(this.getImageProvider(request.image));
      assertDefined(load);
      return load(request, token);
    });
  }

  /** Answers a warning for each image whose file is gone. */
  async imagesExist(images: readonly ImageRecord[]): Promise<ResourceWarning[]> {
    const groups = groupBy(images, (image) => this.getImageProvider(image));
    const warnings = await Promise.all(
      [...groups].map(([provider, group]) => this.imageGroupExists(provider, group)),
    );
    return warnings.flat();
  }

  /** The same for images that all belong to one provider. */
  async imageGroupExists(
    provider: ImageProvider,
    images: readonly ImageRecord[],
  ): Promise<ResourceWarning[]> {
    const answers = await provider.imagesExist(images);
    return answers.filter(({ exists }) => !exists).map(({ imageId }) => toMissingWarning(imageId));
  }

  getImageProvider(image: ImageRecord): ImageProvider {
    const provider = this.providers.find((candidate) => candidate.supportsImage(image));
    if (provider) return provider;
    throw new ImageNotFoundError(image.id);
  }
}

function toMissingWarning(resourceId: string): ResourceWarning {
  return { type: WarningKind.Resource, warning: WarningType.IMAGE_NOT_FOUND, resourceId };
}
