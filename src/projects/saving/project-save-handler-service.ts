import { inject, Injectable } from '@angular/core';
import { err } from '@/core/result';
import { assertDefined } from '@/core/util/assertions';
import { findAsync } from '@/core/util/collections';
import type { ProjectModel } from '@/model/project/stored-project';
import { PROJECT_SAVE_HANDLER, type ProjectSaveResult } from '../contracts/storage-place';
import { ServiceLoader } from '../entries/service-loader';

/** Finds the storage place that takes a project. */
@Injectable({ providedIn: 'root' })
export class ProjectSaveHandlerService {
  private readonly loads = inject(PROJECT_SAVE_HANDLER, { optional: true }) ?? [];
  private readonly loader = inject(ServiceLoader);

  async saveProject(project: ProjectModel): Promise<ProjectSaveResult> {
    const handlers = await this.loader.loadByPriority(this.loads);
    const handler = await findAsync(handlers, (candidate) => candidate.canSave(project));
    assertDefined(handler, `No project-save-handler found: ${project.type}`);
    return handler.saveProject(project);
  }

  async saveAsProject(project: ProjectModel, toLocal: boolean): Promise<ProjectSaveResult> {
    const handlers = await this.loader.loadByPriority(this.loads);
    const handler = handlers.find((candidate) => candidate.canSaveAsProject(project, toLocal));
    return handler
      ? handler.saveAsProject(project)
      : err(new Error('saveAsLocalProject not supported in current configuration'));
  }
}
