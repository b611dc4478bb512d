import { TestBed } from '@angular/core/testing';
import { AnalyticsEvent, AnalyticsEventSource } from '@/core/analytics-events';
import { MM } from '@/core/geometry/units';
import { at, backgroundNode, newDocument, newNode, photoNode } from '../testing/documents';
import { book, poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { ManualModeAddResourcesPersistor } from '../view/add-positions';
import { ManualModeClipboardQuery } from '../view/clipboard';
import { ManualModeSelectionQuery } from '../view/selection';
import { BringToFrontAction } from './arrange/stacking-actions';
import { CopyAction } from './clipboard/clipboard-actions';
import { SelectAction, type SelectActionArgs } from './select-action';

const event = { source: AnalyticsEventSource.CONTEXT_MENU };

const spread = [
  backgroundNode('white', '#FFFFFF'),
  photoNode('left', 'lake', { position: at(100, 100) }),
  photoNode('middle', 'lake', { position: at(200, 100) }),
  photoNode('right', 'boat', { position: at(300, 100) }),
  photoNode('fixed', 'boat', { position: at(300, 100), selectable: false }),
  newNode('spine', { type: 'spine-text', content: '<p>2026</p>' }, { position: at(200, 100) }),
];

const selected = () => TestBed.inject(ManualModeSelectionQuery).selectedNodeIds();

function select(...steps: readonly SelectActionArgs[]): readonly string[] {
  for (const step of steps) TestBed.inject(SelectAction).__execute(event, step);
  return selected();
}

function openContextMenu(x: number): void {
  TestBed.inject(ManualModeAddResourcesPersistor).setLastContextMenuPosition({
    x: MM(x),
    y: MM(10),
  });
}

it('selects what is clicked, but neither fixed things nor the white of the page', () => {
  openDocument(newDocument(book, [spread]));
  const selectedNodes = ['fixed', 'right', 'white', 'gone', 'spine'];
  expect(select({ type: 'set', selectedNodes })).toEqual(['right', 'spine']);
  expect(select({ type: 'toggle', nodeId: 'left' })).toEqual(['right', 'spine', 'left']);
  expect(select({ type: 'toggle', nodeId: 'spine' })).toEqual(['right', 'left']);
  expect(select({ type: 'set', selectedNodes: [] })).toEqual([]);
});

it('selects a page, or one half of a spread', () => {
  const { trackAndLogEvent } = openDocument(newDocument(book, [spread]));
  expect(select({ type: 'all' })).toEqual(['left', 'middle', 'right']);
  expect(trackAndLogEvent).toHaveBeenCalledExactlyOnceWith(
    TestBed.inject(SelectAction),
    AnalyticsEvent.SELECT_ALL,
    event,
  );
  expect(select({ type: 'side', side: 'left' })).toEqual(['left', 'middle']);
  expect(select({ type: 'side', side: 'right' })).toEqual(['right']);
});

it('leaves the background of a page where it is, and copies it along', () => {
  const photo = photoNode('photo', 'lake');
  openDocument(newDocument(poster, [[backgroundNode('blue', '#204060'), photo]]));
  expect(select({ type: 'all' })).toEqual(['photo']);
  expect(TestBed.inject(BringToFrontAction).canExecute()).toBe(true);
  const copied = () => {
    void TestBed.inject(CopyAction).__execute(event, undefined);
    return TestBed.inject(ManualModeClipboardQuery)
      .clipboard()
      ?.data.map(({ id }) => id);
  };
  expect(copied()).toEqual(['blue', 'photo']);
  expect(select({ type: 'set', selectedNodes: ['photo'] })).toEqual(['photo']);
  expect(copied()).toEqual(['photo']);
});

it.each([
  { color: '#ffffff', selectable: [] },
  { color: '#204060', selectable: ['background'] },
])('has this to select on an empty page of the colour $color', ({ color, selectable }) => {
  openDocument(newDocument(poster, [[backgroundNode('background', color)]]));
  expect(TestBed.inject(SelectAction).canExecute()).toBe(selectable.length > 0);
  expect(select({ type: 'all' })).toEqual(selectable);
});

it('selects the half on which the context menu was opened', () => {
  openDocument(newDocument(book, [spread]));
  expect(select({ type: 'toggle', nodeId: 'right' }, { type: 'current-page' })).toEqual(['right']);
  openContextMenu(199);
  expect(select({ type: 'current-page' })).toEqual(['left', 'middle']);
  openContextMenu(200);
  expect(select({ type: 'current-page' })).toEqual(['right']);
});

it('has no halves on a single page', () => {
  openDocument(newDocument(poster, [[photoNode('photo')]]));
  const action = TestBed.inject(SelectAction);
  expect([action.canExecute(), action.canExecuteLeft(), action.canExecuteRight()]).toEqual([
    true,
    false,
    false,
  ]);
  openContextMenu(10);
  expect(select({ type: 'current-page' })).toEqual(['photo']);
  expect(select({ type: 'side', side: 'left' })).toEqual([]);
});
