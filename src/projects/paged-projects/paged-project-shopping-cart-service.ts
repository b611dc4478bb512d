import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { RouteNames, SECTION_QUERY_PARAM } from '@/core/routes';
import type { ProjectWarning } from '@/model/project-warnings';
import type { AddOnOption, FrontendProject } from '@/model/project/project';
import { RuntimeImageErrorQuery } from '@/photos/images/runtime-image-errors';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { priceOf } from '@/products/project-price/product-info-of';
import { ProjectPriceDetailsService } from '@/products/project-price/project-price-details-service';
import { LvCurrencyPipe } from '@/ui/pipes/currency';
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
  private readonly priceService = inject(ProjectPriceDetailsService);
  private readonly currency = inject(LvCurrencyPipe);
  private readonly router = inject(Router);

  protected abstract readonly mode: NoTitleConfirmationInput['mode'];

  protected abstract titleOf(project: Project): string | undefined;

  protected override async mayBeOrdered(project: Project): Promise<boolean> {
    if (this.titleOf(project)) return true;
    const product = await this.productDataRepository.getProduct(project.productKey);
    const query = this.productAddOnOptionsQuery;
    const raisedPrint = query.raisedPrintOptionOf(product, project.selectedAddOns);
    const addOns = project.selectedAddOns.filter(
      ({ productKey }) => productKey !== raisedPrint?.productKey,
    );
    const answer = await this.portalService.openDialog(NoTitleConfirmationDialog, {
      mode: this.mode,
      hasRaisedPrintEnabled: raisedPrint !== undefined,
      price: await this.priceWith(addOns, project, product),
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

  private async priceWith(
    addOns: readonly AddOnOption[],
    { productVariantKey }: Project,
    product: ProductData,
  ): Promise<string | undefined> {
    const productVariant = product.productVariants.find(({ key }) => key === productVariantKey);
    const price = await priceOf({ product, productVariant, addOns }, this.priceService);
    return price && this.currency.transform(price.totalPromotionPrice ?? price.totalPrice);
  }

  private async openTitle(): Promise<void> {
    const queryParams = { [SECTION_QUERY_PARAM]: 'Title' };
    await this.router.navigate(['/', this.mode, RouteNames.DesignSettings], { queryParams });
  }
}
