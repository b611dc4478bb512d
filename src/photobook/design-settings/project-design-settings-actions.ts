import { inject, Injectable } from '@angular/core';
import type { Design } from '@/core/design-settings';
import { isPhotoEntry, type PlaceablePhoto } from '@/core/project-model/library';
import type { PhotoBookProject } from '@/core/project-model/project';
import { transaction } from '@/core/state/transaction';
import { UndoRedoHistoryActions } from '@/core/state/undo-redo-history';
import { assertDefined } from '@/core/util/assertions';
import { newUuid } from '@/core/values';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import {
  TemporaryAddOnsPersistor,
  TemporaryAddOnsQuery,
} from '@/products/add-ons/temporary-add-ons';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { sectionsInNewDesign, withDesign } from '@/projects/paged-projects/project-design';
import { type ComposedDesign, EditedDesignActions } from '../design-choice/edited-design';
import { PHOTOBOOK_HISTORY_KEY, PhotobookHistory } from '../project/photobook-history';
import { ApplyPhotobookProjectLayoutActions } from '../project/photobook-layout';
import { PhotobookProjectQuery } from '../project/photobook-project-store';
import { type BookDesignSettings, toProjectLayout } from './book-design-settings';
import { computeCoverUpdate, withCovers } from './cover-update';
import { PhotobookPersistedDesignSettingsQuery } from './persisted-design-settings';
import { ProjectDesignSettingsQuery } from './project-design-settings-query';
import { ProjectDesignSettingsPersistor } from './project-design-settings-store';

/** Edits the design of the book, which takes it over with all that follows from it. */
@Injectable({ providedIn: 'root' })
export class ProjectDesignSettingsActions extends EditedDesignActions {
  protected override readonly query = inject(ProjectDesignSettingsQuery);
  private readonly persistor = inject(ProjectDesignSettingsPersistor);
  private readonly persistedQuery = inject(PhotobookPersistedDesignSettingsQuery);
  private readonly projectQuery = inject(PhotobookProjectQuery);
  private readonly layoutActions = inject(ApplyPhotobookProjectLayoutActions);
  private readonly historyActions = inject(UndoRedoHistoryActions);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly temporaryAddOnsQuery = inject(TemporaryAddOnsQuery);
  private readonly temporaryAddOnsPersistor = inject(TemporaryAddOnsPersistor);

  constructor() {
    super();
    inject(PhotobookHistory);
  }

  /** Forgets what was edited and not confirmed. */
  loadDataFromStore(analysisMode: boolean): void {
    const { appliedAnalysisSettings } = this.query.getValue();
    transaction(() => {
      if (!analysisMode) this.persistor.reset();
      const applied = analysisMode ? appliedAnalysisSettings : undefined;
      this.persistor.loadFrom(applied ?? this.persistedQuery.settings(), analysisMode);
    });
  }

  /** Before there is a book, the settings wait for it. */
  persistIfNotInAnalysisMode(): void {
    const { analysisMode, settings } = this.query.getValue();
    if (!analysisMode) return this.forcePersist();
    transaction(() => {
      this.persistor.setAnalysisDesignSettings(settings);
      this.temporaryAddOnsPersistor.persist(this.temporaryAddOnsQuery.selectedAddOns$.value ?? []);
    });
  }

  /** One step of the book's history, if there are changes at all. */
  forcePersist(): void {
    if (!this.query.hasChanges$.value) return;
    const project = this.projectQuery.project();
    assertDefined(project, 'There is no book that could take over a design');
    const selectedAddOns = this.temporaryAddOnsQuery.selectedAddOns$.value ?? [];
    transaction(() => {
      this.historyActions.createSnapshotFor(PHOTOBOOK_HISTORY_KEY).unwrap();
      this.layoutActions.createNewLayout({ ...this.withEditedDesign(project), selectedAddOns });
      this.temporaryAddOnsPersistor.reset();
      this.loadDataFromStore(false);
    });
  }

  /** By the ids of their photos. */
  setFrontCovers(frontCoverResourceIds: readonly string[]): void {
    this.persistor.change({ frontCoverResourceIds });
  }

  setBackCovers(backCoverResourceIds: readonly string[]): void {
    this.persistor.change({ backCoverResourceIds });
  }

  /** The photo as it is given, whether the book has it like this or not. */
  setCoverPhoto(side: CoverSide, photo: PlaceablePhoto): void {
    const coverPhoto = { ...photo, id: newUuid() };
    transaction(() => {
      this.persistor.addCoverPhotos([coverPhoto]);
      if (side === 'front') this.setFrontCovers([coverPhoto.id]);
      else this.setBackCovers([coverPhoto.id]);
    });
  }

  override setTemporaryDesign(design: ComposedDesign): void {
    this.persistor.setTemporaryDesign(design);
  }

  /** The next commit also gives the design to chapters that have one of their own. */
  overrideSectionDesigns(): void {
    this.persistor.setOverridesSections(true);
  }

  protected override change(changes: Partial<Design>): void {
    this.persistor.change(changes);
  }

  private withEditedDesign(project: PhotoBookProject): Partial<PhotoBookProject> {
    const { settings, coverPhotos, overridesSections } = this.query.getValue();
    const photos = [...project.library.filter(isPhotoEntry), ...coverPhotos];
    const coverUpdate = computeCoverUpdate(photos, settings, this.persistedQuery.settings());
    const layoutSettings = this.layoutSettingsOf(coverUpdate.newSettings);
    const present = this.persistedQuery.layoutSettings().layoutSettings;
    const next = layoutSettings.layoutSettings;
    return {
      layoutSettings,
      library: withCovers(project.library, coverUpdate),
      sections: overridesSections
        ? project.sections.map((section) => withDesign(section, next))
        : sectionsInNewDesign(project.sections, present, next),
    };
  }

  private layoutSettingsOf(settings: BookDesignSettings) {
    return toProjectLayout(settings, this.selectedProductQuery.requireSelectedProduct());
  }
}
