import { inject, Injectable } from '@angular/core';
import type { FrontendProject } from '@/model/project/project';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { PageScreenshotFactory, type ProjectPages } from '@/rendering/pages/page-screenshots';
import type {
  PreviewImage,
  ShoppingCartPreviewHandler,
} from '../contracts/shopping-cart-preview-handler';
import { ProjectToFrontendMapperService } from '../mapping/project-to-frontend-mapper-service';
import { inRaisedPrint } from './raised-titles';

/** Shows a book or a calendar in the cart by its whole cover. */
@Injectable({ providedIn: 'root' })
export class PagedProjectCartPicture implements ShoppingCartPreviewHandler {
  private readonly projectToFrontendMapperService = inject(ProjectToFrontendMapperService);
  private readonly pageScreenshotFactory = inject(PageScreenshotFactory);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly addOnOptionsQuery = inject(ProductAddOnOptionsQuery);

  async getPreviewImage(stored: ProjectModel): Promise<PreviewImage | undefined> {
    const { project } = await this.projectToFrontendMapperService.mapToFrontend(stored);
    if (!hasPages(project)) return undefined;
    const library = project.library.map(inRaisedPrint(await this.raisedPrintColorOf(project)));
    return this.pageScreenshotFactory.createScreenshot(0, { ...project, library });
  }

  private async raisedPrintColorOf({ productKey, selectedAddOns }: FrontendProject) {
    const loaded = await this.productDataRepository.getProductData(productKey);
    if (!loaded) return undefined;
    return this.addOnOptionsQuery.raisedPrintOptionOf(loaded.product, selectedAddOns)?.color;
  }
}

function hasPages(
  project: FrontendProject & Partial<ProjectPages>,
): project is FrontendProject & ProjectPages {
  return project.layout !== undefined && project.library !== undefined;
}
