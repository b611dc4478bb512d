import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { SECTION_QUERY_PARAM } from '@/core/enums';
import type { AddOnOption, FrontendProject } from '@/core/project-model/project';
import type { ProjectWarning } from '@/core/project-warnings';
import { RouteNames } from '@/core/routes';
import { RuntimeImageErrorQuery } from '@/photos/images/runtime-image-errors';
import { AddOnType, ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { PortalService } from '@/ui/portal/portal-service';
import { ProductShoppingCartService } from '../checkout/product-shopping-cart-service';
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
  private readonly portalService = inject(PortalService);
  private readonly router = inject(Router);

  protected abstract readonly mode: NoTitleConfirmationInput['mode'];

  protected abstract titleOf(project: Project): string | undefined;

  protected override async prepareOrder(project: Project): Promise<Project | undefined> {
    if (this.titleOf(project)) return project;
    const { selectedAddOns } = project;
    const product = await this.productDataRepository.getProduct(project.productKey);
    const isRaised = ({ productKey }: AddOnOption) =>
      this.productAddOnOptionsQuery.getTypeOf(product, productKey) === AddOnType.RaisedPrintAddOn;
    const answer = await this.portalService.openDialog(NoTitleConfirmationDialog, {
      mode: this.mode,
      hasRaisedPrintEnabled: selectedAddOns.some(isRaised),
    });
    if (answer === NoTitleConfirmation.Edit) await this.openTitle();
    if (answer !== NoTitleConfirmation.Confirm) return undefined;
    return { ...project, selectedAddOns: selectedAddOns.filter((addOn) => !isRaised(addOn)) };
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
