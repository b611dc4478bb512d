import { inject } from '@angular/core';
import type { WorkHistory } from '@/core/state/work-history';
import type { Section } from '@/model/project/layout';
import { type LoadedPhoto, type PhotoResource, toPhotoResource } from '@/model/project/photo';
import type { ChosenPhotos } from '../choosing/post-image-selection-finalizer';
import { LibraryQuery } from '../library/library-query';
import { SectionImageAddPersistor } from '../library/section-image-add-persistor';
import { SectionPersistor } from '../library/section-store';
import { SimilarPhotosService } from '../similar/similar-photos-service';

/** Puts the photos of the open project in order; each change is one step to be undone. */
export abstract class StructureEditorActions {
  protected readonly libraryQuery = inject(LibraryQuery);
  private readonly imageAddPersistor = inject(SectionImageAddPersistor);
  private readonly similarPhotosService = inject(SimilarPhotosService);
  protected readonly sectionPersistor = inject(SectionPersistor);

  protected constructor(readonly history: WorkHistory) {}

  setSections(sections: readonly Section[]): void {
    this.change(() => this.sectionPersistor.setSections(sections));
  }

  /**
   * Each photo begins a group of its own, so that none hides behind another one. Answers false where
   * the section has no room for them.
   */
  addImages(sectionId: string, { photos, errors }: ChosenPhotos): boolean {
    if (photos.length === 0) return true;
    const added = { photos: photos.map(asResource), errors };
    const lastGroupId = this.similarPhotosService.maxGroupIdOf(this.libraryQuery.photos());
    return this.change(() =>
      this.imageAddPersistor.addPhotoResourcesToProject(added, sectionId, lastGroupId),
    );
  }

  toggleImageSelection(id: string): void {
    this.change(() => this.sectionPersistor.toggleImageSelection(id));
  }

  /** Answers whether the change was allowed. */
  protected change(write: () => void): boolean {
    this.history.step(write);
    return true;
  }
}

/** A photo that the project has already brings along what the analysis found. */
function asResource(photo: LoadedPhoto): PhotoResource {
  return 'structureData' in photo ? (photo as PhotoResource) : toPhotoResource(photo);
}
