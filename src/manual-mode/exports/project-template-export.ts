import { inject, Injectable } from '@angular/core';
import { groupBy, mapValues } from 'es-toolkit';
import { isPageEmpty, pageNodeById } from '@/canvas/document/page-nodes';
import { isDefined, newUuid } from '@/core/values';
import { ManualModeQuery } from '../document/query';
import type { ManualModeDocument } from '../document/state';
import { PageDesignKind } from '../page-layouts/page-design';
import type {
  PageTemplate,
  ProjectTemplate,
  TemplateStrategyEntry,
} from '../page-layouts/project-template';
import { VariantContextQuery } from '../page-layouts/variant-context-query';
import { DesignPictures } from './design-pictures';
import { DesignZips, downloadZip } from './design-zips';
import { DocumentForDesigns } from './document-for-designs';
import { PageToLayoutQuery } from './page-to-layout';
import { statesPerProductVariant } from './states-per-product-variant';

interface PictureOfTemplate {
  readonly pageTemplate: PageTemplate;
  readonly picture: Uint8Array;
}

/** Makes a template of the whole project, which gives its pages their order again. */
@Injectable({ providedIn: 'root' })
export class ProjectTemplateExport {
  private readonly query = inject(ManualModeQuery);
  private readonly documents = inject(DocumentForDesigns);
  private readonly contextQuery = inject(VariantContextQuery);
  private readonly pageToLayoutQuery = inject(PageToLayoutQuery);
  private readonly pictures = inject(DesignPictures);
  private readonly zips = inject(DesignZips);

  async download(): Promise<void> {
    const document = await this.documents.read();
    const product = this.query.selectedProduct();
    const context = await this.contextQuery.contextFor(document.nodes, product);
    const pages: PictureOfTemplate[] = [];
    for (const state of statesPerProductVariant(document, context)) {
      pages.push(...(await this.pageTemplatesOf(state)));
    }
    const pageTemplates = pages.map(({ pageTemplate }) => pageTemplate);
    const zip = this.zips.pack(
      `template_${product.key}.zip`,
      newProjectTemplate(product.key, pageTemplates),
      pageTemplates.map(({ template }) => template),
      Object.fromEntries(
        pages.map(({ pageTemplate, picture }) => [`${pageTemplate.previewFileId}.png`, picture]),
      ),
    );
    downloadZip(zip);
  }

  /** One after the other, since each picture takes the memory of a whole page. */
  private async pageTemplatesOf(document: ManualModeDocument): Promise<PictureOfTemplate[]> {
    const { nodes, app } = document;
    const product = this.query.selectedProduct();
    const pages = app.pages.map((id) => pageNodeById(nodes, id)).filter(isDefined);
    const templates: PictureOfTemplate[] = [];
    for (const page of pages.filter((each) => !isPageEmpty(each, nodes))) {
      const kind = PageDesignKind.Template;
      const template = await this.pageToLayoutQuery.pageToLayout(document, page, product, kind);
      const picture = await this.pictures.drawTemplate(nodes, page.id);
      templates.push({ pageTemplate: { template, previewFileId: newUuid() }, picture });
    }
    return templates;
  }
}

/** Pages that are added later get any of the designs for their place. */
function newProjectTemplate(
  productKey: string,
  pageTemplates: readonly PageTemplate[],
): ProjectTemplate {
  const idsByLayout = mapValues(
    groupBy(pageTemplates, ({ template }) => template.contentLayoutId),
    (templates) => templates.map(({ template }) => template.id),
  );
  return {
    pageTemplates,
    productKey,
    conversionKey: '',
    addedPageTemplateStrategyByContentLayoutId: mapValues(
      idsByLayout,
      (templateIds): TemplateStrategyEntry => ({ type: 'random', templateIds }),
    ),
    initialTemplateStrategyByContentLayoutId: mapValues(idsByLayout, (templateIds) =>
      templateIds.map((templateId): TemplateStrategyEntry => ({ type: 'fixed', templateId })),
    ),
    marketingImageFileIds: [],
  };
}
