import { TestBed } from '@angular/core/testing';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import {
  isBackgroundColorNode,
  isFramePhotoNode,
  isRichTextNode,
} from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import { parseRichText } from '@/canvas/rich-text/document/rich-text-schema';
import { collectFontsAndSizes } from '@/canvas/rich-text/document/rich-text-tree';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { contentAreasOfVariant } from '@/products/catalogue/content-areas';
import { UserActionRunner } from '../../actions/user-action-runner';
import { hasNonWhitePageBackground } from '../../document/page-backgrounds/page-backgrounds';
import type { FeatureData } from '../../document/metadata';
import { ManualModeQuery } from '../../document/query';
import { newSmartLayoutSetting } from '../../smart-layout/smart-layout-settings';
import { openAsStored } from '../../testing/design-device';
import { backgroundNode, newDocument, photoNode, textNode } from '../../testing/documents';
import { book, halfAsWide, poster, singlePageBook } from '../../testing/hand-made-products';
import { ChangeProductAction } from './change-product-action';

const bookOf = (variantKey: string) => (variantKey.startsWith('BOOK') ? book : singlePageBook);

/** The variant, and for each page behind the cover its photo or colour, or a dot where it is blank. */
function pagesNow(): string {
  const { nodes, app } = TestBed.inject(ManualModeQuery).persistedData();
  const contentOf = (id: string) => {
    const children = pageChildren(nodes, id);
    const color = children.filter(isBackgroundColorNode).find(hasNonWhitePageBackground);
    return children.find(isFramePhotoNode)?.id ?? color?.custom.color ?? '.';
  };
  return [app.metadata.productVariantKey, ...app.pages.slice(1).map(contentOf)].join(' ');
}

function contentFor(text: string, index: number): ManualModeNode[] {
  if (text === '.') return [];
  return text.startsWith('#')
    ? [backgroundNode(`colour-${index}`, text)]
    : [photoNode(text, 'lake')];
}

async function open(pages: string, featureData: FeatureData = {}): Promise<void> {
  const [variantKey = '', ...texts] = pages.split(' ');
  const product = bookOf(variantKey);
  const contentAreas = contentAreasOfVariant(product, variantKey);
  const document = newDocument({ ...product, contentAreas }, [[], ...texts.map(contentFor)]);
  await openAsStored(document, { productVariantKey: variantKey, featureData }, () => true);
}

const changeTo = ({ key }: { readonly key: string }) =>
  TestBed.inject(UserActionRunner).run(
    TestBed.inject(ChangeProductAction),
    { source: AnalyticsEventSource.SIDEBAR },
    { data: { key } },
  );

it.each([
  ['a full book', 'SINGLE_8 a b c d e', 'BOOK_12 a b c d . e'],
  ['a book with blank single pages', 'SINGLE_8 . b c d .', 'BOOK_8 b c d .'],
  ['a book with a blank page in the middle', 'SINGLE_8 a b . d e', 'BOOK_12 a b . d . e'],
  ['a book that is only begun', 'SINGLE_12 a b . . . . .', 'BOOK_12 a b . . . .'],
  ['a book of spreads', 'BOOK_4 a b', 'SINGLE_8 . a b . .'],
  ['a book with a coloured end', 'SINGLE_8 . b c d #204060', 'BOOK_8 b c d #204060'],
])('%s is as before when it comes back from another format', async (_, before, there) => {
  await open(before);
  await changeTo(bookOf(there));
  expect(pagesNow()).toBe(there);
  await changeTo(bookOf(before));
  expect(pagesNow()).toBe(before);
});

it.each([true, false])(
  'pages that come new lay out their photos as the others: %s',
  async (are) => {
    const smartLayout = { 'page-1': [newSmartLayoutSetting('Left', are)] };
    await open('BOOK_4 a b', { smartLayout });
    await changeTo(singlePageBook);
    const { app } = TestBed.inject(ManualModeQuery).persistedData();
    const settings = app.metadata.featureData.smartLayout?.[app.pages[1] ?? ''];
    expect(settings?.map(({ enabled }) => enabled)).toEqual([are]);
  },
);

it('keeps photos as large as they are, however often the format changes', async () => {
  await open('BOOK_4 a b');
  const sizeNow = () => {
    const { width = 0, height = 0 } =
      TestBed.inject(ManualModeQuery).nodes().get('a')?.common.position ?? {};
    return [width, height];
  };
  const before = sizeNow();
  for (const product of [halfAsWide(book), book, halfAsWide(book)]) await changeTo(product);
  expect(sizeNow()).toEqual(before.map((length) => length / 2));
  await changeTo(book);
  expect(sizeNow()).toEqual(before);
});

it('becomes no longer because all of its pages have the same colour', async () => {
  await open('SINGLE_8 #204060 #204060 #204060 #204060 #204060');
  await changeTo(book);
  expect(pagesNow()).toBe('BOOK_4 #204060 #204060');
});

it.each([
  { size: 60, from: halfAsWide(poster), to: poster, there: 85 },
  { size: 500, from: halfAsWide(poster), to: poster, there: 600 },
  { size: 9, from: poster, to: halfAsWide(poster), there: 8 },
])('letters of $size px keep their share of a poster', async ({ size, from, to, there }) => {
  const content = `<p style="font-size: ${size}px">2027</p>`;
  const { custom, ...node } = textNode('text', '');
  const text = { ...node, custom: { ...custom, content } };
  await openAsStored(newDocument(from, [[text]]), {}, () => true);
  const sizesNow = () => {
    const now = TestBed.inject(ManualModeQuery).nodes().get('text');
    return now && isRichTextNode(now) && collectFontsAndSizes(parseRichText(now.custom.content));
  };
  await changeTo(to);
  expect(sizesNow()).toMatchObject({ fontSizes: new Set([there]) });
  await changeTo(from);
  expect(sizesNow()).toMatchObject({ fontSizes: new Set([size]) });
});
