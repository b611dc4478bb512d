import { inject, Injectable } from '@angular/core';
import type { ManualModeNode, TextNode } from '@/canvas/document/manual-mode-node';
import { isRaisedTextNode, isTextNode } from '@/canvas/document/node-kinds';
import { isRichTextEmpty } from '@/canvas/rich-text/document/rich-text';
import type { AddOnReference } from '@/core/project-model/stored-project';
import { AddOnType, ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import type { ManualModeDocument } from './manual-mode-state';
import { withoutNodes } from './node-changes';

/** The document without what nobody would see, as it is saved and ordered. */
@Injectable({ providedIn: 'root' })
export class ManualModePrunedStateQuery {
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);

  async prunedStateOf(document: ManualModeDocument): Promise<ManualModeDocument> {
    const selectedAddOns = await this.prunedProductAddonsOf(document);
    const emptyTexts = [...document.nodes.values()].filter(isTextNode).filter(isEmpty);
    return {
      nodes: withoutNodes(document.nodes, new Set(emptyTexts.map(({ id }) => id))),
      app: { ...document.app, metadata: { ...document.app.metadata, selectedAddOns } },
    };
  }

  /** Raised print costs nothing where no text is printed that way. */
  async prunedProductAddonsOf({
    nodes,
    app,
  }: ManualModeDocument): Promise<readonly AddOnReference[]> {
    const { productKey, selectedAddOns } = app.metadata;
    const product = await this.productDataRepository.getProduct(productKey);
    if ([...nodes.values()].some(isRaisedText)) return selectedAddOns;
    return this.productAddOnOptionsQuery.addOnsExcluding(
      product,
      selectedAddOns,
      AddOnType.RaisedPrintAddOn,
    );
  }
}

function isEmpty({ custom }: TextNode): boolean {
  return isRichTextEmpty(custom.content);
}

function isRaisedText(node: ManualModeNode): boolean {
  return isRaisedTextNode(node) && !isEmpty(node);
}
