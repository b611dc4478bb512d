import { inject, Injectable } from '@angular/core';
import { ImageTag } from '@/model/image-placement';
import { pageTagOf, type PlaceableResource } from '@/model/project/library';
import { attributeValueOf } from '@/model/project/product';
import { AddOnDialogResult } from '@/products/add-ons/add-on-product-converter-service';
import { ProductAttributeKey } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { InnerBleedWarningDialog } from '@/ui/dialogs/conversion-dialogs';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';

type Tagged = Pick<PlaceableResource, 'tags' | 'fillsSpread'>;

/** Asks before photos across both pages lose a strip where the pages meet. */
@Injectable({ providedIn: 'root' })
export class InnerBleedConverterWarningService {
  private readonly portalService = inject(PortalService);

  async showWarnings(
    photos: readonly Tagged[],
    target: Pick<ProductData, 'attributeValues'>,
  ): Promise<AddOnDialogResult> {
    const hasInnerBleed = attributeValueOf(target, ProductAttributeKey.HAS_INNER_BLEED) === 'true';
    const isAtRisk = photos.some((photo) => pageTagOf(photo) === ImageTag.DOUBLE_PAGE_IMAGE);
    if (!hasInnerBleed || !isAtRisk) return AddOnDialogResult.Continue;
    const answer = await this.portalService.openDialog(InnerBleedWarningDialog);
    return answer === DialogResult.Confirm ? AddOnDialogResult.Continue : AddOnDialogResult.Stop;
  }
}
