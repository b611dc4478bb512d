import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import type { BackgroundColorData, PhotoNode } from '@/canvas/document/manual-mode-node';
import { isPhotoNode } from '@/canvas/document/node-kinds';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import { withPhoto } from '@/canvas/document/photo-fit';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { BackgroundResourceImageService } from '@/photos/design-pictures/background-resource-image-service';
import { ToastService } from '@/ui/toast/toast-service';
import { ManualModeHistory } from '../../document/history';
import {
  type PageBackgroundData,
  type PageBackgroundNode,
  pageBackgroundNodes,
} from '../../document/page-backgrounds/page-backgrounds';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeQuery } from '../../document/query';
import type { ManualModeData } from '../../document/state';
import { at, newDocument, newNode, photoNode, UNMOVED } from '../../testing/documents';
import { book } from '../../testing/hand-made-products';
import { openDocument } from '../../testing/open-document';
import { ManualModePageChangeActions } from '../../view/page-change';
import { ManualModeSelectionPersistor, ManualModeSelectionQuery } from '../../view/selection';
import { UndoAction } from '../undo-redo-actions';
import {
  ApplyToAllPageBackgroundAction,
  RemoveBackgroundFromAllInnerPagesAction,
} from './all-pages-background-actions';
import {
  ApplyColorPageBackgroundAction,
  ApplyImagePageBackgroundAction,
  ApplyPhotoPageBackgroundAction,
} from './apply-background-actions';
import { backgroundForAllPages } from './background-choice';
import {
  ManualModeBackgroundOpacityPersistor,
  SetBackgroundOpacityAction,
} from './edit-background-actions';

const enabledFeatures = [
  'BACKGROUND',
  'BACKGROUND_PNG_RESOURCE',
  'BACKGROUND_SVG_RESOURCE',
  'BACKGROUND_USER_PHOTO_RESOURCE',
];
const event = { source: AnalyticsEventSource.SIDEBAR };
const translateAndDisplayMessage = vi.fn();
const displayMessage = vi.fn();

const colored = (color: string, position: PageOrHalf): BackgroundColorData => ({
  type: 'background-color-resource',
  color,
  position,
  opacity: 1,
});
const colorNode = (id: string, color: string, position: PageOrHalf) =>
  newNode(id, colored(color, position));

const photo = photoNode('photo', 'lake', { position: at(100, 100) });
const red = [colorNode('red-left', '#ff0000', 'Left'), colorNode('blue-right', '#0000ff', 'Right')];

function open(contents: Parameters<typeof newDocument>[1], page: number) {
  const document: ManualModeData = newDocument(book, contents);
  const metadata = { ...document.app.metadata, enabledFeatures };
  openDocument({ ...document, app: { ...document.app, metadata } }, [
    { provide: ToastService, useValue: { translateAndDisplayMessage, displayMessage } },
    {
      provide: BackgroundResourceImageService,
      useValue: { getOriginalSize: () => Promise.resolve({ width: 300, height: 200 }) },
    },
  ]);
  TestBed.inject(ManualModePageChangeActions).navigateToPageByIndex(page);
}

function nameOf(background: PageBackgroundData): string | undefined {
  if (background.type === 'background-color-resource') return background.color;
  if (background.type === 'background-image-resource') return background.bundleId;
  return background.projectPageResource.resourceId;
}

/** What lies behind each page, by its side. */
const backgrounds = () =>
  [0, 1, 2].map((page) =>
    Object.fromEntries(
      pageBackgroundNodes(TestBed.inject(ManualModeQuery).nodes(), `page-${page}`).map(
        ({ custom }) => [custom.position, nameOf(custom)],
      ),
    ),
  );

it('gives one half of a spread a colour and leaves the other as it is', async () => {
  open([[], red], 1);
  const args = { color: '#00ff00', position: 'Left', opacity: 1 } as const;
  await TestBed.inject(ApplyColorPageBackgroundAction).__execute(event, args);
  expect(backgrounds()).toEqual([{}, { Left: '#00ff00', Right: '#0000ff' }, {}]);
  TestBed.inject(ManualModeHistory).undo();
  expect(backgrounds()[1]).toEqual({ Left: '#ff0000', Right: '#0000ff' });
});

it('tells that the cover has no halves of its own', async () => {
  open([], 0);
  const args = { backgroundBundleId: 'sand', position: 'Left', opacity: 1 } as const;
  const action = TestBed.inject(ApplyImagePageBackgroundAction);
  expect(action.canExecuteLeft()).toBe(false);
  await action.__execute(event, args);
  expect(translateAndDisplayMessage).toHaveBeenCalledWith(
    'MANUAL_MODE.TOAST.COPY_BACKGROUND_NOT_ALLOWED',
  );
  expect(TestBed.inject(ManualModeHistory).canUndo()).toBe(false);
});

it('moves a photo from its frame behind the page, no larger than it has to be', async () => {
  open([[], [withPhoto(photo, { imageTransform: { ...UNMOVED, rotation: 90 } })]], 1);
  const photoNode = TestBed.inject(ManualModeQuery).nodes().get('photo') as PhotoNode;
  const args = { type: 'from-photo-node', photoNode, position: 'Right' } as const;
  await TestBed.inject(ApplyPhotoPageBackgroundAction).__execute(event, args);
  expect(backgrounds()[1]).toMatchObject({ Right: 'lake' });
  const { nodes } = TestBed.inject(ManualModeQuery);
  expect(nodes().has('photo')).toBe(false);
  const [behind] = pageBackgroundNodes(nodes(), 'page-1').filter(isPhotoNode);
  expect(behind?.custom.projectPageResource.imageTransform.scaleX).toBeCloseTo(1);
});

it('gives all inner pages the backgrounds of the shown one', async () => {
  open([[colorNode('cover', '#123456', 'Full')], red, []], 1);
  await TestBed.inject(ApplyToAllPageBackgroundAction).__execute(event, undefined);
  const [cover, ...pages] = backgrounds();
  expect(cover).toEqual({ Full: '#123456' });
  expect(pages).toEqual([1, 2].map(() => ({ Left: '#ff0000', Right: '#0000ff' })));
});

it('gives all inner pages what lies behind one half, which stays selected', async () => {
  const others = [colorNode('green', '#00ff00', 'Left'), colorNode('grey', '#888888', 'Right')];
  open([[], red, others], 1);
  TestBed.inject(ManualModeSelectionPersistor).addSelectedComponents(['red-left']);
  const [selected] = TestBed.inject(ManualModeSelectionQuery).selectedNodes();
  const wanted = backgroundForAllPages(selected as PageBackgroundNode);
  await TestBed.inject(ApplyToAllPageBackgroundAction).__execute(event, wanted);
  expect(backgrounds().slice(1)).toEqual([
    { Left: '#ff0000', Right: '#0000ff' },
    { Left: '#ff0000', Right: '#888888' },
  ]);
  const [stillSelected] = TestBed.inject(ManualModeSelectionQuery).selectedNodes();
  expect(stillSelected?.custom).toEqual(selected?.custom);
  TestBed.inject(UndoAction).__execute(event);
  expect(TestBed.inject(ManualModePageQuery).selectedPageId()).toBe('page-1');
});

it('leaves a photo behind its half when it comes behind the other one, too', async () => {
  const { custom, ...node } = photoNode('behind', 'lake');
  const photoNodeBehind: PhotoNode = { ...node, custom: { ...custom, position: 'Left' } };
  open([[], [photoNodeBehind]], 1);
  const args = { type: 'from-photo-node', photoNode: photoNodeBehind, position: 'Right' } as const;
  await TestBed.inject(ApplyPhotoPageBackgroundAction).__execute(event, args);
  expect(backgrounds()[1]).toEqual({ Left: 'lake', Right: 'lake' });
});

it('says how many photos have gone from other pages for the background of this one', async () => {
  const behind = (id: string, resourceId: string, position: PageOrHalf) => {
    const { custom, ...node } = photoNode(id, resourceId);
    return { ...node, custom: { ...custom, position } };
  };
  const photos = [behind('left', 'lake', 'Left'), behind('right', 'boat', 'Right')];
  open([[behind('cover', 'hill', 'Full')], red, photos], 1);
  const text = 'MANUAL_MODE.TOAST.APPLY_BACKGROUND_TO_ALL_PAGES';
  TestBed.inject(TranslateService).setTranslation('de', { [text]: '{{nof_photos}} went' });
  TestBed.inject(TranslateService).use('de');
  displayMessage.mockClear();
  const lake: PageBackgroundData = { ...behind('', 'lake', 'Full').custom };
  await TestBed.inject(ApplyToAllPageBackgroundAction).__execute(event, [lake]);
  expect(displayMessage.mock.calls).toEqual([['1 went']]);
  TestBed.inject(ManualModeHistory).undo();
  await TestBed.inject(ApplyToAllPageBackgroundAction).__execute(event, undefined);
  expect(displayMessage.mock.lastCall).toEqual(['2 went']);
});

it('makes white all that has a background, and nothing else', async () => {
  open([[colorNode('cover', '#ff0000', 'Full')], red, [colorNode('last', '#ff0000', 'Right')]], 1);
  const action = TestBed.inject(RemoveBackgroundFromAllInnerPagesAction);
  TestBed.inject(ManualModeSelectionPersistor).addSelectedComponents(['red-left']);
  expect(action.willRemoveBackgroundsFromNonSelectedPages()).toBe(true);
  await action.__execute(event, colored('#ff0000', 'Left'));
  expect(backgrounds()).toEqual([
    { Full: '#ff0000' },
    { Left: '#ffffff', Right: '#0000ff' },
    { Left: '#ffffff', Right: '#ffffff' },
  ]);
});

it.each([
  { how: 'pulled by the mouse', pulls: [[0.9, 0.6, 0.7]] },
  { how: 'changed by a held arrow key', pulls: [[0.9], [0.8], [0.7]] },
])('makes one step of an opacity that is $how', ({ pulls }) => {
  open([[], red], 1);
  const opacity = () =>
    (TestBed.inject(ManualModeQuery).nodes().get('red-left')?.custom as BackgroundColorData)
      .opacity;
  const persistor = TestBed.inject(ManualModeBackgroundOpacityPersistor);
  for (const pull of pulls) {
    const history = TestBed.inject(ManualModeHistory).snapshot();
    for (const each of pull) persistor.setBackgroundOpacity('red-left', each);
    const args = { backgroundId: 'red-left', opacity: pull.at(-1) ?? 1, history };
    TestBed.inject(SetBackgroundOpacityAction).__execute(event, args);
  }
  expect(opacity()).toBe(0.7);
  TestBed.inject(ManualModeHistory).undo();
  expect(opacity()).toBe(1);
});
