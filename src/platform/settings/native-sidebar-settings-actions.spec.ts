import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CacheApi } from '@/core/platform-services/cache-api';
import { SidebarListView, SidebarTab } from '@/ui/gallery-bar/sidebar-settings';
import { NativeSidebarSettingsActions } from './native-sidebar-settings-actions';

async function start(stored?: string) {
  let value = stored;
  const cacheApi = {
    getValue: async () => value,
    setValue: async (_domain: string, _key: string, text: string) => void (value = text),
  };
  TestBed.resetTestingModule().configureTestingModule({
    providers: [{ provide: CacheApi, useValue: cacheApi }],
  });
  const settings = TestBed.inject(NativeSidebarSettingsActions);
  await settings.onAppInit();
  const hasTwoColumns = (tab: SidebarTab) => settings.isTwoColumnView(signal(tab))();
  return { settings, hasTwoColumns, stored: () => value };
}

it('gives a gallery back the columns that the customer chose', async () => {
  const first = await start();
  expect(first.hasTwoColumns(SidebarTab.PHOTOS)).toBe(true);
  await first.settings.setListViewForSidebarTab(SidebarTab.PHOTOS, SidebarListView.ONE_COLUMN);
  expect(first.hasTwoColumns(SidebarTab.PHOTOS)).toBe(false);

  const second = await start(first.stored());
  expect(second.hasTwoColumns(SidebarTab.PHOTOS)).toBe(false);
  expect(second.hasTwoColumns(SidebarTab.CLIPARTS)).toBe(true);
});

it.each(['{', '{"sidebarListViewMap":[[99,0]]}'])('starts in spite of %s', async (stored) => {
  const { hasTwoColumns } = await start(stored);
  expect(hasTwoColumns(SidebarTab.PAGE_LAYOUTS)).toBe(false);
});
