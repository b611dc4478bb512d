import { inject, Injectable } from '@angular/core';
import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { toPxSize } from '@/core/geometry/geometry';
import { listToMapById } from '@/core/util/collections';
import type { StoredPhoto } from '@/model/project/stored-resources';
import { BackgroundResourceImageService } from '@/photos/design-pictures/background-resource-image-service';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { ProjectPhotosQuery } from '../project-photos';
import {
  type BackgroundSizes,
  isPageBackground,
  type PageBackgroundData,
} from './page-backgrounds';

/** Finds out how large the pictures behind pages are. */
@Injectable({ providedIn: 'root' })
export class BackgroundSizesQuery {
  private readonly galleryQuery = inject(ProjectPhotosQuery);
  private readonly imageService = inject(BackgroundResourceImageService);

  /** Of all that the pages have, and of what is about to come there. */
  sizesFor(
    nodes: NodeMap,
    added: readonly PageBackgroundData[] = [],
    photos?: readonly StoredPhoto[],
  ): Promise<BackgroundSizes> {
    const present = [...nodes.values()].filter(isPageBackground).map(({ custom }) => custom);
    return this.sizesOf([...present, ...added], photos);
  }

  async sizesOf(
    backgrounds: readonly PageBackgroundData[],
    photos = this.galleryQuery.allResources(),
  ): Promise<BackgroundSizes> {
    const photosById = listToMapById(photos);
    const bundleIds = backgrounds.flatMap((each) =>
      each.type === 'background-image-resource' ? [each.bundleId] : [],
    );
    const pictures = [...new Set(bundleIds)].map(
      async (id) => [id, await this.imageService.getOriginalSize(id)] as const,
    );
    const photoSizes = backgrounds.flatMap((each) => {
      const { resourceId = '' } = each.type === 'photo-resource' ? each.projectPageResource : {};
      const stored = photosById.get(resourceId);
      if (!stored) return [];
      const photo = photoResourceMapper.backendToAutomaticModeWithoutCloudHandling(stored);
      return [[resourceId, toPxSize(photo.exif)] as const];
    });
    return new Map([...photoSizes, ...(await Promise.all(pictures))]);
  }
}
