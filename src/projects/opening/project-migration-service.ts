import { inject, Injectable } from '@angular/core';
import { cloneDeep } from 'es-toolkit';
import { AppVersion } from '@/core/app-version';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { VersionApi } from '@/core/platform-services/version-api';
import { type Percentage, progressOf } from '@/core/progress';
import { PROJECT_MODEL_VERSION } from '@/model/project/project-kinds';
import type { ProjectModel } from '@/model/project/stored-project';
import type { DesignerOnAppInit } from '@/platform/startup/designer-on-app-init';
import {
  type ProjectMigrationResult,
  ProjectMigrationResultType,
  ProjectMigrator,
  type VersionedProjectModel,
} from '../contracts/project-migrator';
import { ServiceLoader } from '../entries/service-loader';

/** The project was written by a newer application. */
export class ClientOutdatedError extends Error {}

type Migration = AsyncGenerator<Percentage, ProjectMigrationResult<ProjectModel>>;

const { SUCCESS, ERROR } = ProjectMigrationResultType;

/** Lifts stored projects of older versions, one step after the other, to the present one. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ProjectMigrationService')
export class ProjectMigrationService implements DesignerOnAppInit {
  private readonly steps = (inject(ProjectMigrator, { optional: true }) ?? []).toSorted(
    (a, b) => a.toVersion - b.toVersion,
  );
  private readonly loader = inject(ServiceLoader);
  private readonly versionApi = inject(VersionApi);
  private readonly logger = inject(Logger);

  async onAppInit(): Promise<void> {
    const latest = this.steps.at(-1)?.toVersion ?? -Infinity;
    if (latest >= PROJECT_MODEL_VERSION) return;
    throw new Error(
      `missing project model migrators, current version ${PROJECT_MODEL_VERSION}, latest migrator ${latest}`,
    );
  }

  /** Yields how far it is and never changes the given project. */
  async *migrate(project: ProjectModel): Migration {
    const { id: projectId } = project;
    try {
      const outdated = this.findReasonToRefuse(project);
      if (outdated) return { type: ERROR, error: outdated, projectId };
      this.logger.info(this, 'starting project migration for project', projectId);
      const result = yield* this.runSteps(project);
      if (result.type === SUCCESS) {
        this.logger.info(this, 'finished migration for project', projectId);
      }
      return result;
    } catch (failure) {
      this.logger.error(this, 'error while migrating project', projectId, failure);
      return { type: ERROR, error: new Error('error while migrating project'), projectId };
    }
  }

  private async *runSteps(project: ProjectModel): Migration {
    const steps = this.steps.filter(({ toVersion }) => toVersion > project.modelVersion);
    this.logger.debug(this, `found ${steps.length} project-migrators to run`);
    if (steps.length === 0) return { type: SUCCESS, project };
    // This way of copying keeps the marks of cloud projects and their photos.
    let current = cloneDeep<object>(project) as VersionedProjectModel;
    for (const [index, { toVersion, load }] of steps.entries()) {
      const migrator = await this.loader.load(load);
      this.logger.debug(this, 'running migrator to version', toVersion);
      const result = await migrator.applyMigration(current);
      if (result.type !== SUCCESS) {
        this.logger.warn(this, 'migration to version', toVersion, 'failed with', result.type);
        return result;
      }
      current = result.project;
      yield progressOf(index + 1, steps.length).percent;
    }
    return { type: SUCCESS, project: current as unknown as ProjectModel };
  }

  private findReasonToRefuse({
    modelVersion,
    clientVersion,
  }: ProjectModel): ClientOutdatedError | undefined {
    if (modelVersion > PROJECT_MODEL_VERSION) {
      this.logger.info(this, 'client is too old to open project, aborting migration');
      return new ClientOutdatedError(
        `Client outdated (requiredModelVersion: ${modelVersion}, currentModelVersion: ${PROJECT_MODEL_VERSION}`,
      );
    }
    const { appVersion } = this.versionApi;
    if (!clientVersion || appVersion.compareToMajorMinor(new AppVersion(clientVersion)) >= 0) {
      return undefined;
    }
    this.logger.info(this, 'Client is too old to open this project, aborting migration');
    return new ClientOutdatedError(
      `Client outdated (requiredAppVersion: ${clientVersion}, currentAppVersion: ${appVersion}`,
    );
  }
}
