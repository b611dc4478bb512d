import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { DialogResult } from '@/core/enums';
import { hasContent } from '@/core/project-model/cloud-marks';
import { ProductAvailability } from '@/core/project-model/product';
import type { ProjectModel } from '@/core/project-model/stored-project';
import { designerRouteOf } from '@/core/routes';
import {
  ContinueAutosavedProjectDialog,
  type ContinueAutosavedProjectInput,
} from '@/ui/dialogs/continue-autosaved-project-dialog';
import {
  AutosavedProjectMissingProductDialog,
  AutosavedProjectTemporarilyUnavailableProductDialog,
} from '@/ui/dialogs/autosaved-product-dialogs';
import { PortalService } from '@/ui/portal/portal-service';

/** What has to be known to offer the last session's work again; bound by the area of projects. */
export abstract class AutosavedProjectAccess {
  abstract hasAutosave(): Promise<boolean>;
  /** As it was stored; nothing when it cannot be read. */
  abstract getAutosave(): Promise<ProjectModel | undefined>;
  /** Brought to the present form; nothing when that fails or the customer stops it. */
  abstract getAutosaveAndApplyMigrations(): Promise<ProjectModel | undefined>;
  abstract deleteAutosave(): Promise<void>;
  abstract getProductAvailability(productKey: string): ProductAvailability;
  abstract getProductName(productKey: string): string;
  abstract getPreviewImage(
    project: ProjectModel,
  ): Promise<ContinueAutosavedProjectInput['previewImage']>;
  /** Answers nothing when the opening was cancelled or failed. */
  abstract openProject(autosave: ProjectModel): Promise<ProjectModel | undefined>;
}

/** Where a start leads when something waits to be continued. */
@Injectable({ providedIn: 'root' })
export class AppEntryPointService {
  private readonly access = inject(AutosavedProjectAccess, { optional: true });
  private readonly portalService = inject(PortalService);
  private readonly router = inject(Router);

  /** Answers false when there is nothing to go on with. */
  async tryNavigateByEntryPoint(): Promise<boolean> {
    const project = await this.checkAutosave();
    return project !== undefined && this.router.navigate(designerRouteOf(project));
  }

  /** Answers the autosaved project if the customer has gone on with it. */
  async checkAutosave(): Promise<ProjectModel | undefined> {
    const { access } = this;
    if (!access || !(await access.hasAutosave())) return undefined;
    const autosave = await access.getAutosave();
    if (!autosave) return undefined;
    switch (access.getProductAvailability(autosave.productKey)) {
      case ProductAvailability.AVAILABLE:
        return this.showContinueWithAutosavedProjectDialog(access);
      case ProductAvailability.TEMPORARILY_NOT_AVAILABLE:
        // The work is kept: it can go on when the product is back.
        await this.portalService.openDialog(AutosavedProjectTemporarilyUnavailableProductDialog);
        return undefined;
      case ProductAvailability.PERMANENTLY_NOT_AVAILABLE:
        await this.portalService.openDialog(AutosavedProjectMissingProductDialog);
        await access.deleteAutosave();
        return undefined;
    }
  }

  private async showContinueWithAutosavedProjectDialog(
    access: AutosavedProjectAccess,
  ): Promise<ProjectModel | undefined> {
    const project = await access.getAutosaveAndApplyMigrations();
    if (!project) return undefined;
    const answer = await this.portalService.openDialog(ContinueAutosavedProjectDialog, {
      projectName: project.name,
      productDisplayInfo: access.getProductName(project.productKey),
      lastModifiedDate: project.lastModifiedDate,
      isManualMode: project.designerMode === 'MANUAL',
      isCloudProject: hasContent(project),
      previewImage: await access.getPreviewImage(project),
    });
    if (answer === DialogResult.Confirm) return access.openProject(project);
    await access.deleteAutosave();
    return undefined;
  }
}
