import type { ProjectModel } from './project/stored-project';

/** What opening a project does after a check against the catalogue. */
export enum MissingProductHandlerAction {
  None = 0,
  /** The project was changed and is to be stored again. */
  SaveChanges = 1,
  CancelProjectOpen = 2,
}

export type MissingProductCheckResult =
  | {
      readonly action: MissingProductHandlerAction.None | MissingProductHandlerAction.SaveChanges;
      readonly modifiedProject: ProjectModel;
    }
  | {
      readonly action: MissingProductHandlerAction.CancelProjectOpen;
      readonly modifiedProject?: undefined;
    };

/** Brings a stored project in line with what the catalogue offers now. */
export interface OpenProjectMissingProductHandler {
  checkForMissingProducts(project: ProjectModel): Promise<MissingProductCheckResult>;
}
