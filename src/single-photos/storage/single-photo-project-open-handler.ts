import { inject, Injectable } from '@angular/core';
import { resetProjectState } from '@/core/state/memories';
import { transaction } from '@/core/state/transaction';
import { assertDefined } from '@/core/util/assertions';
import { isMonochromeResourceWarning } from '@/model/project-warnings';
import { restoredFromAutosave } from '@/model/project/project';
import type { ProjectModel } from '@/model/project/stored-project';
import { RuntimeImageErrorPersistor } from '@/photos/images/runtime-image-errors';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { SelectedProductPersistor } from '@/products/selection/selected-product-store';
import type { ProjectOpenHandler } from '@/projects/contracts/project-open-handler';
import { ProjectToFrontendMapperService } from '@/projects/mapping/project-to-frontend-mapper-service';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import { SinglePhotoLibraryActions } from '../library/single-photo-library-actions';
import { findProductVariant } from '../model/product-specification';
import { isSinglePhotoProject, mostCommonProductKey } from '../model/single-photo-project';
import { SinglePhotoProjectPersistor } from '../project/single-photo-project-store';

@Injectable({ providedIn: 'root' })
export class SinglePhotoProjectOpenHandler implements ProjectOpenHandler {
  private readonly projectToFrontendMapperService = inject(ProjectToFrontendMapperService);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly selectedProductPersistor = inject(SelectedProductPersistor);
  private readonly projectPersistor = inject(SinglePhotoProjectPersistor);
  private readonly libraryActions = inject(SinglePhotoLibraryActions);
  private readonly runtimeImageErrorPersistor = inject(RuntimeImageErrorPersistor);

  async openProject(stored: ProjectModel, fromAutosave: boolean): Promise<DialogOutcome> {
    const { project, warnings } = await this.projectToFrontendMapperService.mapToFrontend(stored);
    if (!isSinglePhotoProject(project)) {
      throw new Error('Mapped project is not a single photo project!');
    }
    const { singlePhotos, ...info } = project;
    const productKey = mostCommonProductKey(singlePhotos);
    assertDefined(productKey, 'The order has no prints');
    const product = await this.productDataRepository.getProduct(productKey);
    const print = singlePhotos.find(({ productSpecification: { key } }) => key === productKey);
    // Whoever steps back to the choice of photos begins another order of the same kind.
    const variant = print && findProductVariant(product, print.productSpecification.printFormat);
    transaction(() => {
      resetProjectState();
      this.selectedProductPersistor.setSelectedProduct(product, variant);
      // All else is found anew.
      this.runtimeImageErrorPersistor.addImageErrors(warnings.filter(isMonochromeResourceWarning));
      this.libraryActions.addSinglePhotos(singlePhotos);
      this.projectPersistor.setCurrentProject(fromAutosave ? restoredFromAutosave(info) : info);
      if (!fromAutosave) this.projectPersistor.markSaved();
    });
    return DialogOutcome.Success;
  }
}
