import { inject, Injectable } from '@angular/core';
import { transaction } from '@/core/state/transaction';
import type { ProjectModel } from '@/model/project/stored-project';
import type { PostSaveEventHandler } from '@/projects/contracts/post-save-event-handler';
import { SinglePhotoProjectPersistor } from '../project/single-photo-project-store';

@Injectable({ providedIn: 'root' })
export class SinglePhotoPostSaveHandler implements PostSaveEventHandler {
  private readonly projectPersistor = inject(SinglePhotoProjectPersistor);

  async postSave(saved: ProjectModel): Promise<void> {
    transaction(() => this.projectPersistor.setSaved(saved));
  }
}
