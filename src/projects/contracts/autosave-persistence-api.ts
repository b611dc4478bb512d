import type { Result } from '@/core/result';
import type { ProjectModel } from '@/model/project/stored-project';

/** The device keeps one autosave, of whichever project was changed last. */
export abstract class AutosavePersistenceApi {
  abstract hasAutosave(): Promise<boolean>;
  /** As it was stored. */
  abstract getAutosave(): Promise<Result<ProjectModel | undefined>>;
  /** Brought to the present form; an error when the customer stops that. */
  abstract getAutosaveAndApplyMigrations(): Promise<Result<ProjectModel | undefined>>;
  /** The autosave of another project is first put among the saved ones. */
  abstract createAutosave(project: ProjectModel): Promise<void>;
  /** Leaves the autosave of any other project alone. It never fails. */
  abstract deleteAutosave(projectId: string): Promise<void>;
  /** Puts a project's autosave among the saved projects of this device, if there is one. */
  abstract moveToSavedProjects(projectId: string): Promise<void>;
}
