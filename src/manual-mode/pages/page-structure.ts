import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { pageAndAreaOf } from '@/canvas/document/page-nodes';
import { assertDefined } from '@/core/util/assertions';
import { PAGE_REGIONS } from '@/products/catalogue/page-geometry';
import type { LabelledContentArea } from '@/products/catalogue/page-labels';
import { newPageWithChildren } from '../document/mapping/page-node-mappers';
import { asNodeRecords, withNodes } from '../document/node-changes';
import type { ManualModeDocument } from '../document/state';
import {
  adaptNodesToProductVariant,
  contentsOfVariant,
  type VariantContext,
} from '../page-layouts/adapt-to-variant';
import { withSettingsOfNewHalves } from '../smart-layout/smart-layout-settings';
import { pageSequenceFor, withLength } from './page-sequence';
import { withSpineTitleKept } from './spine-title';

// The pages of a document are those of its product variant. So other pages mean another variant,
// and each page takes the form of its new place.

/** Fills the new variant with empty pages, the first of them at the index. */
export function withPagesAddedAt(
  document: ManualModeDocument,
  index: number,
  productVariantKey: string,
  context: VariantContext,
): ManualModeDocument {
  const changed = withVariant(document, productVariantKey);
  const contents = contentsOfVariant(changed, context.layouts.product);
  const { pages } = changed.app;
  const added = contents.slice(index, index + contents.length - pages.length).map(newPage);
  return adapted(
    {
      nodes: withNodes(changed.nodes, added.flat()),
      app: { ...changed.app, pages: pages.toSpliced(index, 0, ...added.map(([page]) => page.id)) },
    },
    context,
  );
}

/** Goes to a smaller variant; the pages that go are those that it lacks. */
export function withoutPages(
  document: ManualModeDocument,
  pageIds: readonly string[],
  productVariantKey: string,
  context: VariantContext,
): ManualModeDocument {
  const { nodes, app } = withVariant(document, productVariantKey);
  const removed = pageIds.flatMap((id) => idsOfPage(nodes, id));
  const pages = app.pages.filter((id) => !pageIds.includes(id));
  return adapted({ nodes: asNodeRecords(nodes).without(removed), app: { ...app, pages } }, context);
}

/** Puts a page behind another one. */
export function withPageMovedBehind(
  document: ManualModeDocument,
  source: string,
  target: string,
  context: VariantContext,
): ManualModeDocument {
  const { pages } = document.app;
  if (source === target || !pages.includes(source) || !pages.includes(target)) return document;
  const others = pages.filter((id) => id !== source);
  const moved = others.toSpliced(others.indexOf(target) + 1, 0, source);
  return adapted({ ...document, app: { ...document.app, pages: moved } }, context);
}

/** Gives the document as many pages as the variant has. */
export function adaptPageCountToVariant(
  document: ManualModeDocument,
  productVariantKey: string,
  context: VariantContext,
): ManualModeDocument {
  const { nodes, app } = withVariant(document, productVariantKey);
  const contents = contentsOfVariant({ nodes, app }, context.layouts.product);
  const layouts = contents.map(({ contentLayout }) => contentLayout);
  const places = withLength(pageSequenceFor(document, layouts), contents.length);
  const placed = contents.map((content, index) => places[index] ?? newPage(content));
  const pages = placed.map((page) => (typeof page === 'string' ? page : page[0].id));
  const added = placed.flatMap((page) => (typeof page === 'string' ? [] : page));
  const removed = app.pages.filter((id) => !pages.includes(id));
  const remaining = asNodeRecords(nodes).without(removed.flatMap((id) => idsOfPage(nodes, id)));
  return adapted({ nodes: withNodes(remaining, added), app: { ...app, pages } }, context);
}

/**
 * Those that go when as many are removed from a page on: that one and those behind it, and those
 * before it where too few follow. The first and the last page always stay.
 */
export function pagesToRemove(
  pages: readonly string[],
  targetId: string,
  count: number,
): readonly string[] {
  const index = pages.indexOf(targetId);
  if (index === -1 || pages.length < count + 2) return [];
  const start = Math.max(1, Math.min(index, pages.length - 1 - count));
  return pages.slice(start, start + count);
}

function withVariant(document: ManualModeDocument, productVariantKey: string): ManualModeDocument {
  const { app } = document;
  return { ...document, app: { ...app, metadata: { ...app.metadata, productVariantKey } } };
}

function adapted(document: ManualModeDocument, context: VariantContext): ManualModeDocument {
  const nodes = adaptNodesToProductVariant(document, context);
  const { product } = context.layouts;
  const laidOut = withSettingsOfNewHalves(document.nodes, { ...document, nodes }, product);
  return withSpineTitleKept(document.nodes, laidOut);
}

function newPage(content: LabelledContentArea) {
  const [designRegion] = content.contentLayout.designRegions;
  assertDefined(designRegion, 'Design region was found null when adding pages');
  const layoutRegionSetId = PAGE_REGIONS;
  const page = {
    designRegionId: designRegion.id,
    layoutRegionSetId,
    resources: [],
    layoutStyles: [],
  };
  return newPageWithChildren({ page, content, designRegion, children: [] });
}

/** The page and all that belongs to it. */
function idsOfPage(nodes: NodeMap, pageId: string): string[] {
  const found = pageAndAreaOf(nodes, pageId);
  if (!found) return [];
  const { page, userEditableArea } = found;
  const { backgroundResources, foregroundResources } = page.custom;
  return [
    page.id,
    userEditableArea.id,
    ...backgroundResources,
    ...foregroundResources,
    ...userEditableArea.custom.resources,
  ];
}
