import { inject } from '@angular/core';
import { resetProjectState } from '@/core/state/memories';
import { transaction } from '@/core/state/transaction';
import { isMonochromeResourceWarning } from '@/model/project-warnings';
import { type FrontendProject, restoredFromAutosave } from '@/model/project/project';
import type { ProjectModel } from '@/model/project/stored-project';
import { RuntimeImageErrorPersistor } from '@/photos/images/runtime-image-errors';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import type { ProjectOpenHandler } from '../contracts/project-open-handler';
import { ProjectToFrontendMapperService } from '../mapping/project-to-frontend-mapper-service';
import type { PagedProjectPersistor } from './paged-project-store';

interface ProjectWriter<Project> {
  setProject(project: Project, product: ProductData): void;
}

/** Opens a book or a calendar with the pages that it was stored with. */
export abstract class PagedProjectOpenHandler<
  Project extends FrontendProject,
> implements ProjectOpenHandler {
  private readonly fontMetadataQuery = inject(FontMetadataQuery);
  private readonly projectToFrontendMapperService = inject(ProjectToFrontendMapperService);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly runtimeImageErrorPersistor = inject(RuntimeImageErrorPersistor);

  constructor(
    private readonly layoutActions: ProjectWriter<Project>,
    private readonly projectPersistor: PagedProjectPersistor,
  ) {}

  /** Throws for what was mapped to another kind of project. */
  protected abstract requireProject(project: FrontendProject): Project;

  async openProject(stored: ProjectModel, fromAutosave: boolean): Promise<DialogOutcome> {
    await this.fontMetadataQuery.waitForLoadingToFinish();
    const mapped = await this.projectToFrontendMapperService.mapToFrontend(stored);
    const project = this.requireProject(mapped.project);
    const product = await this.productDataRepository.getProduct(project.productKey);
    transaction(() => {
      resetProjectState();
      this.layoutActions.setProject(
        fromAutosave ? restoredFromAutosave(project) : project,
        product,
      );
      if (!fromAutosave) this.projectPersistor.markSaved();
      // All else is found anew when photos are shown.
      const errors = mapped.warnings.filter(isMonochromeResourceWarning);
      this.runtimeImageErrorPersistor.addImageErrors(errors);
    });
    return DialogOutcome.Success;
  }
}
