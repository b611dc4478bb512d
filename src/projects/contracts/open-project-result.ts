import type { Result } from '@/core/result';
import type { ProjectModel } from '@/model/project/stored-project';

/** The outcome of reading or opening a project. */
export type OpenProjectResult = Result<
  { readonly type: 'success'; readonly projectModel: ProjectModel } | { readonly type: 'cancel' }
>;

/** The customer has stopped an action on a project and needs no message about it. */
export class ProjectActionCanceledError extends Error {
  constructor(reason: string) {
    super(`Project Action canceled: ${reason}`);
  }
}
