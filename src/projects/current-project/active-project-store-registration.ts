import { inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { assertDefined } from '@/core/util/assertions';
import type { FrontendProject } from '@/model/project/project';
import type { StoredProjectType } from '@/model/project/project-kinds';
import type { ProjectModel } from '@/model/project/stored-project';
import type { OpenProject } from '../contracts/open-project';
import type { ProjectQuery } from '../contracts/project-query';
import type { ProjectSaveResult } from '../contracts/storage-place';
import { ProjectToBackendMapperService } from '../mapping/project-to-backend-mapper-service';
import { ProjectCrudService } from '../saving/project-crud-service';
import { withSavedContent } from '../saving/saved-content';
import { ActiveProjectQueryBridge } from './active-project-query-bridge';
import { OpenProjectSession } from './open-project-session';

/**
 * Connects an automatic designer with all that happens to open projects. Each designer has one of
 * these and calls `setProjectStore` when its route is activated.
 */
export abstract class ActiveProjectStoreRegistration implements OpenProject {
  private readonly projectQueryBridge = inject(ActiveProjectQueryBridge);
  private readonly projectToBackendMapperService = inject(ProjectToBackendMapperService);
  private readonly projectCrudService = inject(ProjectCrudService);
  private readonly session = inject(OpenProjectSession);

  abstract readonly kind: StoredProjectType;
  protected abstract readonly projectQuery: ProjectQuery;

  setProjectStore(): void {
    this.projectQueryBridge.setActiveProjectStoreQuery(this.projectQuery);
    this.session.enter(this);
  }

  get changes$(): Observable<unknown> {
    return this.projectQuery.project$.asObservable();
  }

  projectId(): string | undefined {
    return this.projectQuery.project$.value?.id;
  }

  isDirty(): boolean {
    return this.projectQuery.hasUnsavedChanges$.value === true;
  }

  async toStored(): Promise<ProjectModel> {
    const project = this.projectToStore();
    assertDefined(project);
    const content = this.contentToSave();
    const stored = await this.projectToBackendMapperService.mapFrontendToBackendModel(project);
    return withSavedContent(stored, content);
  }

  async save(): Promise<ProjectSaveResult> {
    return this.projectCrudService.saveProject(await this.toStored());
  }

  /** For designers whose screens commit late or calculate long. */
  async whenIdle(): Promise<void> {}

  /** What later changes are found by, as the designer's `PostSaveEventHandler` expects it. */
  protected abstract contentToSave(): unknown;

  /** For designers whose project is not always complete in its stores. */
  protected projectToStore(): FrontendProject | undefined {
    return this.projectQuery.project$.value;
  }
}
