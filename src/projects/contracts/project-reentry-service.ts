import type { ProjectModel } from '@/core/project-model/stored-project';

/** Goes on with an upload once its project is open again. */
export abstract class ProjectReentryService {
  /** `forwardTo` is what the address says: a `SavePurpose`, or anything else. */
  abstract onProjectReentry(
    forwardTo: string | undefined,
    loadProject: () => Promise<ProjectModel>,
  ): Promise<void>;
}
