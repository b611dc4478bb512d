import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { DASHBOARD_TAB_LINKS, RouteNames } from '@/core/routes';
import { designerRouteOf } from '@/model/designer-routes';
import type { ProjectModel } from '@/model/project/stored-project';
import {
  type OpenProjectResult,
  ProjectActionCanceledError,
} from '@/projects/contracts/open-project-result';
import type { SavedProjectPreview } from '@/projects/contracts/saved-project-preview';
import {
  ProjectOpenService,
  unwrapOpenProjectResult,
} from '@/projects/opening/project-open-service';
import { PlatformSupportsProjectOpenService } from '@/projects/saved-projects/platform-supports-project-open-service';
import { SavedProjectsList } from '@/projects/saved-projects/saved-projects-list';
import { ProjectCrudService } from '@/projects/saving/project-crud-service';
import { LogoWithName } from '@/ui/controls/labels/logo-with-name';
import { TabLinks } from '@/ui/controls/tabs/tab-links';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { ProjectOpenErrorDialog } from '@/ui/dialogs/project-error-dialogs';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplay } from '@/ui/display/is-display';
import { IconSidebar } from '@/ui/icons/design-icons';
import { NavbarActionV2 } from '@/ui/navigation/navbar-actions';
import { NavbarV2 } from '@/ui/navigation/navbar-v2';
import { SidebarPersistor } from '@/ui/navigation/sidebar-store';
import { PortalService } from '@/ui/portal/portal-service';

/** The page of the saved projects, from which their designers are entered. */
@Component({
  selector: 'lv-saved-projects',
  imports: [
    IconSidebar,
    IsDisplay,
    LogoWithName,
    NavbarActionV2,
    NavbarV2,
    SavedProjectsList,
    TabLinks,
    TakesLostFocus,
    TranslatePipe,
  ],
  templateUrl: './saved-projects.html',
  styleUrl: './saved-projects.css',
})
@NamedLogger('SavedProjectsComponent')
export class SavedProjectsComponent {
  private readonly router = inject(Router);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly portalService = inject(PortalService);
  private readonly projectCrudService = inject(ProjectCrudService);
  private readonly projectOpenService = inject(ProjectOpenService);
  private readonly platformSupportsProjectOpenService = inject(PlatformSupportsProjectOpenService);
  private readonly sidebarPersistor = inject(SidebarPersistor);

  protected readonly mobileTabLinks = DASHBOARD_TAB_LINKS;

  protected onSidebarOpen(): void {
    this.sidebarPersistor.openSidebar();
  }

  protected async onOpenProject(preview: SavedProjectPreview): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.OPEN_PROJECT, {
      projectType: preview.designerMode,
      isCloudProject: preview.expirationDate !== undefined,
    });
    if (!(await this.platformSupportsProjectOpenService.platformSupportsProject(preview))) return;
    await this.enterDesigner(preview.id, designerRouteOf);
  }

  protected async onChangeProjectFormat(projectId: string): Promise<void> {
    await this.enterDesigner(projectId, (project) => [
      ...designerRouteOf(project),
      RouteNames.ChangeFormat,
    ]);
  }

  protected async onGoToProducts(): Promise<void> {
    await this.router.navigateByUrl(DASHBOARD_TAB_LINKS[0].route);
  }

  private async enterDesigner(
    projectId: string,
    routeTo: (project: ProjectModel) => readonly string[],
  ): Promise<void> {
    await waitCovered(this.portalService, async () => {
      const project = unwrapOpenProjectResult(await this.openProject(projectId));
      if (project) await this.router.navigate([...routeTo(project)]);
    });
  }

  private async openProject(projectId: string): Promise<OpenProjectResult> {
    const result = await this.projectCrudService.readProject(projectId);
    if (result.type === 'ok') {
      return result.value.type === 'cancel'
        ? result
        : this.projectOpenService.openProject(result.value.projectModel, false);
    }
    // Whoever has stopped it, or was told why, needs no message.
    if (!(result.err instanceof ProjectActionCanceledError)) {
      await this.portalService.openDialog(ProjectOpenErrorDialog);
    }
    return result;
  }
}
