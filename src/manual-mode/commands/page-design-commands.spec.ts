import { TestBed } from '@angular/core/testing';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { BACKGROUND_USER_PHOTO_RESOURCE, SMART_LAYOUTING } from '@/products/features/feature-names';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { UserActionRunner } from '../actions/user-action-runner';
import { pageBackgroundsByPosition } from '../document/page-backgrounds/page-backgrounds';
import { ProjectPhotosActions } from '../document/project-photos-actions';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { ManualModeSmartLayoutQuery } from '../smart-layout/manual-mode-smart-layout-query';
import { bookDocument, newDocument } from '../testing/documents';
import { singlePageBook } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { ManualModePageChangeActions } from '../view/page-change';
import { ManualModeSelectionPersistor } from '../view/selection';
import { BackgroundCommands } from './background-commands';
import type { Command } from './command';
import { SmartLayoutCommands } from './smart-layout-commands';

const openDialog = vi.fn();

beforeEach(() => {
  const { app, ...data } = bookDocument;
  const enabledFeatures = [BACKGROUND_USER_PHOTO_RESOURCE, SMART_LAYOUTING];
  const metadata = { ...app.metadata, enabledFeatures };
  openDocument({ ...data, app: { ...app, metadata } }, [
    { provide: PortalService, useValue: { openDialog } },
  ]);
  TestBed.inject(ManualModePageChangeActions).goToNextPage();
});

async function choose(menu: Command, name: string): Promise<void> {
  const command = menu.submenu?.flat().find((each) => each.name().endsWith(name));
  command?.run(AnalyticsEventSource.TOP_MENU);
  await new Promise((resolve) => setTimeout(resolve));
  await TestBed.inject(UserActionRunner).acquireIdlePromise();
}

it('puts the one photo behind a page that is selected on it or beside it', async () => {
  const { useAsBackground } = TestBed.inject(BackgroundCommands);
  const select = (onPage: readonly string[], beside: readonly string[]) => {
    TestBed.inject(ManualModeSelectionPersistor).clearSelectedComponents();
    TestBed.inject(ManualModeSelectionPersistor).addSelectedComponents(onPage);
    TestBed.inject(ProjectPhotosActions).setSelectedResources(beside);
    return useAsBackground.canRun();
  };
  expect(select([], [])).toBe(false);
  expect(select(['left-photo'], ['hill'])).toBe(false);
  expect(select(['left-photo', 'right-photo'], [])).toBe(false);
  expect(select(['left-photo'], [])).toBe(true);
  await choose(useAsBackground, 'BACKGROUND_RIGHT');
  expect(select([], ['hill'])).toBe(true);
  await choose(useAsBackground, 'BACKGROUND_LEFT');

  const nodes = TestBed.inject(ManualModeQuery).nodes();
  const backgrounds = pageBackgroundsByPosition(nodes, 'page-1');
  const behind = { Left: 'hill', Right: 'lake' };
  for (const [side, resourceId] of Object.entries(behind)) {
    const custom = backgrounds.get(side as keyof typeof behind)?.custom;
    expect(custom).toMatchObject({ projectPageResource: { resourceId } });
  }
  expect(nodes.has('left-photo')).toBe(false);
});

it('offers one background for a single page', () => {
  const { app, ...data } = newDocument(singlePageBook);
  TestBed.inject(ManualModePersistor).setState({
    ...data,
    app: { ...app, metadata: TestBed.inject(ManualModeQuery).metadata(), selectedPage: 'page-1' },
  });
  const { useAsBackground } = TestBed.inject(BackgroundCommands);
  const offered = (useAsBackground.submenu ?? []).flat().filter(({ isOffered }) => isOffered());
  expect(offered.map(({ name }) => name())).toEqual([
    'MANUAL_MODE.BACKGROUND.APPLY',
    'MANUAL_MODE.BACKGROUND.APPLY_TO_ALL',
  ]);
});

it('asks before it lays out the photos of all pages', async () => {
  const { onAllPages } = TestBed.inject(SmartLayoutCommands);
  const sides = () =>
    Object.values(TestBed.inject(ManualModeSmartLayoutQuery).smartLayoutState()).flat();
  openDialog.mockResolvedValueOnce(DialogResult.Cancel);
  await choose(onAllPages, '.ACTIVATE_ALL');
  expect(sides()).toEqual([]);
  openDialog.mockResolvedValueOnce(DialogResult.Confirm);
  await choose(onAllPages, '.ACTIVATE_ALL');
  expect(sides().map(({ enabled }) => enabled)).toEqual([true, true, true, true]);
});
