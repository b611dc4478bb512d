import { TestBed } from '@angular/core/testing';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isPhotoNode, isRichTextNode } from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import { TextLayout } from '@/canvas/rich-text/layout/text-layout';
import { boxAround } from '@/canvas/tools/transform/placement';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { centerRectToCornerRect } from '@/core/geometry/rectangles';
import { MM } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { SPINE_TEXT_ID } from '@/model/project/library';
import { contentAreasOfVariant } from '@/products/catalogue/content-areas';
import * as feature from '@/products/features/feature-names';
import { ConfirmDialogResult } from '@/ui/dialogs/confirm-dialog';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { AddPhotosAction } from '../actions/photos/add-photos-action';
import type { UserAction } from '../actions/user-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { PageCommands } from '../commands/page-commands';
import { ManualModeFeatureDataQuery } from '../document/features';
import { ManualModeHistory } from '../document/history';
import { placedAt } from '../document/node-changes';
import { pageBackgroundsByPosition } from '../document/page-backgrounds/page-backgrounds';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import {
  at,
  backgroundNode,
  bookDocument,
  newDocument,
  newNode,
  photoNode,
  textNode,
} from '../testing/documents';
import { book, poster, singlePageBook } from '../testing/hand-made-products';
import { galleryPhotos, openDocument } from '../testing/open-document';
import {
  ChangeSmartLayoutOnAllPagesAction,
  SmartLayoutAction,
} from '../smart-layout/smart-layout-user-actions';
import { ManualModeRichTextNormalizerActions } from '../texts/rich-text-normalizer-actions';
import { withContent } from '../texts/rich-text-query';
import { ManualModePageChangeActions } from '../view/page-change';
import { AddPagesAction } from './add-pages-action';
import { MovePagesAction } from './move-pages-action';
import { RemovePageContentAction, SwapPageContentAction } from './page-content-actions';
import { RemovePagesAction } from './remove-pages-action';
import { RotatePageAction } from './rotate-page-action';

const event = { source: AnalyticsEventSource.TOP_MENU };
const openDialog = vi.fn();
const run = <Args>(action: new () => UserAction<Args>, args: Args) =>
  TestBed.inject(UserActionRunner).run(TestBed.inject(action), event, ...([args] as [Args]));
const document = () => TestBed.inject(ManualModeQuery).persistedData();
const pages = () => document().app.pages;

function open({ app, ...data }: typeof bookDocument, productVariantKey?: string): void {
  const enabledFeatures = [
    feature.AUTO_FULL_SIZE_IMAGE_PLACEMENT,
    feature.ADD_REMOVE_PAGE,
    feature.MOVE_PAGE,
    feature.ROTATE_PAGE,
    feature.SMART_LAYOUTING,
  ];
  const metadata = { ...app.metadata, enabledFeatures, productVariantKey };
  openDocument({ ...data, app: { ...app, metadata } }, [
    { provide: PortalService, useValue: { openDialog } },
    { provide: ManualModeRichTextNormalizerActions, useValue: {} },
  ]);
}

it('adds pages that lay out their photos, and takes them back in one step', async () => {
  open(bookDocument, 'BOOK_4');
  const before = document();
  await run(AddPagesAction, { targetPageId: 'page-1', addPagesAfter: true });
  expect(pages()).toEqual(['page-0', 'page-1', expect.any(String), expect.any(String), 'page-2']);
  const { featureData, productVariantKey } = document().app.metadata;
  expect(productVariantKey).toBe('BOOK_8');
  expect(featureData.smartLayout?.[pages()[2] ?? '']).toHaveLength(2);
  TestBed.inject(ManualModeHistory).undo();
  expect(document()).toEqual(before);
});

it.each([
  { what: 'leaves photos on new pages to customers who arrange all others', isUndone: false },
  { what: 'arranges photos on new pages once that is undone', isUndone: true },
])('$what', async ({ isUndone }) => {
  open(bookDocument, 'BOOK_4');
  await run(ChangeSmartLayoutOnAllPagesAction, true);
  await run(ChangeSmartLayoutOnAllPagesAction, false);
  if (isUndone) TestBed.inject(ManualModeHistory).undo();
  await run(AddPagesAction, { targetPageId: 'page-1', addPagesAfter: true });
  const settings = document().app.metadata.featureData.smartLayout?.[pages()[2] ?? ''];
  expect(settings?.map(({ enabled }) => enabled)).toEqual([isUndone, isUndone]);
});

it('leaves a photo to the customer on a page that became a spread with new pages', async () => {
  open(newDocument(singlePageBook, [[], [photoNode('photo', 'lake')]]), 'SINGLE_4');
  await run(ChangeSmartLayoutOnAllPagesAction, true);
  await run(AddPagesAction, { targetPageId: 'page-0', addPagesAfter: true });
  const photo = document().nodes.get('photo');
  assertDefined(photo);
  const pulled = placedAt(photo, at(280, 60, 50, 50));
  TestBed.inject(ManualModePageChangeActions).navigateToPageByIndex(pages().indexOf('page-1'));
  TestBed.inject(ManualModeHistory).step(() =>
    TestBed.inject(ManualModePersistor).updateNodes([pulled]),
  );
  await run(SmartLayoutAction, undefined);
  expect(document().nodes.get('photo')).toEqual(pulled);
});

it('asks before it removes pages with photos, and then shows the page before them', async () => {
  open(bookDocument, 'BOOK_4');
  await run(AddPagesAction, { targetPageId: 'page-2', addPagesAfter: false });
  TestBed.inject(ManualModePageChangeActions).navigateToPageByIndex(1);
  const before = document();
  openDialog.mockResolvedValueOnce(ConfirmDialogResult.DENIED);
  await run(RemovePagesAction, undefined);
  expect(document()).toBe(before);

  openDialog.mockResolvedValueOnce(ConfirmDialogResult.CONFIRMED);
  await run(RemovePagesAction, undefined);
  expect(pages()).toEqual(['page-0', before.app.pages[3], 'page-2']);
  expect(TestBed.inject(ManualModePageQuery).selectedPageId()).toBe('page-0');
  expect(document().app.metadata.productVariantKey).toBe('BOOK_4');
});

it('asks before the title on the spine goes with the last pages', async () => {
  const place = { layoutObjectIdentifier: SPINE_TEXT_ID };
  const title = newNode('title', { type: 'spine-text', content: '<p>Norwegen</p>' }, place);
  const contentAreas = contentAreasOfVariant(book, 'BOOK_8');
  open(newDocument({ ...book, contentAreas }, [[title]]), 'BOOK_8');
  TestBed.inject(ManualModePageChangeActions).navigateToPageByIndex(1);
  const before = document();
  openDialog.mockResolvedValueOnce(DialogResult.Cancel);
  await run(RemovePagesAction, undefined);
  expect(document()).toBe(before);

  openDialog.mockResolvedValueOnce(DialogResult.Confirm);
  await run(RemovePagesAction, undefined);
  expect(document().nodes.has('title')).toBe(false);
  expect(document().app.metadata.featureData.spineTitle).toBe('<p>Norwegen</p>');
});

it('says beforehand that pages before the shown one go as well', async () => {
  open(bookDocument, 'BOOK_4');
  await run(AddPagesAction, { targetPageId: 'page-1', addPagesAfter: true });
  const { remove } = TestBed.inject(PageCommands);
  const hintOn = (index: number) => {
    TestBed.inject(ManualModePageChangeActions).navigateToPageByIndex(index);
    return remove.hint();
  };
  expect([2, 3].map(hintOn)).toEqual(['', 'MANUAL_MODE.TOOLTIP.REMOVE_LAST_PAGES']);
});

it('moves a page behind another one', async () => {
  open(bookDocument);
  await run(MovePagesAction, { source: 'page-1', target: 'page-2' });
  expect(pages()).toEqual(['page-0', 'page-2', 'page-1']);
});

it('turns a page and turns it back, but never twice the same way', async () => {
  const photo = photoNode('photo', 'lake', { position: at(100, 100, 80, 40) });
  open(newDocument(poster, [[backgroundNode('white', '#ffffff'), photo]]));
  const photoNow = () => pageChildren(document().nodes, 'page-0').find(isPhotoNode)?.common;
  await run(RotatePageAction, 'PORTRAIT');
  await run(RotatePageAction, 'PORTRAIT');
  expect(photoNow()).toMatchObject({ rotation: -90, position: at(100, 100, 80, 40) });
  await run(RotatePageAction, 'LANDSCAPE');
  expect(photoNow()).toMatchObject({ rotation: 0, position: at(100, 100, 80, 40) });
});

/** Whose page is 300 mm wide and 200 mm high. */
function openWidePoster(contents: readonly ManualModeNode[] = []): void {
  const { nodes, ...data } = newDocument(poster, [contents]);
  const wide = [...nodes.values()].map((node) =>
    contents.includes(node) ? node : placedAt(node, at(150, 100, 300, 200)),
  );
  open({ ...data, nodes: new Map(wide.map((node) => [node.id, node])) });
}

it('has all in its old place on a page that is turned back after a text was corrected', async () => {
  const photo = photoNode('photo', 'lake', { position: at(150, 110, 200, 150) });
  const title = textNode('title', 'Am Se', { position: at(150, 20, 100, 15) });
  openWidePoster([photo, title]);
  const placeOf = (id: string) => document().nodes.get(id)?.common;
  const before = [photo, title].map(({ id }) => placeOf(id));
  await run(RotatePageAction, 'PORTRAIT');
  expect(placeOf('photo')?.position.width).toBeLessThan(180);
  const written = document().nodes.get('title');
  assertDefined(written);
  const { position } = written.common;
  const corrected = placedAt(withContent(written as typeof title, '<p>Am See</p>'), {
    ...position,
    width: MM(position.width + 30),
  });
  TestBed.inject(ManualModePersistor).updateNodes([corrected]);
  await run(RotatePageAction, 'LANDSCAPE');
  expect([photo, title].map(({ id }) => placeOf(id))).toEqual(before);
});

it.each([
  { what: 'moves a headline inside', content: 'Sommer', width: 150, expected: 150 },
  { what: 'breaks the lines of a long one', content: 'Unser Sommer am See', width: 280 },
  { what: 'makes a long word smaller', content: 'Sommerferienreisetagebuch', width: 280 },
])('$what that a turned page would cut off', async ({ content, width, expected = 188 }) => {
  const look = '<p style="font-size: 60px">';
  const headline = textNode('headline', '', { position: at(150, 26, width, 40) });
  openWidePoster([withContent(headline, `${look}${content}</p>`)]);
  await run(RotatePageAction, 'PORTRAIT');
  const [text] = pageChildren(document().nodes, 'page-0').filter(isRichTextNode);
  assertDefined(text);
  const { topLeft, bottomRight } = centerRectToCornerRect(boxAround(text.common));
  expect(text.common.rotation).toBe(-90);
  expect(text.common.position.width).toBeCloseTo(expected, 0);
  expect(Math.min(topLeft.x, topLeft.y)).toBeGreaterThan(5.9);
  expect([bottomRight.x < 294, bottomRight.y < 194.1]).toEqual([true, true]);
  const [longestWord, whole] = await Promise.all([
    TestBed.inject(TextLayout).sizeOf(text.custom.content, 'min-content'),
    TestBed.inject(TextLayout).sizeOf(text.custom.content, text.common.position.width),
  ]);
  expect(longestWord.width).toBeLessThanOrEqual(text.common.position.width);
  expect(whole.height).toBeLessThanOrEqual(text.common.position.height);
  TestBed.inject(ManualModeHistory).undo();
  expect(document().nodes.get('headline')).toEqual(withContent(headline, `${look}${content}</p>`));
});

it('offers to turn a page that a photo would fill the other way round', async () => {
  openWidePoster();
  await run(RotatePageAction, 'PORTRAIT');
  const { currentPageOrientation } = TestBed.inject(ManualModeFeatureDataQuery);
  const addPhoto = async (answer: ConfirmDialogResult) => {
    openDialog.mockReset().mockResolvedValueOnce(answer);
    const photoResources = galleryPhotos.slice(0, 1);
    await run(AddPhotosAction, { photoResources, onlyReplace: false });
    return [openDialog.mock.calls.length, currentPageOrientation()];
  };
  expect(await addPhoto(ConfirmDialogResult.DENIED)).toEqual([1, 'PORTRAIT']);
  TestBed.inject(ManualModeHistory).undo();
  expect(await addPhoto(ConfirmDialogResult.CONFIRMED)).toEqual([1, 'LANDSCAPE']);
  expect(pageChildren(document().nodes, 'page-0').find(isPhotoNode)?.common).toMatchObject({
    rotation: 0,
    position: { width: expect.closeTo(300), height: expect.closeTo(200) },
  });
  expect(await addPhoto(ConfirmDialogResult.CONFIRMED)).toEqual([0, 'LANDSCAPE']);
});

it('lets the halves of a spread change places, with their colours', async () => {
  const colour = (id: string, position: 'Left' | 'Right') => {
    const node = backgroundNode(id, id);
    return { ...node, custom: { ...node.custom, position } };
  };
  const photo = photoNode('photo', 'lake', { position: at(80, 100) });
  const panorama = photoNode('panorama', 'hill', { position: at(180, 50, 200, 40) });
  const crossing = photoNode('crossing', 'boat', { position: at(170, 150, 100, 40) });
  const content = [
    panorama,
    crossing,
    colour('#111111', 'Left'),
    colour('#222222', 'Right'),
    photo,
  ];
  open(newDocument(book, [[], content]));
  TestBed.inject(ManualModePageChangeActions).goToNextPage();
  await run(SwapPageContentAction, undefined);
  const { nodes } = document();
  const backgrounds = pageBackgroundsByPosition(nodes, 'page-1');
  expect(nodes.get('photo')?.common.position).toEqual(at(280, 100));
  expect(nodes.get('panorama')?.common.position).toEqual(panorama.common.position);
  expect(nodes.get('crossing')?.common.position).toEqual(at(350, 150, 100, 40));
  expect(backgrounds.get('Left')?.custom).toMatchObject({ color: '#222222' });
  expect(backgrounds.get('Right')?.custom).toMatchObject({ color: '#111111' });
});

it('does not offer to swap the halves where all lies on both', () => {
  const panorama = photoNode('panorama', 'lake', { position: at(200, 100, 300, 100) });
  open(newDocument(book, [[], [panorama]]));
  TestBed.inject(ManualModePageChangeActions).goToNextPage();
  expect(TestBed.inject(SwapPageContentAction).canExecute()).toBe(false);
});

it('empties one half of a spread', async () => {
  open(bookDocument);
  TestBed.inject(ManualModePageChangeActions).goToNextPage();
  await run(RemovePageContentAction, 'Left');
  const { nodes } = document();
  expect(
    pageChildren(nodes, 'page-1')
      .filter(isPhotoNode)
      .map(({ id }) => id),
  ).toEqual(['right-photo']);
  const white = pageBackgroundsByPosition(nodes, 'page-1').get('Left')?.custom;
  expect(white).toMatchObject({ color: '#ffffff' });
});
