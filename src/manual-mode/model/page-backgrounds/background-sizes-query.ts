import { inject, Injectable } from '@angular/core';
import type { NodeMap } from '@/canvas/document/manual-mode-node';
import type { Size } from '@/core/geometry/geometry';
import { PX } from '@/core/geometry/units';
import { isDefined } from '@/core/values';
import { BackgroundResourceImageService } from '@/photos/design-pictures/background-resource-image-service';
import { ManualModePhotoGalleryQuery } from '../manual-mode-photo-gallery';
import {
  type BackgroundSizes,
  isPageBackground,
  type PageBackgroundData,
} from './page-backgrounds';

/** Finds out how large the pictures behind the pages are. */
@Injectable({ providedIn: 'root' })
export class BackgroundSizesQuery {
  private readonly galleryQuery = inject(ManualModePhotoGalleryQuery);
  private readonly pictures = inject(BackgroundResourceImageService);

  /** Knows those of the project, and those that are about to come there. */
  async sizesFor(
    nodes: NodeMap,
    added: readonly PageBackgroundData[] = [],
  ): Promise<BackgroundSizes> {
    const present = [...nodes.values()].filter(isPageBackground).map(({ custom }) => custom);
    const backgrounds = [...present, ...added];
    const bundleIds = new Set(backgrounds.map(bundleIdOf).filter(isDefined));
    const sizesOfBundles = await Promise.all(
      [...bundleIds].map(async (id) => [id, await this.pictures.getOriginalSize(id)] as const),
    );
    const photoIds = new Set(backgrounds.map(photoIdOf).filter(isDefined));
    const sizesOfPhotos = [...photoIds].flatMap((id) => {
      const size = this.sizeOfPhoto(id);
      return size ? [[id, size] as const] : [];
    });
    return new Map([...sizesOfBundles, ...sizesOfPhotos]);
  }

  private sizeOfPhoto(id: string): Size<PX> | undefined {
    const { originalWidth, originalHeight } = this.galleryQuery.allResourcesMap().get(id) ?? {};
    if (originalWidth === undefined || originalHeight === undefined) return undefined;
    return { width: PX(originalWidth), height: PX(originalHeight) };
  }
}

function bundleIdOf(data: PageBackgroundData): string | undefined {
  return data.type === 'background-image-resource' ? data.bundleId : undefined;
}

function photoIdOf(data: PageBackgroundData): string | undefined {
  return data.type === 'photo-resource' ? data.projectPageResource.resourceId : undefined;
}
