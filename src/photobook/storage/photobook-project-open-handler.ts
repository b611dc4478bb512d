import { inject, Injectable } from '@angular/core';
import { DialogOutcome } from '@/core/enums';
import { restoredFromAutosave } from '@/core/project-model/project';
import { isPhotoBookProject } from '@/core/project-model/project-guards';
import type { ProjectModel } from '@/core/project-model/stored-project';
import { isMonochromeResourceWarning } from '@/core/project-warnings';
import { transaction } from '@/core/state/transaction';
import { RuntimeImageErrorPersistor } from '@/photos/images/runtime-image-errors';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import type { ProjectOpenHandler } from '@/projects/contracts/project-open-handler';
import { ProjectToFrontendMapperService } from '@/projects/mapping/project-to-frontend-mapper-service';
import { ProjectStateResetService } from '@/projects/open-project/project-state-reset-service';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { ApplyPhotobookProjectLayoutActions } from '../project/photobook-layout';
import { PhotobookProjectPersistor } from '../project/photobook-project-store';

/** Opens a book with the pages that it was stored with. */
@Injectable({ providedIn: 'root' })
export class PhotobookProjectOpenHandler implements ProjectOpenHandler {
  private readonly fontMetadataQuery = inject(FontMetadataQuery);
  private readonly projectToFrontendMapperService = inject(ProjectToFrontendMapperService);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly projectStateResetService = inject(ProjectStateResetService);
  private readonly layoutActions = inject(ApplyPhotobookProjectLayoutActions);
  private readonly projectPersistor = inject(PhotobookProjectPersistor);
  private readonly runtimeImageErrorPersistor = inject(RuntimeImageErrorPersistor);

  async openProject(stored: ProjectModel, fromAutosave: boolean): Promise<DialogOutcome> {
    await this.fontMetadataQuery.waitForLoadingToFinish();
    const { project, warnings } = await this.projectToFrontendMapperService.mapToFrontend(stored);
    if (!isPhotoBookProject(project)) throw new Error('Mapped project is not a photobook project!');
    const product = await this.productDataRepository.getProduct(project.productKey);
    transaction(() => {
      this.projectStateResetService.resetProjectState();
      this.layoutActions.setProject(
        fromAutosave ? restoredFromAutosave(project) : project,
        product,
      );
      if (!fromAutosave) this.projectPersistor.markSaved();
      // All else is found anew when photos are shown.
      this.runtimeImageErrorPersistor.addImageErrors(warnings.filter(isMonochromeResourceWarning));
    });
    return DialogOutcome.Success;
  }
}
