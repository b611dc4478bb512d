import { inject, Injectable } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import { SinglePhotoShoppingCartService } from '../checkout/single-photo-shopping-cart-service';
import { SinglePhotoProjectQuery } from '../project/single-photo-project-store';

@Injectable({ providedIn: 'root' })
export class PrintOrdering {
  private readonly projectQuery = inject(SinglePhotoProjectQuery);
  private readonly shoppingCartService = inject(SinglePhotoShoppingCartService);

  async openShoppingCart(): Promise<void> {
    const project = this.projectQuery.project();
    assertDefined(project);
    await this.shoppingCartService.gotoUploadWithValidation(project);
  }
}
