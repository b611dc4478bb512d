import { Component, inject } from '@angular/core';
import { ImageTag } from '@/model/image-placement';
import { attributeValueOf } from '@/model/project/product';
import { type Choice, ChoiceMenu } from '@/photos/image-detail/choice-menu';
import type { ChoiceSketch } from '@/photos/image-detail/choice-sketch';
import { ProductAttributeKey } from '@/products/catalogue/product-attributes';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { DoublePageBleedWarningDialog } from './double-page-bleed-warning-dialog';
import { PhotobookImageDetailActions } from './photobook-image-detail-actions';
import { PhotobookImageDetailQuery } from './photobook-image-detail-query';
import { pageSketches } from './sketches';

/** How much room the photo on screen gets. */
@Component({
  selector: 'lv-photobook-image-detail-placement-menu',
  imports: [ChoiceMenu],
  template: '<lv-choice-menu [choices]="choices" />',
})
export class PlacementMenu {
  private readonly query = inject(PhotobookImageDetailQuery);
  private readonly actions = inject(PhotobookImageDetailActions);
  private readonly portalService = inject(PortalService);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private hasConfirmedDoublePage = false;

  protected readonly choices: readonly Choice[] = [
    this.choiceFor(undefined, 'IMAGE.PLACE.AUTO', pageSketches.auto),
    this.choiceFor(ImageTag.SINGLE_PAGE_IMAGE, 'IMAGE.PLACE.ONE_PAGE', pageSketches.single),
    {
      ...this.choiceFor(ImageTag.DOUBLE_PAGE_IMAGE, 'IMAGE.PLACE.DOUBLE_PAGE', pageSketches.double),
      choose: () => this.placeOnDoublePage(),
    },
  ];

  private choiceFor(tag: ImageTag | undefined, label: string, sketch: ChoiceSketch): Choice {
    return {
      label,
      sketch,
      isActive: () => this.query.pageTag() === tag,
      choose: () => this.actions.placeOnPage(tag),
    };
  }

  /** Some bindings swallow the middle of a spread. Once is enough to say so. */
  private async placeOnDoublePage(): Promise<void> {
    const product = this.selectedProductQuery.requireSelectedProduct();
    const losesMiddle = attributeValueOf(product, ProductAttributeKey.HAS_INNER_BLEED) === 'true';
    if (losesMiddle && !this.hasConfirmedDoublePage) {
      const answer = await this.portalService.openDialog(DoublePageBleedWarningDialog);
      if (answer !== DialogResult.Confirm) return;
      this.hasConfirmedDoublePage = true;
    }
    this.actions.placeOnPage(ImageTag.DOUBLE_PAGE_IMAGE);
  }
}
