import { inject, Injectable } from '@angular/core';
import {
  type MissingProductCheckResult,
  MissingProductHandlerAction,
  type OpenProjectMissingProductHandler,
} from '@/model/missing-product-handler';
import type { ProjectModel } from '@/model/project/stored-project';
import { DesignerMissingDialog } from '@/ui/dialogs/project-error-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { PROJECT_OPEN_HANDLER } from '../contracts/project-open-handler';

/** Refuses projects that no designer can show. */
@Injectable({ providedIn: 'root' })
export class MissingDesignerHandler implements OpenProjectMissingProductHandler {
  private readonly entries = inject(PROJECT_OPEN_HANDLER, { optional: true }) ?? [];
  private readonly portalService = inject(PortalService);

  async checkForMissingProducts(project: ProjectModel): Promise<MissingProductCheckResult> {
    if (this.entries.some((entry) => entry.supports(project))) {
      return { action: MissingProductHandlerAction.None, modifiedProject: project };
    }
    await this.portalService.openDialog(DesignerMissingDialog);
    return { action: MissingProductHandlerAction.CancelProjectOpen };
  }
}
