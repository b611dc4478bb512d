import { inject, Injectable } from '@angular/core';
import type { ManualModeNode, TextNode } from '@/canvas/document/manual-mode-node';
import { isRaisedTextNode, isTextNode } from '@/canvas/document/node-kinds';
import { isRichTextEmpty } from '@/canvas/rich-text/document/rich-text';
import type { AddOnOption } from '@/model/project/project';
import type { AddOnReference } from '@/model/project/stored-project';
import { AddOnType, ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { withoutNodes } from './node-changes';
import type { ManualModeDocument } from './state';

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

  /** Raised print is paid for exactly where a text is printed that way. */
  async prunedProductAddonsOf(document: ManualModeDocument): Promise<readonly AddOnReference[]> {
    if (hasRaisedText(document)) return this.savedAddOnsOf(document);
    const { selectedAddOns } = document.app.metadata;
    return this.productAddOnOptionsQuery.addOnsExcluding(
      await this.productOf(document),
      selectedAddOns,
      AddOnType.RaisedPrintAddOn,
    );
  }

  /** The customer's choice is kept for texts to come. */
  async savedAddOnsOf(document: ManualModeDocument): Promise<readonly AddOnReference[]> {
    const { selectedAddOns } = document.app.metadata;
    if (!hasRaisedText(document)) return selectedAddOns;
    const product = await this.productOf(document);
    return this.productAddOnOptionsQuery.addOnsWithRaisedPrint(product, selectedAddOns);
  }

  /** How raised texts are printed; nothing where there are none. */
  async raisedPrintOf(document: ManualModeDocument): Promise<AddOnOption | undefined> {
    if (!hasRaisedText(document)) return undefined;
    const { selectedAddOns } = document.app.metadata;
    const product = await this.productOf(document);
    return this.productAddOnOptionsQuery.raisedPrintOptionFor(product, selectedAddOns);
  }

  private productOf({ app }: ManualModeDocument): Promise<ProductData> {
    return this.productDataRepository.getProduct(app.metadata.productKey);
  }
}

function hasRaisedText({ nodes }: ManualModeDocument): boolean {
  return [...nodes.values()].some(isRaisedText);
}

function isEmpty({ custom }: TextNode): boolean {
  return isRichTextEmpty(custom.content);
}

function isRaisedText(node: ManualModeNode): boolean {
  return isRaisedTextNode(node) && !isEmpty(node);
}
