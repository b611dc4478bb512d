import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ManualModeNode, PageNode } from '@/canvas/document/manual-mode-node';
import type { ProductData } from '@/products/catalogue/product-data';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { PageLabelGeneratorService } from '../document/page-label-generator-service';
import type { ManualModeDocument } from '../document/state';

export interface NodeWithPage {
  readonly node: ManualModeNode;
  readonly page: PageNode;
}

export interface UnsupportedFontStylesInput {
  readonly document: ManualModeDocument;
  readonly product: ProductData | undefined;
  /** The texts that will look different. */
  readonly nodesWithPage: readonly NodeWithPage[];
}

/** Asks whether texts may lose styles that can't be printed any more. */
@Component({
  selector: 'lv-manual-mode-unsupported-font-styles-dialog',
  imports: [Modal, TranslatePipe],
  template: `
    <lv-modal
      [title]="'MANUAL_MODE.UNSUPPORTED_FONT_STYLES_DIALOG.TITLE' | translate"
      [confirmLabel]="'COMMON.CONTINUE' | translate"
      [cancelLabel]="'USER_SUPPORT.CANCEL' | translate"
      (confirmed)="close(DialogResult.Confirm)"
      (cancelled)="onDeviceBack()"
    >
      <p>{{ 'MANUAL_MODE.UNSUPPORTED_FONT_STYLES_DIALOG.INFO' | translate }}</p>
      @if (pageNames(); as names) {
        <p>
          {{ 'MANUAL_MODE.UNSUPPORTED_FONT_STYLES_DIALOG.INFO_PAGES' | translate }}
          <strong>{{ names }}</strong>
        </p>
      }
    </lv-modal>
  `,
})
export class UnsupportedFontStylesDialog extends PortalOverlay<
  UnsupportedFontStylesInput,
  DialogResult
> {
  private readonly labelGenerator = inject(PageLabelGeneratorService);

  protected readonly DialogResult = DialogResult;
  protected readonly pageNames = computed(() => {
    const names = this.overlayInputData.nodesWithPage.flatMap((each) => this.pageNamesOf(each));
    return [...new Set(names)].join(', ');
  });

  override onDeviceBack(): void {
    this.close(DialogResult.Cancel);
  }

  private pageNamesOf({ node, page }: NodeWithPage): string[] {
    const { document, product } = this.overlayInputData;
    const names = this.labelGenerator.getPlaceNames(product, document, page, node);
    return names.map(({ content }) => content);
  }
}
