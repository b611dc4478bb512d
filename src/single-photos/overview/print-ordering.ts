import { inject, Injectable } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import { mostUrgentWarning } from '@/model/project-warnings';
import { SinglePhotoShoppingCartService } from '../checkout/single-photo-shopping-cart-service';
import { SinglePhotoProjectQuery } from '../project/single-photo-project-store';
import {
  type PrintWarning,
  SinglePhotoValidationQuery,
} from '../validation/single-photo-validation-query';

@Injectable({ providedIn: 'root' })
export class PrintOrdering {
  private readonly projectQuery = inject(SinglePhotoProjectQuery);
  private readonly shoppingCartService = inject(SinglePhotoShoppingCartService);
  private readonly validationQuery = inject(SinglePhotoValidationQuery);

  /** Answers the warning that a customer who stays is led to. */
  async openShoppingCart(): Promise<PrintWarning | undefined> {
    const project = this.projectQuery.project();
    assertDefined(project);
    const stays = await this.shoppingCartService.gotoUploadWithValidation(project);
    return stays ? mostUrgentWarning(this.validationQuery.validationErrors()) : undefined;
  }
}
