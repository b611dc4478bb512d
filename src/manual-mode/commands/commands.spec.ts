import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AnalyticsEvent, AnalyticsEventSource } from '@/core/analytics-events';
import { SMART_LAYOUTING } from '@/products/features/feature-names';
import { UserActionRunner } from '../actions/user-action-runner';
import { at, newDocument, photoNode, withFeatures } from '../testing/documents';
import { book, poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { withoutShop } from '../testing/without-shop';
import { ManualModeSelectionPersistor, ManualModeSelectionQuery } from '../view/selection';
import { ArrangeCommands } from './arrange-commands';
import { EditCommands } from './edit-commands';
import { listenToShortcuts } from './shortcuts';
import { SmartLayoutCommands } from './smart-layout-commands';

const photos = [
  photoNode('left', 'lake', { position: at(100, 100) }),
  photoNode('right', 'boat', { position: at(300, 100) }),
];

it('runs what is chosen, with its arguments and the place where that was', async () => {
  const { trackAndLogEvent } = openDocument(newDocument(book, [photos]));
  const { selectAll, selectRight } = TestBed.inject(EditCommands);
  const selected = async () => {
    await TestBed.inject(UserActionRunner).acquireIdlePromise();
    return TestBed.inject(ManualModeSelectionQuery).selectedNodeIds();
  };
  selectRight.run(AnalyticsEventSource.CONTEXT_MENU);
  expect(await selected()).toEqual(['right']);
  selectAll.run(AnalyticsEventSource.SHORTCUTS);
  expect(await selected()).toEqual(['left', 'right']);
  expect(trackAndLogEvent).toHaveBeenLastCalledWith(expect.anything(), AnalyticsEvent.SELECT_ALL, {
    source: AnalyticsEventSource.SHORTCUTS,
  });
});

it.each([
  { where: 'both halves of a page are filled', product: book, nodes: photos, areOffered: true },
  { where: 'one half is empty', product: book, nodes: photos.slice(1), areOffered: false },
  { where: 'a page has no halves', product: poster, nodes: photos, areOffered: false },
])('offers to select a half where $where: $areOffered', ({ product, nodes, areOffered }) => {
  openDocument(newDocument(product, [nodes]));
  const { selectAll, selectLeft, selectRight } = TestBed.inject(EditCommands);
  const offered = [selectAll, selectLeft, selectRight].map(({ isOffered }) => isOffered());
  expect(offered).toEqual([true, areOffered, areOffered]);
});

it.each([
  [book, true],
  [poster, false],
])(
  'lays out the photos of all pages only where pages have sides for them',
  (product, isOffered) => {
    openDocument(withFeatures(newDocument(product), SMART_LAYOUTING));
    expect(TestBed.inject(SmartLayoutCommands).onAllPages.isOffered()).toBe(isOffered);
  },
);

it('says why nothing can be aligned', async () => {
  openDocument(newDocument(poster, [photos]));
  const [alignLeft] = TestBed.inject(ArrangeCommands).aligning;
  expect([alignLeft?.canRun(), alignLeft?.hint()]).toEqual([
    false,
    'MANUAL_MODE.ALIGN_OBJECTS.SELECT_MORE',
  ]);
  TestBed.inject(EditCommands).selectAll.run(AnalyticsEventSource.TOP_MENU);
  await TestBed.inject(UserActionRunner).acquireIdlePromise();
  expect([alignLeft?.canRun(), alignLeft?.hint()]).toEqual([true, '']);
});

it('runs commands by their keys for as long as the screen lives', async () => {
  openDocument(newDocument(poster, [photos]), withoutShop);
  const screen = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
  screen.runInContext(listenToShortcuts);
  const selectAllByKey = async () => {
    const key = { key: 'a', keyCode: 65, ctrlKey: true, bubbles: true, cancelable: true };
    document.body.dispatchEvent(new KeyboardEvent('keydown', key));
    document.body.dispatchEvent(new KeyboardEvent('keyup', { key: 'a', keyCode: 65 }));
    await TestBed.inject(UserActionRunner).acquireIdlePromise();
    return TestBed.inject(ManualModeSelectionQuery).selectedNodeIds().length;
  };
  expect(await selectAllByKey()).toBe(2);
  TestBed.inject(ManualModeSelectionPersistor).clearSelectedComponents();
  screen.destroy();
  expect(await selectAllByKey()).toBe(0);
});
