import { inject, Injectable } from '@angular/core';
import { OneAtATime } from '@/core/async/one-at-a-time';
import { toError } from '@/core/errors';
import { injectWhenCalled } from '@/core/inject-when-called';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { ProjectApi } from '@/core/platform-services/project-api';
import { err, ok, type Result } from '@/core/result';
import type { ProjectModel } from '@/model/project/stored-project';
import { NativeProjectCacheService } from '@/platform/projects/native-project-cache-service';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import { parseProjectFile, toProjectFile } from './project-file';

/** Keeps the autosave in a file of its own, beside the saved projects. */
@Injectable({ providedIn: 'root' })
@NamedLogger('NativeProjectPersistenceApi')
export class NativeProjectPersistenceApi extends AutosavePersistenceApi {
  private readonly projectApi = inject(ProjectApi);
  private readonly projectCacheService = inject(NativeProjectCacheService);
  private readonly logger = inject(Logger);
  private readonly abandonedProjects = injectWhenCalled(
    async () => (await import('./abandoned-projects')).AbandonedProjects,
  );
  private readonly projectModelUpdateService = injectWhenCalled(
    async () => (await import('../opening/project-model-update-service')).ProjectModelUpdateService,
  );
  /** An autosave that is still being written must not land after its deletion. */
  private readonly steps = new OneAtATime();
  /** Whose work the file holds, as soon as it was read or written once. */
  private ownerId: string | undefined;

  override async hasAutosave(): Promise<boolean> {
    return (await this.projectCacheService.getAutosaveReference()) !== undefined;
  }

  override async getAutosave(): Promise<Result<ProjectModel | undefined>> {
    try {
      return ok(await this.steps.run(() => this.read()));
    } catch (error) {
      this.logger.error(this, 'failed to get autosave', error);
      return err(toError(error));
    }
  }

  override async getAutosaveAndApplyMigrations(): Promise<Result<ProjectModel | undefined>> {
    this.logger.info(this, 'opening autosave');
    const autosave = (await this.getAutosave()).unwrapOr(undefined);
    if (!autosave) return ok(undefined);
    try {
      return await this.bringUpToDate(autosave);
    } catch (error) {
      this.logger.error(this, 'failed to bring the autosave up to date', error);
      return err(toError(error));
    }
  }

  override createAutosave(project: ProjectModel): Promise<void> {
    return this.steps.run(async () => {
      this.logger.info(this, 'creating autosave', project.id);
      if ((await this.findOwnerId()) !== project.id) await this.makeRoom();
      const fullPath = await this.projectApi.autosaveProject(toProjectFile(project));
      this.ownerId = project.id;
      await this.projectCacheService.setAutosaveReference({ id: project.id, fullPath });
    });
  }

  override async deleteAutosave(projectId: string): Promise<void> {
    try {
      await this.steps.run(async () => {
        if ((await this.findOwnerId()) === projectId) await this.clear();
      });
    } catch (error) {
      // It is offered once more, with work that is also kept elsewhere.
      this.logger.error(this, 'failed to delete autosave', projectId, error);
    }
  }

  override moveToSavedProjects(projectId: string): Promise<void> {
    return this.steps.run(async () => {
      if ((await this.findOwnerId()) === projectId) await this.makeRoom();
    });
  }

  private async bringUpToDate(autosave: ProjectModel): Promise<Result<ProjectModel>> {
    const updateService = await this.projectModelUpdateService();
    const changes = await updateService.applyProjectChanges(autosave);
    if (changes.type === 'err') return err(changes.err);
    if (changes.value.type === 'initial-project-handling-cancel') {
      return err(new Error('User cancel project handling'));
    }
    const { updatedProject, shouldSave } = changes.value;
    if (shouldSave) await this.createAutosave(updatedProject);
    return ok(updatedProject);
  }

  /** Work that is kept nowhere else goes among the saved projects. */
  private async makeRoom(): Promise<void> {
    const abandoned = await this.read();
    if (!abandoned) return;
    await (await this.abandonedProjects()).keep(abandoned);
    await this.clear();
  }

  private async clear(): Promise<void> {
    await this.projectCacheService.clearAutosaveReference();
    this.ownerId = undefined;
  }

  /** The id inside the file counts: the application can die before it has written the reference. */
  private async findOwnerId(): Promise<string | undefined> {
    return this.ownerId ?? (await this.read())?.id;
  }

  private async read(): Promise<ProjectModel | undefined> {
    const reference = await this.projectCacheService.getAutosaveReference();
    if (!reference || !(await this.projectApi.projectExists(reference))) return undefined;
    const text = await this.projectApi.readProject(reference);
    try {
      const project = parseProjectFile(text);
      this.ownerId = project.id;
      return project;
    } catch (error) {
      this.logger.error(this, 'the autosave is damaged', error);
      return undefined;
    }
  }
}
