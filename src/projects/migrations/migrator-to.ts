import { InjectionToken } from '@angular/core';
import {
  type ProjectMigrationResult,
  ProjectMigrationResultType,
  type ProjectModelMigrator,
  type VersionedProjectModel,
} from '../contracts/project-migrator';

/** The project with its changed fields, as one of the given version. */
export function migratedTo(
  modelVersion: number,
  project: VersionedProjectModel,
  changes: object = {},
): ProjectMigrationResult {
  return {
    type: ProjectMigrationResultType.SUCCESS,
    project: { ...project, ...changes, modelVersion },
  };
}

/** A step that looks at nothing but the project; it answers the fields that change. */
export function migratorTo<Project = VersionedProjectModel>(
  version: number,
  changesOf: (project: Project) => object = () => ({}),
): InjectionToken<ProjectModelMigrator> {
  return new InjectionToken(`migrator to version ${version}`, {
    factory: () => ({
      applyMigration: (project) => migratedTo(version, project, changesOf(project as Project)),
    }),
  });
}
