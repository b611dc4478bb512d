import { inject, Injectable } from '@angular/core';
import {
  isTempCloudProject,
  markAsTempCloudProject,
  withoutTempCloudMark,
} from '@/core/project-model/cloud-marks';
import type { ProjectModel } from '@/core/project-model/stored-project';
import type { PostSaveEventHandler } from '@/projects/contracts/post-save-event-handler';
import { ManualModeQuery } from '../model/manual-mode-query';
import { ManualModePersistor } from '../model/manual-mode-store';

/** Lets the open project know what a save has made of it. */
@Injectable({ providedIn: 'root' })
export class ManualModePostSaveHandler implements PostSaveEventHandler {
  private readonly query = inject(ManualModeQuery);
  private readonly persistor = inject(ManualModePersistor);

  async postSave(saved: ProjectModel): Promise<void> {
    const { id, name, contentVersion, modelVersion } = saved;
    const lastSavedDate = new Date(saved.lastModifiedDate);
    const metadata = {
      ...this.query.metadata(),
      id,
      name,
      contentVersion,
      modelVersion,
      lastSavedDate,
    };
    const mark = isTempCloudProject(saved) ? markAsTempCloudProject : withoutTempCloudMark;
    this.persistor.setMetadata(mark(metadata));
    this.query.markSaved();
  }
}
