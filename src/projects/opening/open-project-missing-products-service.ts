import { inject, Injectable, InjectionToken } from '@angular/core';
import {
  type MissingProductCheckResult,
  MissingProductHandlerAction,
  type OpenProjectMissingProductHandler as Check,
} from '@/model/missing-product-handler';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { MissingFeatureHandlerService } from '@/products/features/missing-feature-handler-service';
import { NativeMissingOnDemandResourcesHandlerService } from '../design-bundles/missing-resources-handler-service';
import { MissingAddOnsHandler } from './missing-add-ons-handler';
import { MissingDesignerHandler } from './missing-designer-handler';

const { CancelProjectOpen, None, SaveChanges } = MissingProductHandlerAction;

/** The checks in their order, each on what the one before has left of the project. */
const OpenProjectMissingProductHandler = new InjectionToken<readonly Check[]>(
  'OpenProjectMissingProductHandler',
  {
    providedIn: 'root',
    factory: () => [
      // First: nobody should download designs for a project that does not open.
      inject(MissingDesignerHandler),
      inject(NativeMissingOnDemandResourcesHandlerService),
      inject(MissingFeatureHandlerService),
      inject(MissingAddOnsHandler),
    ],
  },
);

/** Compares a project with what the catalogue and the device offer now. */
@Injectable({ providedIn: 'root' })
export class OpenProjectMissingProductsService {
  private readonly checks = inject(OpenProjectMissingProductHandler);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);

  async checkForMissingProducts(project: ProjectModel): Promise<MissingProductCheckResult> {
    const productDataVersion = this.productMetadataRepository.getProductDataVersion();
    let modifiedProject: ProjectModel = {
      ...project,
      productDataVersion: productDataVersion ?? project.productDataVersion,
    };
    let action: MissingProductHandlerAction.None | MissingProductHandlerAction.SaveChanges = None;
    for (const check of this.checks) {
      const result = await check.checkForMissingProducts(modifiedProject);
      if (result.action === CancelProjectOpen) return result;
      if (result.action === SaveChanges) action = SaveChanges;
      modifiedProject = result.modifiedProject;
    }
    return { action, modifiedProject };
  }
}
