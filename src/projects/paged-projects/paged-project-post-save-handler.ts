import { transaction } from '@/core/state/transaction';
import type { ProjectModel } from '@/model/project/stored-project';
import type { PostSaveEventHandler } from '../contracts/post-save-event-handler';
import { savedContentOf } from '../saving/saved-content';
import type { PagedProjectPersistor } from './paged-project-store';

export abstract class PagedProjectPostSaveHandler implements PostSaveEventHandler {
  constructor(private readonly projectPersistor: PagedProjectPersistor) {}

  async postSave(saved: ProjectModel): Promise<void> {
    transaction(() =>
      this.projectPersistor.setManualSaveSuccessData(
        saved,
        new Date(saved.lastModifiedDate),
        savedContentOf(saved),
      ),
    );
  }
}
