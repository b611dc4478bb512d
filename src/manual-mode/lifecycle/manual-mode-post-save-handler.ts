import { inject, Injectable } from '@angular/core';
import {
  isTempCloudProject,
  markAsTempCloudProject,
  withoutTempCloudMark,
} from '@/model/project/cloud-marks';
import type { ProjectModel } from '@/model/project/stored-project';
import type { PostSaveEventHandler } from '@/projects/contracts/post-save-event-handler';
import { savedContentOf } from '@/projects/saving/saved-content';
import type { ManualModeMetadata } from '../document/metadata';
import { type ManualModeContent, ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';

/** Lets the open project know what a save has made of it. */
@Injectable({ providedIn: 'root' })
export class ManualModePostSaveHandler implements PostSaveEventHandler {
  private readonly query = inject(ManualModeQuery);
  private readonly persistor = inject(ManualModePersistor);

  async postSave(saved: ProjectModel): Promise<void> {
    const { id, name, contentVersion, modelVersion } = saved;
    const lastSavedDate = new Date(saved.lastModifiedDate);
    const mark = isTempCloudProject(saved) ? markAsTempCloudProject : withoutTempCloudMark;
    const identify = (metadata: ManualModeMetadata): ManualModeMetadata =>
      mark({ ...metadata, id, name, contentVersion, modelVersion, lastSavedDate });
    const { document, gallery } =
      savedContentOf<ManualModeContent>(saved) ?? this.query.contentToSave();
    const app = { ...document.app, metadata: identify(document.app.metadata) };
    this.persistor.setMetadata(identify(this.query.metadata()));
    this.query.markSaved({ document: { ...document, app }, gallery });
  }
}
