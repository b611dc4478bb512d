import { inject, Injectable } from '@angular/core';
import type { ProjectModel } from '@/model/project/stored-project';
import { POST_SAVE_EVENT_HANDLER } from '../contracts/post-save-event-handler';
import { ServiceLoader } from '../entries/service-loader';

/** Tells the open designer what its project is called and where it stands since the save. */
@Injectable({ providedIn: 'root' })
export class PostSaveEventHandlerService {
  private readonly entries = inject(POST_SAVE_EVENT_HANDLER, { optional: true }) ?? [];
  private readonly loader = inject(ServiceLoader);

  async postSave(savedProject: ProjectModel): Promise<void> {
    for (const handler of await this.loader.loadAllFor(this.entries, savedProject)) {
      await handler.postSave(savedProject);
    }
  }
}
