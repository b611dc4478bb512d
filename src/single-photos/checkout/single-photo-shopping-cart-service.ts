import { inject, Injectable } from '@angular/core';
import type { ProjectWarning } from '@/model/project-warnings';
import { hasContent } from '@/model/project/cloud-marks';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProductShoppingCartService } from '@/projects/checkout/product-shopping-cart-service';
import type { CheckoutSaveMode } from '@/projects/contracts/should-save-project-before-checkout-service';
import { SoldOutPrints } from '../attributes/sold-out-prints';
import { isSelected } from '../model/single-photo';
import { mostCommonProductKey, type SinglePhotoProject } from '../model/single-photo-project';
import { SinglePhotoValidationQuery } from '../validation/single-photo-validation-query';
import { NoSelectedPhotosDialog, SinglePhotoValidationWarningsDialog } from './print-order-dialogs';

@Injectable({ providedIn: 'root' })
export class SinglePhotoShoppingCartService extends ProductShoppingCartService<SinglePhotoProject> {
  private readonly validationQuery = inject(SinglePhotoValidationQuery);
  private readonly soldOutPrints = inject(SoldOutPrints);

  protected override readonly warningsDialog = SinglePhotoValidationWarningsDialog;

  protected override async mayBeOrdered({ singlePhotos }: SinglePhotoProject): Promise<boolean> {
    const ordered = singlePhotos.filter(isSelected);
    const soldOut = ordered
      .map(({ productSpecification }) => productSpecification)
      .filter((print) => this.soldOutPrints.isSoldOut(print));
    if (ordered.length === 0) await this.portalService.openDialog(NoSelectedPhotosDialog);
    if (soldOut.length > 0) this.soldOutPrints.tell(soldOut);
    return ordered.length > 0 && soldOut.length === 0;
  }

  protected override validate(): Promise<readonly ProjectWarning[]> {
    return this.validationQuery.getErrorsWithFileChangeCheck();
  }

  protected override saveModeFor(project: ProjectModel): CheckoutSaveMode {
    const isOptional = super.saveModeFor(project) === 'OPTIONAL' || hasContent(project);
    return isOptional ? 'OPTIONAL' : 'SKIP';
  }

  protected override productKeyOf({ singlePhotos }: SinglePhotoProject): string {
    return mostCommonProductKey(singlePhotos) ?? '';
  }
}
