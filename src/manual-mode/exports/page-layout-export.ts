import { inject, Injectable } from '@angular/core';
import type { PageNode } from '@/canvas/document/manual-mode-node';
import { isCoverPage } from '@/canvas/document/page-nodes';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import type { ManualModeDocument } from '../document/state';
import { PageDesignKind } from '../page-layouts/page-design';
import { VariantContextQuery } from '../page-layouts/variant-context-query';
import { DesignPictures } from './design-pictures';
import { DesignZips, downloadZip, type ZipFile, zipOfZips } from './design-zips';
import { DocumentForDesigns } from './document-for-designs';
import { layoutZipFileName } from './layout-zip-file-name';
import { PageToLayoutQuery } from './page-to-layout';
import { coversPerProductVariant } from './states-per-product-variant';

/** Makes a layout of the shown page; of a cover one for each width of its spine. */
@Injectable({ providedIn: 'root' })
export class PageLayoutExport {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly documents = inject(DocumentForDesigns);
  private readonly contextQuery = inject(VariantContextQuery);
  private readonly pageToLayoutQuery = inject(PageToLayoutQuery);
  private readonly pictures = inject(DesignPictures);
  private readonly zips = inject(DesignZips);

  async download(): Promise<void> {
    const page = this.pageQuery.selectedPageNode();
    const document = await this.documents.read();
    downloadZip(
      isCoverPage(page)
        ? await this.exportCoverPage(document, page)
        : await this.generateLayoutZip(document, page, false),
    );
  }

  private async exportCoverPage(document: ManualModeDocument, { id }: PageNode): Promise<ZipFile> {
    const product = this.query.selectedProduct();
    const context = await this.contextQuery.contextFor(document.nodes, product);
    const zips = await Promise.all(
      coversPerProductVariant(document, context).map((cover) =>
        this.generateLayoutZip(cover.document, cover.page, true),
      ),
    );
    const [first, ...others] = zips;
    return first && others.length === 0
      ? first
      : zipOfZips(layoutZipFileName(document, id, false), zips);
  }

  private async generateLayoutZip(
    document: ManualModeDocument,
    page: PageNode,
    withSpine: boolean,
  ): Promise<ZipFile> {
    const product = this.query.selectedProduct();
    const [layout, picture] = await Promise.all([
      this.pageToLayoutQuery.pageToLayout(document, page, product, PageDesignKind.Layout),
      this.pictures.drawLayout(document.nodes, page.id),
    ]);
    const name = layoutZipFileName(document, page.id, withSpine);
    return this.zips.pack(name, layout, [layout], { 'screenshot.png': picture });
  }
}
