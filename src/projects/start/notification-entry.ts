import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { type EntryPoint, EntryPointType } from '@/core/platform-services/redirect-to-screen-api';
import { RouteNames } from '@/core/routes';
import { designerRouteOf } from '@/model/designer-routes';
import type { ProjectModel } from '@/model/project/stored-project';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import { OpenProjectHolder } from '../current-project/open-project-holder';
import { FORWARD_TO } from '../current-project/project-reentry-service';
import { ProjectOpenService, unwrapOpenProjectResult } from '../opening/project-open-service';
import { ProjectCrudService } from '../saving/project-crud-service';

/** Leads from the notification of an upload back into its project, where the upload goes on. */
@Injectable({ providedIn: 'root' })
@NamedLogger('NotificationEntry')
export class NotificationEntry {
  private readonly holder = inject(OpenProjectHolder);
  private readonly autosavePersistenceApi = inject(AutosavePersistenceApi);
  private readonly projectCrudService = inject(ProjectCrudService);
  private readonly projectOpenService = inject(ProjectOpenService);
  private readonly portalService = inject(PortalService);
  private readonly router = inject(Router);
  private readonly logger = inject(Logger);

  async open({ type, projectId, purpose }: EntryPoint): Promise<boolean> {
    if (type !== EntryPointType.IMAGE_UPLOAD) {
      this.logger.error(this, 'cannot handle entry point of type', type);
      return false;
    }
    const route = this.routeOfOpenProject(projectId) ?? (await this.openClosedProject(projectId));
    if (!route) return false;
    return this.router.navigate(route, { queryParams: { [FORWARD_TO]: purpose } });
  }

  private routeOfOpenProject(projectId: string): string[] | undefined {
    const { record } = this.holder;
    if (record?.projectId !== projectId) return undefined;
    const designerMode = record.kind === 'page-based' ? 'MANUAL' : 'AUTOMATIC';
    return designerRouteOf({ designerMode, type: record.kind });
  }

  private async openClosedProject(projectId: string): Promise<string[] | undefined> {
    // What is open has to be left first, with all its questions, for it shares stores.
    if (this.holder.record && !(await this.router.navigate([RouteNames.Dashboard]))) {
      return undefined;
    }
    const project = await waitCovered(
      this.portalService,
      async () => (await this.openAutosave(projectId)) ?? (await this.openSavedProject(projectId)),
    );
    return project && designerRouteOf(project);
  }

  /** Another project's autosave is not even brought up to date. */
  private async openAutosave(projectId: string): Promise<ProjectModel | undefined> {
    const stored = (await this.autosavePersistenceApi.getAutosave()).unwrapOr(undefined);
    if (stored?.id !== projectId) return undefined;
    const result = await this.autosavePersistenceApi.getAutosaveAndApplyMigrations();
    const autosave = result.unwrapOr(undefined);
    if (!autosave) return undefined;
    return unwrapOpenProjectResult(
      await this.projectOpenService.openProject(autosave, true),
      'failed to open autosave',
    );
  }

  private async openSavedProject(projectId: string): Promise<ProjectModel | undefined> {
    if (!(await this.projectCrudService.hasExistingSave(projectId, true))) {
      this.logger.error(this, 'failed to read project', projectId);
      return undefined;
    }
    const saved = unwrapOpenProjectResult(
      await this.projectCrudService.readProject(projectId),
      `failed to read project ${projectId}`,
    );
    return (
      saved && unwrapOpenProjectResult(await this.projectOpenService.openProject(saved, false))
    );
  }
}
