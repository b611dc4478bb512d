import { inject, Injectable } from '@angular/core';
import type { ColorCombination, LayoutStyle } from '@/core/design-settings';
import { isPhotoEntry } from '@/core/project-model/library';
import type { PhotoBookProject } from '@/core/project-model/project';
import { transaction } from '@/core/state/transaction';
import { UndoRedoHistoryActions } from '@/core/state/undo-redo-history';
import { assertDefined } from '@/core/util/assertions';
import {
  TemporaryAddOnsPersistor,
  TemporaryAddOnsQuery,
} from '@/products/add-ons/temporary-add-ons';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { sectionsInNewDesign, withDesign } from '@/projects/paged-projects/project-design';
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
export class ProjectDesignSettingsActions {
  private readonly query = inject(ProjectDesignSettingsQuery);
  private readonly persistor = inject(ProjectDesignSettingsPersistor);
  private readonly persistedQuery = inject(PhotobookPersistedDesignSettingsQuery);
  private readonly projectQuery = inject(PhotobookProjectQuery);
  private readonly layoutActions = inject(ApplyPhotobookProjectLayoutActions);
  private readonly historyActions = inject(UndoRedoHistoryActions);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly temporaryAddOnsQuery = inject(TemporaryAddOnsQuery);
  private readonly temporaryAddOnsPersistor = inject(TemporaryAddOnsPersistor);

  constructor() {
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
    if (analysisMode) this.persistor.setAnalysisDesignSettings(settings);
    else this.forcePersist();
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

  setTitle(title: string): void {
    this.persistor.setTitle(title);
  }

  setStyle(style: LayoutStyle): void {
    this.persistor.setStyle(style);
  }

  setColor(color: ColorCombination): void {
    this.persistor.setColor(color);
  }

  setFrontCovers(ids: readonly string[]): void {
    this.persistor.setFrontCovers(ids);
  }

  setBackCovers(ids: readonly string[]): void {
    this.persistor.setBackCovers(ids);
  }

  /** The next commit also gives the design to chapters that have one of their own. */
  overrideSectionDesigns(): void {
    this.persistor.setOverridesSections(true);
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
