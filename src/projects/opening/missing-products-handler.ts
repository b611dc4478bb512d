import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ProductAvailability } from '@/model/project/product';
import { isPhotosProjectModel } from '@/model/project/project-guards';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { ConfirmDialogComponent } from '@/ui/dialogs/confirm-dialog';
import { MissingProductDialog } from '@/ui/dialogs/project-error-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { MissingPrintsHandler } from './missing-prints-handler';

/** Whether the products that a project is made of can be had; if not, tells the customer. */
@Injectable({ providedIn: 'root' })
export class MissingProductsHandler {
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly missingPrintsHandler = inject(MissingPrintsHandler);
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);

  /**
   * The project with products that exist; absent where it has to stay closed. Works for projects of
   * any version: none has ever changed where the keys stand.
   */
  async replaceMissingProducts(project: ProjectModel): Promise<ProjectModel | undefined> {
    if (isPhotosProjectModel(project) && project.photos.length > 0) {
      return this.missingPrintsHandler.replaceMissingProducts(project);
    }
    return (await this.checkProduct(project)) ? project : undefined;
  }

  private async checkProduct({ productKey, productVariantKey }: ProjectModel): Promise<boolean> {
    const product = await this.productDataRepository.getProductOptional(productKey);
    if (!product) return this.tellMissing();
    const availability = this.productMetadataRepository.getProductAvailability(productKey);
    if (availability === ProductAvailability.TEMPORARILY_NOT_AVAILABLE) {
      return this.tellTemporarilyMissing();
    }
    if (!productVariantKey) return true;
    const hasVariant = product.productVariants.some(({ key }) => key === productVariantKey);
    return hasVariant || this.tellMissing();
  }

  private async tellMissing(): Promise<false> {
    await this.portalService.openDialog(MissingProductDialog);
    return false;
  }

  private async tellTemporarilyMissing(): Promise<false> {
    const textOf = (key: string): string => this.translateService.instant(key);
    await this.portalService.openDialog(ConfirmDialogComponent, {
      title: textOf('PROJECTS.PRODUCT_TEMPORARILY_NOT_AVAILABLE.TITLE'),
      text: textOf('PROJECTS.PRODUCT_TEMPORARILY_NOT_AVAILABLE.INFO'),
      denyLabel: textOf('COMMON.CANCEL'),
    });
    return false;
  }
}
