import { inject, Injectable } from '@angular/core';
import type { PageBasedProjectModel } from '@/core/project-model/stored-project';
import type { ProjectWarning } from '@/core/project-warnings';
import { RuntimeImageErrorQuery } from '@/photos/images/runtime-image-errors';
import { ManualModeToBackendQuery } from '../../model/mapping/manual-mode-to-backend-query';
import { ManualModePhotoGalleryQuery } from '../../model/manual-mode-photo-gallery';
import { ManualModePrunedStateQuery } from '../../model/manual-mode-pruned-state-query';
import { ManualModeQuery } from '../../model/manual-mode-query';
import type { ManualModeDocument } from '../../model/manual-mode-state';

/** The open project as it is stored now. */
@Injectable({ providedIn: 'root' })
export class StoredManualProject {
  private readonly query = inject(ManualModeQuery);
  private readonly galleryQuery = inject(ManualModePhotoGalleryQuery);
  private readonly runtimeImageErrorQuery = inject(RuntimeImageErrorQuery);
  private readonly toBackendQuery = inject(ManualModeToBackendQuery);
  private readonly prunedStateQuery = inject(ManualModePrunedStateQuery);

  /** The warnings of an open project are found anew, but for what only its photos tell. */
  async current(
    document: ManualModeDocument = this.query.persistedData(),
    warnings: readonly ProjectWarning[] = this.runtimeImageErrorQuery.imageErrors(),
  ): Promise<PageBasedProjectModel> {
    const photos = this.galleryQuery.allResources();
    const project = await this.toBackendQuery.manualModeToBackend(document, photos, warnings);
    const selectedAddOns = await this.prunedStateQuery.savedAddOnsOf(document);
    return { ...project, selectedAddOns, lastModifiedDate: new Date() };
  }
}
