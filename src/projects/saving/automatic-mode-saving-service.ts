import { inject, Injectable } from '@angular/core';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { filterNotNullValue, mapValue } from '@/core/state/value-observable';
import { assertDefined } from '@/core/util/assertions';
import { hasContent, markAsTempCloudProject } from '@/model/project/cloud-marks';
import type { ProjectModel } from '@/model/project/stored-project';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { ProjectQuery } from '../contracts/project-query';
import type { ProjectSaveResult } from '../contracts/storage-place';
import { OpenProjectHolder } from '../current-project/open-project-holder';
import { ProjectCrudService } from './project-crud-service';

/** What the menus of the automatic designers offer. The customer is told what fails. */
@Injectable({ providedIn: 'root' })
export class AutomaticModeSavingService {
  private readonly openProjectHolder = inject(OpenProjectHolder);
  private readonly projectCrudService = inject(ProjectCrudService);
  private readonly portalService = inject(PortalService);

  readonly isLocalSaveAvailable = !inject(PlatformInformationService).isWeb();
  readonly defaultWillSaveAsCloudProject$ = inject(ProjectQuery).project$.pipe(
    filterNotNullValue(),
    mapValue((project) => !this.isLocalSaveAvailable || hasContent(project)),
  );

  /** Where the project belongs. */
  handleDefaultSave(): Promise<ProjectSaveResult> {
    return this.save((project) => this.projectCrudService.saveProject(project));
  }

  handleSaveAsLocal(): Promise<ProjectSaveResult> {
    return this.save((project) => this.projectCrudService.saveAsLocalProject(project));
  }

  handleCloudSave(): Promise<ProjectSaveResult> {
    return this.save((project) =>
      this.projectCrudService.saveProject(
        markAsTempCloudProject({ ...project, contentVersion: 0 }),
      ),
    );
  }

  private save(
    store: (project: ProjectModel) => Promise<ProjectSaveResult>,
  ): Promise<ProjectSaveResult> {
    const { current } = this.openProjectHolder;
    assertDefined(current, 'There is no open project to save');
    return waitCovered(this.portalService, async () => store(await current.toStored()));
  }
}
