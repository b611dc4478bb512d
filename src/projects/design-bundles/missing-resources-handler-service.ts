import { inject, Injectable } from '@angular/core';
import {
  type MissingProductCheckResult,
  MissingProductHandlerAction,
  type OpenProjectMissingProductHandler,
} from '@/model/missing-product-handler';
import { markAsChangedByOpening } from '@/model/project/changed-by-opening';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import {
  bundleRelevantPartsOf,
  referencedBundleIdsOf,
} from '@/resources/on-demand/project-on-demand-file-version-query';
import { NativeMissingOnDemandResourcesUpdateService } from './missing-resources-update-service';
import { HardDeleteAction, ProjectHardDeleteService } from './project-hard-delete-service';

/** Has the designs of a project on the device before it is opened, as far as they still exist. */
@Injectable({ providedIn: 'root' })
export class NativeMissingOnDemandResourcesHandlerService implements OpenProjectMissingProductHandler {
  private readonly updateService = inject(NativeMissingOnDemandResourcesUpdateService);
  private readonly projectHardDeleteService = inject(ProjectHardDeleteService);
  private readonly productDataRepository = inject(ProductDataRepository);

  async checkForMissingProducts(project: ProjectModel): Promise<MissingProductCheckResult> {
    const parts = bundleRelevantPartsOf(project);
    if (referencedBundleIdsOf(parts).length === 0) {
      const modifiedProject = { ...project, fileVersions: {} };
      return { action: MissingProductHandlerAction.None, modifiedProject };
    }
    const design = { parts, recordedVersions: project.fileVersions };
    const isUpToDate = await this.updateService.bringUpToDate(design, {
      cancelLabelKey: 'PROJECTS.DIALOG.CLOSE',
      keepsWithdrawnBundles: false,
    });
    return isUpToDate
      ? this.removeWithdrawnDesigns(project)
      : { action: MissingProductHandlerAction.CancelProjectOpen };
  }

  private async removeWithdrawnDesigns(project: ProjectModel): Promise<MissingProductCheckResult> {
    const product = await this.productDataRepository.getProduct(project.productKey);
    const result = await this.projectHardDeleteService.hardDeleteOffline(project, product);
    if (result.action === HardDeleteAction.Cancel) {
      return { action: MissingProductHandlerAction.CancelProjectOpen };
    }
    const modifiedProject =
      result.action === HardDeleteAction.ResourcesDeleted
        ? markAsChangedByOpening(result.modifiedProject)
        : result.modifiedProject;
    return { action: MissingProductHandlerAction.None, modifiedProject };
  }
}
