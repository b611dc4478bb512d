import { inject, Injectable } from '@angular/core';
import { remembersFor } from '@/core/state/memories';
import { isPhotoEntry } from '@/model/project/library';
import type { PhotoBookProject } from '@/model/project/project';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { EditedProjectDesignActions } from '@/projects/design-settings/edited-project-design-actions';
import { sectionsInNewDesign, withDesign } from '@/projects/paged-projects/project-design';
import { PhotobookHistory } from '../project/photobook-history';
import { ApplyPhotobookProjectLayoutActions } from '../project/photobook-layout';
import { PhotobookProjectQuery } from '../project/photobook-project-store';
import { type BookDesignSettings, toProjectLayout } from './book-design-settings';
import { computeCoverUpdate, withCovers } from './cover-update';
import { PhotobookPersistedDesignSettingsQuery } from './persisted-design-settings';
import { ProjectDesignSettingsQuery } from './project-design-settings-query';
import { ProjectDesignSettingsPersistor } from './project-design-settings-store';

/** Edits the design of the book, which takes it over with all that follows from it. */
@Injectable({ providedIn: 'root' })
export class ProjectDesignSettingsActions extends EditedProjectDesignActions<
  BookDesignSettings,
  PhotoBookProject
> {
  private readonly persistedQuery = inject(PhotobookPersistedDesignSettingsQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private overridesSections = false;

  protected override readonly query = inject(ProjectDesignSettingsQuery);
  protected override readonly persistor = inject(ProjectDesignSettingsPersistor);
  protected override readonly projectQuery = inject(PhotobookProjectQuery);
  protected override readonly layoutActions = inject(ApplyPhotobookProjectLayoutActions);
  protected override readonly history = inject(PhotobookHistory).project;

  constructor() {
    super();
    remembersFor('open-book', () => (this.overridesSections = false));
  }

  override loadDataFromStore(analysisMode: boolean): void {
    super.loadDataFromStore(analysisMode);
    this.overridesSections = false;
  }

  override setCover(side: CoverSide, id: string | undefined): void {
    const ids = id === undefined ? [] : [id];
    this.change(side === 'front' ? { frontCoverResourceIds: ids } : { backCoverResourceIds: ids });
  }

  /** The next commit also gives the design to chapters that have one of their own. */
  overrideSectionDesigns(): void {
    this.overridesSections = true;
  }

  protected override hasChangesToApply(): boolean {
    return this.overridesSections || super.hasChangesToApply();
  }

  protected override changesOf(
    project: PhotoBookProject,
    settings: BookDesignSettings,
  ): Partial<PhotoBookProject> {
    const photos = [...project.library.filter(isPhotoEntry), ...this.query.coverPhotos()];
    const coverUpdate = computeCoverUpdate(photos, settings, this.persistedQuery.settings());
    const layoutSettings = this.layoutSettingsOf(coverUpdate.newSettings);
    const present = this.persistedQuery.layoutSettings().layoutSettings;
    const next = layoutSettings.layoutSettings;
    return {
      layoutSettings,
      library: withCovers(project.library, coverUpdate),
      sections: this.overridesSections
        ? project.sections.map((section) => withDesign(section, next))
        : sectionsInNewDesign(project.sections, present, next),
    };
  }

  private layoutSettingsOf(settings: BookDesignSettings) {
    return toProjectLayout(settings, this.selectedProductQuery.requireSelectedProduct());
  }
}
