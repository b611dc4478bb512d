import type { PageNode } from '@/canvas/document/manual-mode-node';
import { isCoverPage, pageNodeById } from '@/canvas/document/page-nodes';
import { isDefined } from '@/core/values';
import { isBookProduct } from '@/model/project/product';
import type { ManualModeDocument } from '../document/state';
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

export interface PageOfDocument {
  readonly document: ManualModeDocument;
  readonly page: PageNode;
}

/** The cover for each width that the spine of a book can have. */
export function coversPerProductVariant(
  document: ManualModeDocument,
  context: VariantContext,
): readonly PageOfDocument[] {
  return statesPerProductVariant(document, context).flatMap((state) =>
    state.app.pages
      .map((id) => pageNodeById(state.nodes, id))
      .filter(isDefined)
      .filter(isCoverPage)
      .map((page) => ({ document: state, page })),
  );
}

function contentLayoutOf({ nodes }: ManualModeDocument, pageId: string): string | undefined {
  return pageNodeById(nodes, pageId)?.custom.contentArea.contentLayout;
}
