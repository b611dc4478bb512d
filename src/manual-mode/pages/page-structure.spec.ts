import { isBackgroundColorNode, isSpineTextNode } from '@/canvas/document/node-kinds';
import { pageChildren, pageNodeById } from '@/canvas/document/page-nodes';
import { assertDefined } from '@/core/util/assertions';
import { SPINE_TEXT_ID } from '@/model/project/library';
import { withNodes } from '../document/node-changes';
import type { ManualModeDocument } from '../document/state';
import type { VariantContext } from '../page-layouts/adapt-to-variant';
import { at, backgroundNode, newDocument, photoNode } from '../testing/documents';
import { book, singlePageBook } from '../testing/hand-made-products';
import { bookLayoutData, newPageLayout, textSlot } from '../testing/page-layouts';
import { newSmartLayoutSetting } from '../smart-layout/smart-layout-settings';
import {
  adaptPageCountToVariant,
  pagesToRemove,
  withoutPages,
  withPageMovedBehind,
  withPagesAddedAt,
} from './page-structure';

const context: VariantContext = {
  layouts: bookLayoutData,
  backgroundSizes: new Map(),
};

const white = (id: string) => backgroundNode(id, '#ffffff');
const { nodes, app } = newDocument(book, [
  [white('w0'), photoNode('front', 'lake', { position: at(300, 100) })],
  [white('w1'), photoNode('one', 'boat')],
  [white('w2'), photoNode('two', 'hill')],
]);
const document: ManualModeDocument = {
  nodes,
  app: { ...app, metadata: { ...app.metadata, productVariantKey: 'BOOK_4' } },
};

/** What lies on each page: the photos, or how many backgrounds. */
const contentOf = (changed: ManualModeDocument) =>
  changed.app.pages.map((id) => {
    const children = pageChildren(changed.nodes, id);
    const photos = children.filter((node) => !isBackgroundColorNode(node));
    return photos.map((node) => node.id).join() || `${children.length}`;
  });
const namesOf = (changed: ManualModeDocument) =>
  changed.app.pages.map((id) => pageNodeById(changed.nodes, id)?.custom.contentArea.name);

it('adds white pages, and leaves the others as they are', () => {
  const added = withPagesAddedAt(document, 2, 'BOOK_8', context);
  expect(contentOf(added)).toEqual(['front', 'one', '2', '2', 'two']);
  expect(namesOf(added)).toEqual(['cover', 'page-1', 'page-2', 'page-3', 'page-4']);
  expect(added.app.metadata.productVariantKey).toBe('BOOK_8');
  for (const id of ['page-0', 'page-1', 'front', 'one', 'two']) {
    expect(added.nodes.get(id)).toBe(document.nodes.get(id));
  }
});

it('keeps what lies on the front when the spine grows', () => {
  const grown = adaptPageCountToVariant(document, 'BOOK_12', context);
  expect(contentOf(grown)).toEqual(['front', 'one', 'two', '2', '2', '2', '2']);
  expect(grown.nodes.get('front')?.common.position).toEqual(at(320, 100));

  const back = adaptPageCountToVariant(grown, 'BOOK_4', context);
  expect(contentOf(back)).toEqual(['front', 'one', 'two']);
  expect(back.nodes.get('front')?.common.position).toEqual(at(300, 100));
  expect(back.nodes.size).toBe(document.nodes.size + 1);
});

it('keeps the title on the spine while that is too narrow for it', () => {
  const place = textSlot('spine', at(210, 100, 150, 8), '', {
    layoutObjectIdentifier: SPINE_TEXT_ID,
  });
  const contentLayouts = book.contentLayouts.map((layout) =>
    layout.id === 'cover-wide' ? { ...layout, defaultPredefinedLayout: 'titled' } : layout,
  );
  const layouts = {
    ...bookLayoutData,
    product: { ...book, contentLayouts },
    predefinedLayouts: new Map([['titled', newPageLayout([place])]]),
  };
  const withLength = (changed: ManualModeDocument, variantKey: string) =>
    adaptPageCountToVariant(changed, variantKey, { ...context, layouts });
  const spineOf = (changed: ManualModeDocument) =>
    [...changed.nodes.values()].find(isSpineTextNode);

  const thick = withLength(document, 'BOOK_12');
  const spine = spineOf(thick);
  assertDefined(spine);
  const content = '<p>Norwegen</p>';
  const titled = { ...spine, custom: { ...spine.custom, content } };
  const thin = withLength({ ...thick, nodes: withNodes(thick.nodes, [titled]) }, 'BOOK_4');
  expect(spineOf(thin)).toBeUndefined();
  const again = withLength(withLength(thin, 'BOOK_8'), 'BOOK_12');
  expect(spineOf(again)?.custom.content).toBe(content);
  expect(again.app.metadata.featureData.spineTitle).toBeUndefined();
});

it('gives up blank pages before designed ones, wherever they are', () => {
  const large = withPagesAddedAt(document, 1, 'BOOK_8', context);
  expect(contentOf(large)).toEqual(['front', '2', '2', 'one', 'two']);
  const small = adaptPageCountToVariant(large, 'BOOK_4', context);
  expect(contentOf(small)).toEqual(['front', 'one', 'two']);
});

it('removes pages with all that belongs to them', () => {
  const large = withPagesAddedAt(document, 3, 'BOOK_8', context);
  const removed = withoutPages(large, ['page-1', 'page-2'], 'BOOK_4', context);
  expect(contentOf(removed)).toEqual(['front', '2', '2']);
  expect(namesOf(removed)).toEqual(['cover', 'page-1', 'page-2']);
  expect([...removed.nodes.keys()].filter((id) => /one|two|w[12]|page-[12]/.test(id))).toEqual([]);
});

it('moves a page, whose place it then has', () => {
  const moved = withPageMovedBehind(document, 'page-1', 'page-2', context);
  expect(contentOf(moved)).toEqual(['front', 'two', 'one']);
  expect(namesOf(moved)).toEqual(['cover', 'page-1', 'page-2']);
  expect(withPageMovedBehind(document, 'page-1', 'page-1', context)).toBe(document);
  expect(withPageMovedBehind(document, 'page-1', 'unknown', context)).toBe(document);
});

it.each([true, false])('lays out the new half of a page as the one it had: %s', (enabled) => {
  const { nodes, app } = newDocument(singlePageBook);
  const featureData = {
    smartLayout: {
      'page-1': [newSmartLayoutSetting('Right', enabled)],
      'page-2': [newSmartLayoutSetting('Right', !enabled)],
    },
  };
  const metadata = { ...app.metadata, productVariantKey: 'SINGLE_4', featureData };
  const before: ManualModeDocument = { nodes, app: { ...app, metadata } };
  const layouts = { ...bookLayoutData, product: singlePageBook };
  const added = withPagesAddedAt(before, 1, 'SINGLE_8', { ...context, layouts });
  const settings = added.app.metadata.featureData.smartLayout;
  expect(settings?.['page-1']).toEqual([
    newSmartLayoutSetting('Right', enabled),
    newSmartLayoutSetting('Left', enabled),
  ]);
  expect(settings?.['page-2']).toBe(featureData.smartLayout['page-2']);
});

it.each([
  ['c', 2, 'cd'],
  ['e', 2, 'de'],
  ['f', 2, 'de'],
  ['a', 2, 'bc'],
  ['c', 4, 'bcde'],
  ['c', 5, ''],
  ['x', 1, ''],
])('from page %s on removes %i pages: %s', (target, count, expected) => {
  expect(pagesToRemove([...'abcdef'], target, count).join('')).toBe(expected);
});
