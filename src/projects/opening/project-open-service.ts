import { inject, Injectable } from '@angular/core';
import { toError } from '@/core/errors';
import { createNamedLogger, Logger, NamedLogger } from '@/core/logger/logger';
import { err, ok } from '@/core/result';
import { isChangedByOpening } from '@/model/project/changed-by-opening';
import type { ProjectModel } from '@/model/project/stored-project';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import { ProjectOpenErrorDialog } from '@/ui/dialogs/project-error-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { UnfinishedOrders } from '../checkout/unfinished-orders';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import type { OpenProjectResult } from '../contracts/open-project-result';
import { AutosaveOpenPermission } from '../contracts/pre-autosave-open-handler';
import { PROJECT_OPEN_HANDLER } from '../contracts/project-open-handler';
import { ServiceLoader } from '../entries/service-loader';
import { isMarkedAsSaved } from '../saving/saved-content';
import { PreAutosaveOpenService } from './pre-autosave-open-service';
import { withValidColors } from './stored-colors';

/** Hands a stored project to the designer that shows it. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ProjectOpenService')
export class ProjectOpenService {
  private readonly entries = inject(PROJECT_OPEN_HANDLER, { optional: true }) ?? [];
  private readonly loader = inject(ServiceLoader);
  private readonly preAutosaveOpenService = inject(PreAutosaveOpenService);
  private readonly autosavePersistenceApi = inject(AutosavePersistenceApi);
  private readonly unfinishedOrders = inject(UnfinishedOrders);
  private readonly portalService = inject(PortalService);
  private readonly logger = inject(Logger);

  async openProject(stored: ProjectModel, fromAutosave: boolean): Promise<OpenProjectResult> {
    const project = withValidColors(stored);
    if (fromAutosave && !(await this.mayOpenAutosave(project))) {
      return err(new Error('autosave could not be opened'));
    }
    try {
      if (!fromAutosave) await this.beginAnew(project);
      const outcome = await this.fillDesigner(project, fromAutosave);
      return outcome === DialogOutcome.Cancel
        ? ok({ type: 'cancel' })
        : ok({ type: 'success', projectModel: project });
    } catch (error) {
      this.logger.error(this, 'failed to open project', error);
      await this.portalService.openDialog(ProjectOpenErrorDialog);
      return err(toError(error));
    }
  }

  /** Else the first change would replace autosaved work, and be ordered by the next start. */
  private async beginAnew({ id }: ProjectModel): Promise<void> {
    await this.autosavePersistenceApi.moveToSavedProjects(id);
    await this.unfinishedOrders.rest(id);
  }

  /** Work that its storage place has disowned is kept on the device. */
  private async mayOpenAutosave(project: ProjectModel): Promise<boolean> {
    const permission = await this.preAutosaveOpenService.canOpen(project);
    if (permission === AutosaveOpenPermission.Refused) {
      await this.autosavePersistenceApi.moveToSavedProjects(project.id);
    }
    return permission === AutosaveOpenPermission.Granted;
  }

  private async fillDesigner(project: ProjectModel, fromAutosave: boolean): Promise<DialogOutcome> {
    const handler = await this.loader.loadFor(
      this.entries,
      project,
      `No project open handler found for ${project.designerMode} ${project.type}`,
    );
    const isUnsaved = fromAutosave && !isMarkedAsSaved(project);
    return handler.openProject(project, isUnsaved || isChangedByOpening(project));
  }
}

const logger = createNamedLogger('project-open');

/** The opened project; a failure is logged, as the customer has already been told. */
export function unwrapOpenProjectResult(
  result: OpenProjectResult,
  message = 'failed to unwrap OpenProjectResult',
): ProjectModel | undefined {
  if (result.type === 'err') {
    logger.error(message, result.err);
    return undefined;
  }
  return result.value.type === 'success' ? result.value.projectModel : undefined;
}
