import { InjectionToken } from '@angular/core';
import type { Load } from './lazy-entry';

/** A stored project of any version: only the step that reads a field knows its form. */
export interface VersionedProjectModel {
  readonly id: string;
  readonly modelVersion: number;
  readonly [field: string]: unknown;
}

export enum ProjectMigrationResultType {
  SUCCESS,
  CANCELLED,
  ERROR,
}

export type ProjectMigrationResult<Project = VersionedProjectModel> =
  | { readonly type: ProjectMigrationResultType.SUCCESS; readonly project: Project }
  | { readonly type: ProjectMigrationResultType.CANCELLED }
  | {
      readonly type: ProjectMigrationResultType.ERROR;
      readonly error: Error;
      readonly projectId: string;
    };

/** Lifts a stored project to the next model version and writes that version into it. */
export interface ProjectModelMigrator {
  applyMigration(
    project: VersionedProjectModel,
  ): ProjectMigrationResult | Promise<ProjectMigrationResult>;
}

/** Known from the start, loaded for the first project that is older. */
export interface ProjectMigratorEntry {
  readonly toVersion: number;
  readonly load: Load<ProjectModelMigrator>;
}

/** Steps to the same version run in the order of registration. */
export const ProjectMigrator = new InjectionToken<readonly ProjectMigratorEntry[]>(
  'ProjectMigrator',
);
