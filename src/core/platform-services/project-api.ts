export interface ProjectReference {
  readonly id: string;
  /** The file's name inside the project folder. */
  readonly fullPath: string;
}

/** The project files on the device. */
export abstract class ProjectApi {
  abstract saveProject(
    projectJson: string,
    projectId: string,
    path?: string,
  ): Promise<ProjectReference>;
  /** Answers the name of the autosave's file. */
  abstract autosaveProject(projectJson: string): Promise<string>;
  abstract readProject(reference: ProjectReference): Promise<string>;
  abstract projectExists(reference: ProjectReference): Promise<boolean>;
  abstract duplicateProject(projectJson: string, sourceFileName: string): Promise<void>;
  abstract renameProject(sourceFileName: string, newName: string): Promise<void>;
  abstract deleteProject(reference: ProjectReference): Promise<void>;
}
