import { inject, Injectable } from '@angular/core';
import { MobileAlbumService } from '../../gallery/mobile-album-service';
import type { AlbumPhotosSelection } from './album-photos-selection';

/** Names the photos of albums that were taken whole. */
@Injectable({ providedIn: 'root' })
export class WholeAlbums {
  private readonly albumService = inject(MobileAlbumService);

  populate(selections: readonly AlbumPhotosSelection[]): Promise<AlbumPhotosSelection[]> {
    return Promise.all(selections.map((selection) => this.populateOne(selection)));
  }

  private async populateOne(selection: AlbumPhotosSelection): Promise<AlbumPhotosSelection> {
    if (!selection.selectAll) return selection;
    const selectedImages = await this.albumService.getAlbumPhotos(selection.album);
    return { ...selection, selectAll: false, selectedImages };
  }
}
