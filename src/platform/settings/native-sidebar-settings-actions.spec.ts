import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CacheDomain, CacheKey } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { SidebarListView, SidebarTab } from '@/ui/gallery-bar/sidebar-settings';
import { MemoryCacheApi } from '../testing/memory-cache-api';
import { NativeSidebarSettingsActions } from './native-sidebar-settings-actions';

async function start(cacheApi: CacheApi) {
  TestBed.resetTestingModule().configureTestingModule({
    providers: [{ provide: CacheApi, useValue: cacheApi }],
  });
  const settings = TestBed.inject(NativeSidebarSettingsActions);
  await settings.onAppInit();
  const hasTwoColumns = (tab: SidebarTab) => settings.isTwoColumnView(signal(tab))();
  return { settings, hasTwoColumns };
}

it('gives a gallery back the columns that the customer chose', async () => {
  const cacheApi = new MemoryCacheApi();
  const first = await start(cacheApi);
  expect(first.hasTwoColumns(SidebarTab.PHOTOS)).toBe(true);
  await first.settings.setListViewForSidebarTab(SidebarTab.PHOTOS, SidebarListView.ONE_COLUMN);
  expect(first.hasTwoColumns(SidebarTab.PHOTOS)).toBe(false);

  const second = await start(cacheApi);
  expect(second.hasTwoColumns(SidebarTab.PHOTOS)).toBe(false);
  expect(second.hasTwoColumns(SidebarTab.CLIPARTS)).toBe(true);
});

it.each(['{', '{"sidebarListViewMap":[[99,0]]}'])('starts in spite of %s', async (stored) => {
  const cacheApi = new MemoryCacheApi();
  await cacheApi.setValue(CacheDomain.APP_CACHE, CacheKey.MANUAL_MODE_SETTINGS, stored);
  const { hasTwoColumns } = await start(cacheApi);
  expect(hasTwoColumns(SidebarTab.PAGE_LAYOUTS)).toBe(false);
});
