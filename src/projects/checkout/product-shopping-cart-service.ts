import { inject, type Type } from '@angular/core';
import { singleFlight } from '@/core/async/concurrency-pool';
import type { ProjectWarning } from '@/model/project-warnings';
import type { FrontendProject } from '@/model/project/project';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import type { QuestionDialog } from '@/ui/dialogs/text-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { AutomaticModeShoppingCartService } from '../contracts/automatic-mode-shopping-cart-service';
import {
  type CheckoutSaveMode,
  saveModeWith,
} from '../contracts/should-save-project-before-checkout-service';
import { OpenProjectHolder } from '../current-project/open-project-holder';
import { ProjectToBackendMapperService } from '../mapping/project-to-backend-mapper-service';
import { type OrderDoubts, ProjectValidationWarningsDialog } from './checkout-dialogs';
import { CommonShoppingCartService, ValidationDialogResult } from './common-shopping-cart-service';

/** The one way from a cart button into the cart. Products add what is different with them. */
export abstract class ProductShoppingCartService<
  Project extends FrontendProject,
> extends AutomaticModeShoppingCartService {
  private readonly commonShoppingCartService = inject(CommonShoppingCartService);
  private readonly projectToBackendMapperService = inject(ProjectToBackendMapperService);
  private readonly openProjectHolder = inject(OpenProjectHolder);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly failureNotice = inject(FailureNotice);
  protected readonly portalService = inject(PortalService);

  /** Asks about warnings that do not stop an order. */
  protected readonly warningsDialog: Type<QuestionDialog<OrderDoubts>> =
    ProjectValidationWarningsDialog;

  /** A second tap joins the first, or its questions would lead into the cart once more. */
  override readonly gotoUploadWithValidation = singleFlight(
    async (project: Project) =>
      (await this.failureNotice.watch(() => this.goToCart(project))) ?? false,
  );

  /** Settles what only this product asks for, and answers false when the customer stays. */
  protected async mayBeOrdered(_project: Project): Promise<boolean> {
    return true;
  }

  /** Checks everything anew, whatever the screens have found out before. */
  protected abstract validate(project: Project): Promise<readonly ProjectWarning[]>;

  /** The photos that the customer has chosen, but for which the product has no room. */
  protected countUnplacedPhotos(): number {
    return 0;
  }

  protected async showUnplacedPhotos(): Promise<void> {}

  protected saveModeFor({ productKey }: ProjectModel): CheckoutSaveMode {
    return saveModeWith(
      this.productMetadataRepository.getProductMetadata(productKey).allowedFeatures,
    );
  }

  protected productKeyOf({ productKey }: Project): string {
    return productKey;
  }

  private async goToCart(project: Project): Promise<boolean> {
    this.commonShoppingCartService.beforeAddingToShoppingCart();
    try {
      return (await this.mayBeOrdered(project)) && (await this.order(project));
    } finally {
      await this.commonShoppingCartService.afterAddingToShoppingCart(this.productKeyOf(project));
    }
  }

  private async order(project: Project): Promise<boolean> {
    // What is changed while the files are looked up would be saved, but not ordered.
    const warnings = await waitCovered(this.portalService, () => this.validate(project), {
      canBeLeft: true,
    });
    const answer = await this.commonShoppingCartService.handleValidationWarnings(
      warnings,
      this.warningsDialog,
      this.countUnplacedPhotos(),
    );
    if (answer === ValidationDialogResult.Cancel) {
      // Where there are warnings, the customer looks at those first.
      if (warnings.length === 0) await this.showUnplacedPhotos();
      return true;
    }
    const stored = await this.projectToBackendMapperService.mapFrontendToBackendModel(project);
    const renew = async () => (await this.openProjectHolder.current?.toStored()) ?? stored;
    await this.commonShoppingCartService.startUpload(stored, this.saveModeFor(stored), renew);
    return false;
  }
}
