import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { pageChildren, type PageOrHalf } from '@/canvas/document/page-nodes';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { Point } from '@/core/geometry/geometry';
import { MM } from '@/core/geometry/units';
import { COPY_CUT_PAGE } from '@/products/features/feature-names';
import { ManualModeFeatureDataPersistor } from '../../document/features';
import { ManualModeHistory } from '../../document/history';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeQuery } from '../../document/query';
import { CopyCutPageContentAction } from '../../pages/copy-cut-page-content-action';
import { ManualModeSmartLayoutQuery } from '../../smart-layout/manual-mode-smart-layout-query';
import { newSmartLayoutSetting } from '../../smart-layout/smart-layout-settings';
import {
  at,
  newDocument,
  newNode,
  photoNode,
  textNode,
  withFeatures,
} from '../../testing/documents';
import { book } from '../../testing/hand-made-products';
import { openDocument } from '../../testing/open-document';
import { ManualModeAddResourcesPersistor } from '../../view/add-positions';
import { ManualModePageChangeActions } from '../../view/page-change';
import { ManualModeSelectionPersistor, ManualModeSelectionQuery } from '../../view/selection';
import { ManualModeZIndexPersistor } from '../arrange/manual-mode-z-index-persistor';
import type { UserAction } from '../user-action';
import { CopyAction, CutAction, RemoveAction } from './clipboard-actions';
import { PasteAction } from './paste-action';

const event = { source: AnalyticsEventSource.SHORTCUTS };
const flags = { movable: true, rotatable: true, scalable: true, deletable: true };
const color = (id: string, value: string, position: PageOrHalf) =>
  newNode(
    id,
    { type: 'background-color-resource', color: value, position, opacity: 1 },
    { modificationFlags: { movable: false, rotatable: false, scalable: false, deletable: false } },
  );

const spread = [
  color('red', '#ff0000', 'Left'),
  color('white', '#ffffff', 'Right'),
  photoNode('photo', 'lake', { position: at(100, 100), zIndex: 1 }),
  textNode('text', 'Hallo', { position: at(300, 100), zIndex: 2 }),
  photoNode('frame', 'boat', {
    position: at(300, 50),
    modificationFlags: { ...flags, movable: false, deletable: false },
  }),
];

beforeEach(() => {
  openDocument(withFeatures(newDocument(book, [[], spread]), COPY_CUT_PAGE));
  goToPage(1);
});

const goToPage = (index: number) =>
  TestBed.inject(ManualModePageChangeActions).navigateToPageByIndex(index);
const run = (action: Type<UserAction>) => TestBed.inject(action).__execute(event, undefined);
const paste = (point?: Point<MM>) => TestBed.inject(PasteAction).__execute(event, point);
const pointAt = (x: number, y: number) =>
  TestBed.inject(ManualModeAddResourcesPersistor).setLastContextMenuPosition({
    x: MM(x),
    y: MM(y),
  });
const undo = () => TestBed.inject(ManualModeHistory).undo();

function select(...ids: readonly string[]): void {
  TestBed.inject(ManualModeSelectionPersistor).clearSelectedComponents();
  TestBed.inject(ManualModeSelectionPersistor).addSelectedComponents(ids);
}

function onPage(): readonly ManualModeNode[] {
  const pageId = TestBed.inject(ManualModePageQuery).selectedPageId();
  return pageChildren(TestBed.inject(ManualModeQuery).nodes(), pageId);
}

function nameOf({ custom }: ManualModeNode): string {
  if (custom.type === 'background-color-resource') return `${custom.position} ${custom.color}`;
  if (custom.type === 'photo-resource') return custom.projectPageResource.resourceId ?? 'empty';
  return custom.type;
}

const contents = () => onPage().map(nameOf).toSorted();
const selected = () => TestBed.inject(ManualModeSelectionQuery).selectedNodes();
const centers = (nodes: readonly ManualModeNode[]) =>
  nodes.map(({ common: { position } }) => [position.centerX, position.centerY]);

it('pastes each copy beside the last one, above all others', async () => {
  select('photo', 'frame');
  await run(CopyAction);
  for (const center of [110, 120]) {
    await paste();
    expect(selected().map(nameOf)).toEqual(['lake']);
    expect(centers(selected())).toEqual([[center, center]]);
  }
  expect(Math.max(...onPage().map(({ common }) => common.zIndex))).toBe(
    selected()[0]?.common.zIndex,
  );
  goToPage(2);
  await paste();
  expect(centers(onPage())).toEqual([[120, 120]]);
});

it('pastes no text as raised that cannot be printed so', async () => {
  const raised = textNode('raised', 'Hallo', { position: at(100, 150) }, ['RaisedPrintAddOn']);
  TestBed.inject(ManualModeZIndexPersistor).addNodesToFront([raised]);
  select('raised');
  await run(CopyAction);
  await paste();
  expect(selected()[0]?.custom).toMatchObject({ type: 'rich-text-resource', addons: [] });
});

it('brings back what was cut to where it was', async () => {
  select('text', 'photo', 'frame');
  await run(CutAction);
  expect(contents()).toEqual(['Left #ff0000', 'Right #ffffff', 'boat']);
  expect(selected().map(({ id }) => id)).toEqual(['frame']);
  await paste();
  expect(centers(selected())).toEqual([
    [300, 100],
    [100, 100],
  ]);
});

it('empties frames that have to stay, and makes backgrounds white', async () => {
  select('text', 'frame', 'red');
  await run(RemoveAction);
  expect(contents()).toEqual(['Left #ffffff', 'Right #ffffff', 'empty', 'lake']);
  expect(selected()).toEqual([]);
  select('frame');
  expect(TestBed.inject(RemoveAction).canExecute()).toBe(false);
  undo();
  expect(contents()).toEqual([
    'Left #ff0000',
    'Right #ffffff',
    'boat',
    'lake',
    'rich-text-resource',
  ]);
});

it('pastes a background behind the same half of another page', async () => {
  select('red');
  await run(CopyAction);
  goToPage(2);
  await paste();
  expect(contents()).toEqual(['Left #ff0000', 'Right #ffffff']);
  expect(selected().map(nameOf)).toEqual(['Left #ff0000']);
});

it('copies a half of a spread to the same place of the other one', async () => {
  pointAt(50, 20);
  await TestBed.inject(CopyCutPageContentAction).__execute(event, { cutPage: false });
  await paste({ x: MM(350), y: MM(20) });
  const photos = () => onPage().filter((node) => nameOf(node) === 'lake');
  expect(centers(photos())).toEqual([
    [100, 100],
    [300, 100],
  ]);
  expect(contents()).toContain('Right #ff0000');
  undo();
  expect(centers(photos())).toEqual([[100, 100]]);
});

it('moves the content of a page to the half at which the customer points', async () => {
  for (const side of ['Left', 'Right'] as const) {
    const setting = newSmartLayoutSetting(side, true);
    TestBed.inject(ManualModeFeatureDataPersistor).setSmartLayoutState('page-2', setting);
  }
  const action = TestBed.inject(CopyCutPageContentAction);
  pointAt(50, 20);
  expect(action.pageContainsNodes()).toBe(true);
  await action.__execute(event, { cutPage: true });
  expect(contents()).toEqual(['Left #ffffff', 'Right #ffffff', 'boat', 'rich-text-resource']);
  expect(action.pageContainsNodes()).toBe(false);
  goToPage(0);
  expect(TestBed.inject(PasteAction).canExecute()).toBe(false);
  goToPage(2);
  await paste({ x: MM(350), y: MM(20) });
  expect(contents()).toEqual(['Left #ffffff', 'Right #ff0000', 'lake']);
  expect(centers(onPage().filter((node) => nameOf(node) === 'lake'))).toEqual([[300, 100]]);
  const settings = TestBed.inject(ManualModeSmartLayoutQuery).smartLayoutState()['page-2'];
  expect(settings?.map(({ enabled }) => enabled)).toEqual([true, false]);
});
