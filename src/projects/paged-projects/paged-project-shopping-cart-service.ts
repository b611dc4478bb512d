import { inject } from '@angular/core';
import type { FrontendProject } from '@/core/project-model/project';
import type { ProjectWarning } from '@/core/project-warnings';
import { RuntimeImageErrorQuery } from '@/photos/images/runtime-image-errors';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProductShoppingCartService } from '../checkout/product-shopping-cart-service';
import { GenericBookProjectValidationActions } from './validation/generic-book-project-validation-actions';
import {
  GenericBookProjectValidationService,
  type ValidatedProject,
} from './validation/generic-book-project-validation-service';

/** Books and calendars go into the cart alike. An untitled one is ordered without raised print. */
export abstract class PagedProjectShoppingCartService<
  Project extends FrontendProject & ValidatedProject,
> extends ProductShoppingCartService<Project> {
  private readonly validationService = inject(GenericBookProjectValidationService);
  private readonly validationActions = inject(GenericBookProjectValidationActions);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly runtimeImageErrorQuery = inject(RuntimeImageErrorQuery);

  protected override async validate(project: Project): Promise<readonly ProjectWarning[]> {
    const warnings = await this.validationService.validateProjectLayout(
      project,
      await this.productDataRepository.getProduct(project.productKey),
      this.runtimeImageErrorQuery.imageErrors(),
    );
    this.validationActions.setProjectWarnings(warnings);
    return warnings;
  }
}
