import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { SMART_LAYOUTING } from '@/products/features/feature-names';
import { PortalService } from '@/ui/portal/portal-service';
import { ToastService } from '@/ui/toast/toast-service';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeHistory } from '../document/history';
import { withoutNodes } from '../document/node-changes';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { ManualModeSmartLayoutQuery } from '../smart-layout/manual-mode-smart-layout-query';
import { ChangeSmartLayoutOnAllPagesAction } from '../smart-layout/smart-layout-user-actions';
import { at, bookDocument, withFeatures } from '../testing/documents';
import { openDocument } from '../testing/open-document';
import { frameSlot, newPageLayout } from '../testing/page-layouts';
import { ManualModeRichTextNormalizerActions } from '../texts/rich-text-normalizer-actions';
import { ManualModePageChangeActions } from '../view/page-change';
import { ApplyPageLayoutAction } from './apply-page-layout-action';
import type { PageDesign } from './page-design';

const event = { source: AnalyticsEventSource.TOP_MENU };
const openDialog = vi.fn(() => Promise.resolve());
const layout = newPageLayout([frameSlot('left', at(60, 60)), frameSlot('right', at(340, 60))]);
const document = () => TestBed.inject(ManualModeQuery).persistedData();
const xOf = (id: string) => document().nodes.get(id)?.common.position.centerX;

const applyToLeft = (chosen: PageDesign) =>
  TestBed.inject(UserActionRunner).run(TestBed.inject(ApplyPageLayoutAction), event, {
    layout: chosen,
    layoutDistinction: 'Left',
  });

beforeEach(async () => {
  openDocument(withFeatures(bookDocument, SMART_LAYOUTING), [
    { provide: PortalService, useValue: { openDialog } },
    {
      provide: ManualModeRichTextNormalizerActions,
      useValue: { normalizePredefinedLayout: (each: PageDesign) => Promise.resolve(each) },
    },
  ]);
  TestBed.inject(ManualModePageChangeActions).goToNextPage();
  const runner = TestBed.inject(UserActionRunner);
  await runner.run(TestBed.inject(ChangeSmartLayoutOnAllPagesAction), event, true);
});

it('arranges one half, which is then no longer laid out by itself, in one step', async () => {
  const before = document();
  await applyToLeft(layout);
  expect([xOf('left-photo'), xOf('right-photo')]).toEqual([60, 300]);
  const settings = TestBed.inject(ManualModeSmartLayoutQuery).smartLayoutState()['page-1'];
  expect(settings?.map(({ enabled }) => enabled)).toEqual([false, true]);

  TestBed.inject(ManualModeHistory).undo();
  expect(document()).toEqual(before);
});

it('brings back what the layout tried before had no place for, until the page is changed', async () => {
  await applyToLeft(newPageLayout([]));
  expect(xOf('left-photo')).toBeUndefined();
  await applyToLeft(layout);
  expect(xOf('left-photo')).toBe(60);

  await applyToLeft(newPageLayout([]));
  TestBed.inject(ManualModePersistor).setNodes(
    withoutNodes(document().nodes, new Set(['right-photo'])),
  );
  await applyToLeft(layout);
  expect(xOf('left-photo')).toBeUndefined();
});

it('says how many photos have no place in the layout', async () => {
  const text = { 'MANUAL_MODE.TOAST.PHOTOS_WITHOUT_PLACE': '{{ nof_photos }} without a place' };
  TestBed.inject(TranslateService).setTranslation('de', text);
  TestBed.inject(TranslateService).use('de');
  const tell = vi.spyOn(TestBed.inject(ToastService), 'displayMessage').mockReturnValue(vi.fn());
  await applyToLeft(layout);
  expect(tell).not.toHaveBeenCalled();
  await applyToLeft(newPageLayout([]));
  expect(tell.mock.calls).toEqual([['1 without a place']]);
});

it.each([
  ['another product', { productKey: 'OTHER' }],
  ['another kind of page', { contentLayoutIds: ['cover'] }],
])('changes nothing with a layout for %s, and says so', async (_case, more) => {
  const before = document();
  await applyToLeft({ ...layout, ...more });
  expect(openDialog).toHaveBeenCalledOnce();
  expect(document()).toBe(before);
});
