import { inject, Injectable } from '@angular/core';
import type { FrontendProject } from '@/model/project/project';
import { ProjectSaveStatus } from '@/projects/contracts/storage-place';
import { ProjectToBackendMapperService } from '@/projects/mapping/project-to-backend-mapper-service';
import { ProjectCrudService } from '@/projects/saving/project-crud-service';
import { PortalService } from '@/ui/portal/portal-service';
import {
  type ManualModeInitializationAnswer,
  ManualModeInitializationDialogComponent,
} from './initialization-dialog';

/** Lets the customer keep a copy of a project that is about to leave the automatic mode. */
@Injectable({ providedIn: 'root' })
export class AutomaticModeBackup {
  private readonly portalService = inject(PortalService);
  private readonly automaticModeMapper = inject(ProjectToBackendMapperService);
  private readonly projectCrudService = inject(ProjectCrudService);

  /** Asks again for as long as a wanted copy is not there. */
  async handleAutomaticModeBackup(
    project: FrontendProject,
    initialSaveAutomaticModeProject = false,
  ): Promise<ManualModeInitializationAnswer> {
    const answer = await this.portalService.openDialog(ManualModeInitializationDialogComponent, {
      initialSaveAutomaticModeProject,
    });
    const wantsCopy = answer.type === 'confirmed' && answer.saveAutomaticModeProject;
    if (!wantsCopy || (await this.saveCopy(project))) return answer;
    return this.handleAutomaticModeBackup(project, true);
  }

  private async saveCopy(project: FrontendProject): Promise<boolean> {
    const stored = await this.automaticModeMapper.mapFrontendToBackendModel(project);
    const result = await this.projectCrudService.saveProjectCopy(stored);
    return result.type === 'ok' && result.value.status === ProjectSaveStatus.Saved;
  }
}
