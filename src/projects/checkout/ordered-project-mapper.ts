import { inject, Injectable } from '@angular/core';
import {
  isAutomaticModeProject,
  isBookOrCalendarModel,
  isBookProjectModel,
} from '@/core/project-model/project-guards';
import type { ProjectModel } from '@/core/project-model/stored-project';
import { AddOnType, ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { ResourcesToUploadService } from '../mapping/resources-to-upload-service';

/** Takes out of a project what nobody will print, and what would be paid for nothing. */
@Injectable({ providedIn: 'root' })
export class OrderedProjectMapper {
  private readonly resourcesToUploadService = inject(ResourcesToUploadService);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);

  async toOrder(project: ProjectModel): Promise<ProjectModel> {
    const printed = await this.resourcesToUploadService.removeDeselectedResources(project);
    const named = { ...printed, name: bookTitleOf(printed) || printed.name };
    return lacksTitle(named) ? this.withoutRaisedPrint(named) : named;
  }

  /** There is nothing to raise but the title. */
  private withoutRaisedPrint(project: ProjectModel): ProjectModel {
    const product = this.productMetadataRepository.getProductMetadata(project.productKey);
    const selectedAddOns = this.productAddOnOptionsQuery.addOnsExcluding(
      product,
      project.selectedAddOns,
      AddOnType.RaisedPrintAddOn,
    );
    return { ...project, selectedAddOns };
  }
}

/** In the cart a book is called as on its cover; its project keeps the name it was first given. */
function bookTitleOf(project: ProjectModel): string | undefined {
  const isBook = isAutomaticModeProject(project) && isBookProjectModel(project);
  return isBook ? project.layoutSettings.title : undefined;
}

function lacksTitle(project: ProjectModel): boolean {
  return (
    isAutomaticModeProject(project) &&
    isBookOrCalendarModel(project) &&
    !project.layoutSettings.title
  );
}
