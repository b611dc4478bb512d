import { inject, Injectable } from '@angular/core';
import { DialogResult } from '@/core/enums';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import type { Section } from '@/core/project-model/layout';
import { type LoadedPhoto, type PhotoResource, toPhotoResource } from '@/core/project-model/photo';
import { transaction } from '@/core/state/transaction';
import { UndoRedoHistoryActions } from '@/core/state/undo-redo-history';
import { LibraryQuery } from '@/photos/library/library-query';
import { LibraryPersistor } from '@/photos/library/library-store';
import { SectionPersistor } from '@/photos/library/section-store';
import type { ChosenPhotos } from '@/photos/selection/post-image-selection-finalizer';
import { SimilarPhotosService } from '@/photos/similar/similar-photos-service';
import { PortalService } from '@/ui/portal/portal-service';
import { PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY } from '../project/photobook-history';
import { PhotobookImageAddPersistor } from '../project/photobook-image-add-persistor';
import { SectionDeleteDialogComponent } from './section-delete-dialog';

/** Changes the chapters of the open book; each change is one step to be undone. */
@Injectable({ providedIn: 'root' })
@NamedLogger('StructureEditorActions')
export class StructureEditorActions {
  private readonly historyActions = inject(UndoRedoHistoryActions);
  private readonly sectionPersistor = inject(SectionPersistor);
  private readonly libraryPersistor = inject(LibraryPersistor);
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly imageAddPersistor = inject(PhotobookImageAddPersistor);
  private readonly similarPhotosService = inject(SimilarPhotosService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly portalService = inject(PortalService);

  setSections(sections: readonly Section[]): void {
    this.change(() => this.sectionPersistor.setSections(sections));
  }

  addSection(index: number): void {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.ADD_SECTION, {});
    this.change(() => this.sectionPersistor.addEmptySection(index));
  }

  /** Asks first where photos would go with it. */
  async deleteSection(section: Section): Promise<void> {
    const isEmpty = section.items.length === 0;
    const answer = isEmpty || (await this.portalService.openDialog(SectionDeleteDialogComponent));
    if (answer !== true && answer !== DialogResult.Confirm) return;
    this.change(() => this.sectionPersistor.deleteSectionAndImages(section));
  }

  /** Each photo begins a group of its own, so that none hides behind another one. */
  addImages(sectionId: string, { photos, errors }: ChosenPhotos): void {
    if (photos.length === 0) return;
    const added = { photos: photos.map(asResource), errors };
    const lastGroupId = this.similarPhotosService.maxGroupIdOf(this.libraryQuery.photos());
    this.change(() =>
      this.imageAddPersistor.addPhotoResourcesToProject(added, sectionId, lastGroupId),
    );
  }

  trackAddingImages(): void {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.ADD_PICTURES_TO_SECTION, {});
  }

  toggleSectionSelection(id: string): void {
    this.change(() => this.sectionPersistor.toggleSectionSelection(id));
  }

  toggleImageSelection(id: string): void {
    this.change(() => this.libraryPersistor.toggleImageSelection(id));
  }

  undo(): void {
    this.historyActions.undoFor(PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY).unwrap();
  }

  redo(): void {
    this.historyActions.redoFor(PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY);
  }

  private change(write: () => void): void {
    transaction(() => {
      this.historyActions.createSnapshotFor(PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY).unwrap();
      write();
    });
  }
}

/** A photo that the book has already brings along what the analysis found. */
function asResource(photo: LoadedPhoto): PhotoResource {
  return 'structureData' in photo ? (photo as PhotoResource) : toPhotoResource(photo);
}
