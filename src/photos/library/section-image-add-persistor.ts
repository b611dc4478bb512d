import { inject, Injectable } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { transaction } from '@/core/state/transaction';
import type { PlaceablePhoto } from '@/model/project/library';
import { type AddedPhotos, ImageAddPersistor } from './image-add-persistor';
import { SectionPersistor } from './section-store';

/** Adds photos to the end of a section. */
@Injectable({ providedIn: 'root' })
@NamedLogger('SectionImageAddPersistor')
export class SectionImageAddPersistor {
  private readonly imageAddPersistor = inject(ImageAddPersistor);
  private readonly sectionPersistor = inject(SectionPersistor);
  private readonly logger = inject(Logger);

  addPhotoResourcesToProject(
    photos: AddedPhotos,
    sectionId: string,
    lastGroupId: number,
  ): PlaceablePhoto[] {
    return transaction(() => {
      const entries = this.imageAddPersistor.addPhotoResourcesToProject(photos, lastGroupId);
      this.logger.info(this, 'adding', entries.length, 'images to section', sectionId);
      const ids = entries.map(({ id }) => id);
      this.sectionPersistor.addImagesToSection(sectionId, ids);
      return entries;
    });
  }
}
