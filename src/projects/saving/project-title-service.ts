import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { PortalService } from '@/ui/portal/portal-service';
import { CLOUD_SAVED_PROJECTS_LIST_QUERY } from '../contracts/saved-projects-list';
import { ProjectTitleDialogComponent } from './project-title-dialog';

/** Settles the name under which a project is stored. */
@Injectable({ providedIn: 'root' })
export class ProjectTitleService {
  private readonly translateService = inject(TranslateService);
  private readonly portalService = inject(PortalService);
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly cloudProjects = inject(CLOUD_SAVED_PROJECTS_LIST_QUERY, { optional: true });

  /** Answers nothing when the customer has stepped back. */
  async requestFirstProjectName(
    name: string,
    forceDialog: boolean,
    isCloud: boolean,
  ): Promise<string | undefined> {
    const title = name || String(this.translateService.instant('COMMON.DEFAULT_SAVE_FILENAME'));
    if (this.platformInformationService.isDesktopNative() && !isCloud) return title;
    if (name && !forceDialog) return name;
    const isCloudSave = isCloud || this.platformInformationService.isWeb();
    const savedProjectNames = isCloudSave ? this.cloudProjectNames() : [];
    return this.portalService.openDialog(ProjectTitleDialogComponent, {
      title,
      isCloudSave,
      savedProjectNames,
    });
  }

  private cloudProjectNames(): string[] {
    return this.cloudProjects?.savedProjects$.value?.map(({ name }) => name) ?? [];
  }
}
