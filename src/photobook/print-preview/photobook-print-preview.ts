import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { PageSide } from '@/model/page-side';
import type { PageLabels } from '@/products/catalogue/page-labels';
import { pageCountOf } from '@/products/catalogue/product-attributes';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import {
  PrintPreviewMode,
  PrintPreviewProvider,
} from '@/rendering/print-preview/print-preview-provider';
import { PhotobookPagesQuery } from '../project/photobook-pages-query';

/** The open book, as its preview shows it. */
@Injectable({ providedIn: 'root' })
export class PhotobookPrintPreview extends PrintPreviewProvider {
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly translateService = inject(TranslateService);

  override readonly mode = PrintPreviewMode.PHOTOBOOK;
  override readonly pages = inject(PhotobookPagesQuery).pages;

  override titleOf(index: number, side: PageSide | undefined): string {
    const variant = this.selectedProductQuery.selectedProductAndVariant()?.productVariant;
    const page = this.pages()[index];
    if (!variant || !page) return '';
    const sheetName = () =>
      page.contentLayoutType === 'COVER'
        ? this.translate('COVER')
        : (variant.contentAreas?.[index]?.name ?? '');
    const name = side ? this.pageNameOf(page.title, side) : sheetName();
    return name && `${name} / ${pageCountOf(variant)}`;
  }

  private pageNameOf(labels: PageLabels, side: PageSide): string {
    const [label, page_num] =
      side === PageSide.Left
        ? [labels.left, labels.leftInnerPageNumber]
        : [labels.right, labels.rightInnerPageNumber];
    return label ? this.translate(label, page_num) : '';
  }

  private translate(label: string, page_num?: number): string {
    return String(this.translateService.instant(`PAGE_LABELS.${label}`, { page_num }));
  }
}
