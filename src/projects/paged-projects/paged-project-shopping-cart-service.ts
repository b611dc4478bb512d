import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { RouteNames } from '@/core/routes';
import type { ProjectWarning } from '@/model/project-warnings';
import type { FrontendProject } from '@/model/project/project';
import { RuntimeImageErrorQuery } from '@/photos/images/runtime-image-errors';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProductShoppingCartService } from '../checkout/product-shopping-cart-service';
import { SECTION_QUERY_PARAM } from '../design-settings/design-sections';
import {
  NoTitleConfirmation,
  NoTitleConfirmationDialog,
  type NoTitleConfirmationInput,
} from './no-title-confirmation-dialog';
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
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly runtimeImageErrorQuery = inject(RuntimeImageErrorQuery);
  private readonly router = inject(Router);

  protected abstract readonly mode: NoTitleConfirmationInput['mode'];

  protected abstract titleOf(project: Project): string | undefined;

  protected override async mayBeOrdered(project: Project): Promise<boolean> {
    if (this.titleOf(project)) return true;
    const { productKey, selectedAddOns } = project;
    const product = await this.productDataRepository.getProduct(productKey);
    const answer = await this.portalService.openDialog(NoTitleConfirmationDialog, {
      mode: this.mode,
      hasRaisedPrintEnabled: this.productAddOnOptionsQuery.hasRaisedPrintOption(
        product,
        selectedAddOns,
      ),
    });
    if (answer === NoTitleConfirmation.Edit) await this.openTitle();
    return answer === NoTitleConfirmation.Confirm;
  }

  protected override async validate(project: Project): Promise<readonly ProjectWarning[]> {
    const warnings = await this.validationService.validateProjectLayout(
      project,
      await this.productDataRepository.getProduct(project.productKey),
      this.runtimeImageErrorQuery.imageErrors(),
    );
    this.validationActions.setProjectWarnings(warnings);
    return warnings;
  }

  private async openTitle(): Promise<void> {
    const queryParams = { [SECTION_QUERY_PARAM]: 'Title' };
    await this.router.navigate(['/', this.mode, RouteNames.DesignSettings], { queryParams });
  }
}
