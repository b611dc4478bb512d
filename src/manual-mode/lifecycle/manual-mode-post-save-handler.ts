import { inject, Injectable } from '@angular/core';
import {
  isTempCloudProject,
  markAsTempCloudProject,
  withoutTempCloudMark,
} from '@/model/project/cloud-marks';
import type { ProjectModel } from '@/model/project/stored-project';
import type { PostSaveEventHandler } from '@/projects/contracts/post-save-event-handler';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';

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
