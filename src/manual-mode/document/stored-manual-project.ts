import { inject, Injectable } from '@angular/core';
import type { ProjectWarning } from '@/model/project-warnings';
import type { PageBasedProjectModel } from '@/model/project/stored-project';
import { RuntimeImageErrorQuery } from '@/photos/images/runtime-image-errors';
import { withSavedContent } from '@/projects/saving/saved-content';
import { ManualModeToBackendQuery } from './mapping/manual-mode-to-backend-query';
import { ProjectPhotosQuery } from './project-photos';
import { ManualModePrunedStateQuery } from './pruned-state-query';
import { ManualModeQuery } from './query';
import type { ManualModeDocument } from './state';

/** The open project as it is stored now. */
@Injectable({ providedIn: 'root' })
export class StoredManualProject {
  private readonly query = inject(ManualModeQuery);
  private readonly galleryQuery = inject(ProjectPhotosQuery);
  private readonly runtimeImageErrorQuery = inject(RuntimeImageErrorQuery);
  private readonly toBackendQuery = inject(ManualModeToBackendQuery);
  private readonly prunedStateQuery = inject(ManualModePrunedStateQuery);

  /** The warnings of an open project are found anew, but for what only its photos tell. */
  async current(
    document: ManualModeDocument = this.query.persistedData(),
    warnings: readonly ProjectWarning[] = this.runtimeImageErrorQuery.imageErrors(),
  ): Promise<PageBasedProjectModel> {
    const content = this.query.contentToSave();
    const photos = this.galleryQuery.allResources();
    const project = await this.toBackendQuery.manualModeToBackend(document, photos, warnings);
    const selectedAddOns = await this.prunedStateQuery.savedAddOnsOf(document);
    const stored = { ...project, selectedAddOns, lastModifiedDate: new Date() };
    return withSavedContent(stored, content);
  }
}
