import { inject, Injectable } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { ExtendCloudProjectExpirationDialogComponent } from '../cloud/extend-cloud-project-expiration-dialog';
import type { SavedProjectPreview } from '../contracts/saved-project-preview';
import { ProjectCrudService } from '../saving/project-crud-service';
import { DeleteCloudProjectDialog, DeleteProjectDialog } from './delete-project-dialog';
import type { ProjectAction } from './project-actions';
import { RenameProjectDialog } from './rename-project-dialog';
import type { ChosenProjectAction } from './saved-projects-cards';

interface ListAction extends ChosenProjectAction {
  readonly action: Exclude<ProjectAction, 'open' | 'changeFormat'>;
}

/** What is done with a saved project without leaving its list. */
@Injectable({ providedIn: 'root' })
@NamedLogger('SavedProjectsComponent')
export class SavedProjectActions {
  private readonly projectCrudService = inject(ProjectCrudService);
  private readonly portalService = inject(PortalService);
  private readonly logger = inject(Logger);

  /** `begin` is called once the customer cannot step back any more. */
  async perform(chosen: ListAction, begin: () => void): Promise<void> {
    const { action, preview } = chosen;
    switch (action) {
      case 'delete':
        return this.deleteProject(preview, begin);
      case 'rename':
        return this.renameProject(chosen, begin);
      case 'duplicate':
        begin();
        return this.wait(() => this.projectCrudService.duplicateProject(preview.id));
      case 'extend':
        begin();
        return this.extendExpiration(preview);
    }
  }

  private async deleteProject(
    { id, expirationDate }: SavedProjectPreview,
    begin: () => void,
  ): Promise<void> {
    const dialog = expirationDate ? DeleteCloudProjectDialog : DeleteProjectDialog;
    const answer = await this.portalService.openDialog(dialog);
    if (answer === DialogResult.Cancel) return;
    begin();
    await this.wait(() => this.projectCrudService.deleteProject(id));
  }

  private async renameProject(
    { preview: { id, name }, savedProjectNames }: ListAction,
    begin: () => void,
  ): Promise<void> {
    this.logger.info(this, 'opening project rename dialog for', id);
    const newName = await this.portalService.openDialog(RenameProjectDialog, {
      name,
      savedProjectNames,
    });
    if (newName === undefined) return this.logger.info(this, 'closing rename dialog');
    begin();
    await this.wait(() => this.projectCrudService.renameProject(id, newName));
  }

  private async extendExpiration(preview: SavedProjectPreview): Promise<void> {
    await this.portalService.openDialog(ExtendCloudProjectExpirationDialogComponent, {
      projectId: preview.id,
      projectName: preview.name,
      projectExpirationDate: preview.expirationDate,
      projectType: preview.designerMode,
    });
  }

  private wait(waitFor: () => Promise<void>): Promise<void> {
    return waitCovered(this.portalService, waitFor, { canBeLeft: true });
  }
}
