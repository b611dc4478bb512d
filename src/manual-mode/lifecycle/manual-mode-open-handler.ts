import { inject, Injectable } from '@angular/core';
import { ProjectOpenException } from '@/core/errors';
import { resetProjectState } from '@/core/state/memories';
import { transaction } from '@/core/state/transaction';
import { isPagedProduct } from '@/model/project/product';
import { isManualModeProject, isPageBasedProjectModel } from '@/model/project/project-guards';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import type { ProjectOpenHandler } from '@/projects/contracts/project-open-handler';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import { mergeDuplicatePhotos } from '../document/mapping/project-gallery';
import {
  ManualModeInitializationActions,
  withMetadata,
} from './manual-mode-initialization-actions';

/** Opens a project that is designed by hand. */
@Injectable({ providedIn: 'root' })
export class ManualModeOpenHandler implements ProjectOpenHandler {
  private readonly fontMetadataQuery = inject(FontMetadataQuery);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly initializationActions = inject(ManualModeInitializationActions);

  async openProject(project: ProjectModel, fromAutosave: boolean): Promise<DialogOutcome> {
    if (!isPageBasedProjectModel(project) || !isManualModeProject(project)) {
      throw new ProjectOpenException('Project is not supported by project open handler!');
    }
    await this.fontMetadataQuery.waitForLoadingToFinish();
    const product = await this.productDataRepository.getProduct(project.productKey);
    if (!isPagedProduct(product)) {
      throw new ProjectOpenException(`Cannot use product of type ${product.type} in manual mode.`);
    }
    const merged = mergeDuplicatePhotos(project);
    const prepared = await this.initializationActions.prepare(merged, product);
    if (!prepared) return DialogOutcome.Cancel;
    transaction(() => {
      resetProjectState();
      this.initializationActions.fillStores(
        // An autosave tells when it was written, but not when the project was saved.
        fromAutosave ? withMetadata(prepared, { lastSavedDate: undefined }) : prepared,
        fromAutosave,
      );
    });
    return DialogOutcome.Success;
  }
}
