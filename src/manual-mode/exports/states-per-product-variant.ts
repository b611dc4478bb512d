import { pageNodeById } from '@/canvas/document/page-nodes';
import { isBookProduct } from '@/core/project-model/product';
import type { ManualModeDocument } from '../model/manual-mode-state';
import type { VariantContext } from '../page-layouts/adapt-to-variant';
import { adaptPageCountToVariant } from '../pages/page-structure';

/**
 * The document, followed by what else its pages look like in other variants of a book: mostly its
 * cover, whose spine is wider where there are more pages. No form of a page comes twice.
 */
export function statesPerProductVariant(
  document: ManualModeDocument,
  context: VariantContext,
): readonly ManualModeDocument[] {
  const { product } = context.layouts;
  if (!isBookProduct(product)) return [document];
  const { productVariantKey } = document.app.metadata;
  const known = new Set(document.app.pages.map((id) => contentLayoutOf(document, id)));
  const others = product.productVariants
    .filter(({ key }) => key !== productVariantKey)
    .map(({ key }) => {
      const adapted = adaptPageCountToVariant(document, key, context);
      const pages = adapted.app.pages.filter((id) => !known.has(contentLayoutOf(adapted, id)));
      pages.forEach((id) => known.add(contentLayoutOf(adapted, id)));
      return { ...adapted, app: { ...adapted.app, pages } };
    });
  return [document, ...others.filter(({ app }) => app.pages.length > 0)];
}

function contentLayoutOf({ nodes }: ManualModeDocument, pageId: string): string | undefined {
  return pageNodeById(nodes, pageId)?.custom.contentArea.contentLayout;
}
