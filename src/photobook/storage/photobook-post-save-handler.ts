import { inject, Injectable } from '@angular/core';
import type { ProjectModel } from '@/core/project-model/stored-project';
import { transaction } from '@/core/state/transaction';
import type { PostSaveEventHandler } from '@/projects/contracts/post-save-event-handler';
import { PhotobookProjectPersistor } from '../project/photobook-project-store';

@Injectable({ providedIn: 'root' })
export class PhotobookPostSaveHandler implements PostSaveEventHandler {
  private readonly projectPersistor = inject(PhotobookProjectPersistor);

  async postSave(saved: ProjectModel): Promise<void> {
    transaction(() =>
      this.projectPersistor.setManualSaveSuccessData(saved, new Date(saved.lastModifiedDate)),
    );
  }
}
