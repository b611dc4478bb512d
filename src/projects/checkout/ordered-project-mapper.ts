import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  isAutomaticModeProject,
  isBookOrCalendarModel,
  isBookProjectModel,
  isPageBasedProjectModel,
  isPhotosProjectModel,
} from '@/model/project/project-guards';
import type { ProjectModel } from '@/model/project/stored-project';
import { AddOnType, ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { ResourcesToUploadService } from '../mapping/resources-to-upload-service';

/** Takes out of a project what nobody will print, and what would be paid for nothing. */
@Injectable({ providedIn: 'root' })
export class OrderedProjectMapper {
  private readonly resourcesToUploadService = inject(ResourcesToUploadService);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly translateService = inject(TranslateService);

  async toOrder(project: ProjectModel): Promise<ProjectModel> {
    const printed = await this.resourcesToUploadService.removeDeselectedResources(project);
    const name = bookTitleOf(printed) || printed.name || this.nameOfPrints(printed);
    const named = { ...printed, name };
    return hasRaisableText(named) ? named : this.withoutRaisedPrint(named);
  }

  /** Nobody gives an order of prints a name, but the cart calls everything by one. */
  private nameOfPrints(project: ProjectModel): string {
    if (!isPhotosProjectModel(project)) return '';
    return String(this.translateService.instant('SINGLE_PHOTOS_OVERVIEW.TITLE'));
  }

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

/** Without a title a book or calendar has nothing to raise; by hand each text says whether it is. */
function hasRaisableText(project: ProjectModel): boolean {
  if (isPageBasedProjectModel(project)) {
    return project.pageResources.some(({ addOns }) => addOns.length > 0);
  }
  return !isBookOrCalendarModel(project) || Boolean(project.layoutSettings.title);
}
