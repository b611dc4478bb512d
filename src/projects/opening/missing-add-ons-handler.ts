import { inject, Injectable } from '@angular/core';
import {
  type MissingProductCheckResult,
  MissingProductHandlerAction,
  type OpenProjectMissingProductHandler,
} from '@/model/missing-product-handler';
import { toAddOnReference } from '@/model/project/project';
import { isPageBasedCapableModel } from '@/model/project/project-guards';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { AddOnNotAvailableAnymoreDialogComponent } from './add-on-not-available-anymore-dialog';

/** Takes add-ons out of a project that are not offered any more, if its customer agrees. */
@Injectable({ providedIn: 'root' })
export class MissingAddOnsHandler implements OpenProjectMissingProductHandler {
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly portalService = inject(PortalService);

  async checkForMissingProducts(project: ProjectModel): Promise<MissingProductCheckResult> {
    const { selectedAddOns } = project;
    const unavailable =
      this.productAddOnOptionsQuery.unavailableAddOnOptionsOfSelectedAddOns(selectedAddOns);
    if (unavailable.length === 0) {
      return { action: MissingProductHandlerAction.None, modifiedProject: project };
    }
    const answer = await this.portalService.openDialog(
      AddOnNotAvailableAnymoreDialogComponent,
      unavailable,
    );
    return answer === DialogResult.Cancel
      ? { action: MissingProductHandlerAction.CancelProjectOpen }
      : {
          action: MissingProductHandlerAction.SaveChanges,
          modifiedProject: await this.withoutUnavailableAddOns(project),
        };
  }

  private async withoutUnavailableAddOns(project: ProjectModel): Promise<ProjectModel> {
    const query = this.productAddOnOptionsQuery;
    const kept = query.availableAddOnOptionsOfSelectedAddOns(project.selectedAddOns);
    const selectedAddOns = kept.map(toAddOnReference);
    if (!isPageBasedCapableModel(project)) return { ...project, selectedAddOns };
    const product = await this.productDataRepository.getProduct(project.productKey);
    const keptTypes = new Set(kept.map(({ productKey }) => query.getTypeOf(product, productKey)));
    const pageResources = project.pageResources.map((resource) => ({
      ...resource,
      addOns: resource.addOns.filter(({ type }) => keptTypes.has(type)),
    }));
    return { ...project, selectedAddOns, pageResources };
  }
}
