import { inject, Injectable } from '@angular/core';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProjectSaveErrorDialog } from '@/ui/dialogs/project-error-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { CartResumption } from '../../checkout/cart-resumption';
import { UnfinishedOrders } from '../../checkout/unfinished-orders';
import type { ProjectReentryHandler } from '../../contracts/project-reentry-handler';
import { ProjectSaveStatus } from '../../contracts/storage-place';
import { ProjectCrudService } from '../../saving/project-crud-service';
import { CloudProjectSaveHandler } from './cloud-project-save-handler';

/** Finishes a save whose upload was interrupted, and the order for which it was made. */
@Injectable({ providedIn: 'root' })
export class CloudSaveResumption implements ProjectReentryHandler {
  private readonly saveHandler = inject(CloudProjectSaveHandler);
  private readonly projectCrudService = inject(ProjectCrudService);
  private readonly unfinishedOrders = inject(UnfinishedOrders);
  private readonly cartResumption = inject(CartResumption);
  private readonly portalService = inject(PortalService);

  async resume(project: ProjectModel): Promise<void> {
    const isOrdered = await this.unfinishedOrders.isUnderWay(project.id);
    const result = await this.saveHandler.resumeSaveProject(project);
    if (result.type === 'ok') await this.projectCrudService.finishSave(project, result);
    else await this.portalService.openDialog(ProjectSaveErrorDialog);
    const isSaved = result.type === 'ok' && result.value.status === ProjectSaveStatus.Saved;
    if (isOrdered && isSaved) await this.cartResumption.resume(result.value.savedProject);
    else await this.unfinishedOrders.rest(project.id);
  }
}
