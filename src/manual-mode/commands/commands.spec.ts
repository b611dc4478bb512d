import { TestBed } from '@angular/core/testing';
import { AnalyticsEvent, AnalyticsEventSource } from '@/core/analytics-events';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeSelectionQuery } from '../model/manual-mode-selection';
import { at, newDocument, photoNode } from '../testing/documents';
import { book, poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { ArrangeCommands } from './arrange-commands';
import { EditCommands } from './edit-commands';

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

it('offers the halves of a page only where there are two', () => {
  openDocument(newDocument(poster, [photos]));
  const { selectAll, selectLeft } = TestBed.inject(EditCommands);
  expect([selectAll, selectLeft].map(({ isOffered }) => isOffered())).toEqual([true, false]);
});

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
