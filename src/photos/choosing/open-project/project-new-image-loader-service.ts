import { inject, Injectable } from '@angular/core';
import { uniqueBy } from '@/core/util/arrays';
import { type PhotoResource, toPhotoResource } from '@/model/project/photo';
import type { AlbumPhotosSelection } from '../albums/album-photos-selection';
import { WholeAlbums } from '../albums/whole-albums';

/** Reads the photos that were chosen for an open project. */
@Injectable({ providedIn: 'root' })
export class ProjectNewImageLoaderService {
  private readonly wholeAlbums = inject(WholeAlbums);

  async loadNewImagesForProject(
    selections: readonly AlbumPhotosSelection[],
  ): Promise<PhotoResource[]> {
    const populated = await this.wholeAlbums.populate(selections);
    const photos = populated.flatMap(({ selectedImages }) => selectedImages);
    return uniqueBy(photos, ({ id }) => id).map(toPhotoResource);
  }
}
